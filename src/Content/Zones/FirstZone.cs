using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Weapons;
using Vorax.Engine;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The first three levels: clear the sky, beat the clock, last.</summary>
internal static class FirstZone
{
    private static readonly Template Target = TrainingTargetTemplate.Template;
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;

    /// <summary>From the near side of the arena to where the first swing leads.</summary>
    private static readonly Vector3 BeforeTheStart = new(0, -28, -62);

    /// <summary>Learn to shoot while swinging, then meet the first who shoot back. It ends when all are gone.</summary>
    public static readonly LevelData FirstLight = new()
    {
        levelName = "Level_1-1",
        levelDisplayName = "level_name_1_1",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        arenaPrefab = SafetyNet.Soft,
        spawnWaves =
        [
            Clear(0.5f, Circle(Target, 5, Position.Back, 18, beside: BeforeTheStart)),
            Clear(1.5f, Group(Grunt, 2, Position.Front), Circle(Target, 12, Position.Center, 30, delay: 2)),
            Clear(1.5f, Group(Grunt, 4, Position.RandomReduced), Column(Target, 8, Position.Left, delay: 3)),
            Clear(1.5f, Group(Grunt, 3, Position.Left), Group(Guard, 2, Position.Center), Group(Grunt, 3, Position.Right, delay: 6)),
            new SpawnWaveData
            {
                delayBeforeWave = 2,
                waveStyle = WaveStyle.WaitUntilEntitiesClear,
                endGameOnWaveCleared = true,
                spawnDefinitions =
                [
                    Group(Grunt, 5, Position.RandomReducedFarFromPlayer),
                    Circle(Target, 16, Position.Center, 36),
                    Group(Grunt, 4, Position.Top, delay: 6),
                    Group(Guard, 3, Position.Top),
                ],
            },
        ],
    };

    /// <summary>As many as you can before the time runs out; new ones never keep anybody waiting.</summary>
    public static readonly LevelData AgainstTheTide = new()
    {
        levelName = "Level_1-2",
        levelDisplayName = "level_name_1_2",
        levelEnvironment = LevelData.LevelEnvironments.City,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 120,
        music = AudioManager.MusicEvents.Music_Play_City,
        trackPlayerScore = true,
        arenaPrefab = SafetyNet.Rough,
        spawnWaves =
        [
            Timed(0.5f, 18, Group(Grunt, 4, Position.RandomReduced), Circle(Target, 12, Position.Center, 30, delay: 2)),
            Timed(0.5f, 24, Group(Grunt, 8, Position.OnBoundsFlat), Group(Guard, 2, Position.Top), Column(Target, 10, Position.Left, delay: 3)),
            Timed(0.5f, 26, Weapon(ChargeUpGunTemplate.Pickup), Group(Zombie, 8, Position.RandomReduced), Group(Grunt, 4, Position.Top, delay: 4)),
            Timed(0.5f, 28, Group(Grunt, 9, Position.OnBoundsFlat), Group(Guard, 3, Position.Top), Circle(Target, 16, Position.Center, 36, delay: 3)),
        ],
    };

    /// <summary>They keep coming, a little faster than most can shoot.</summary>
    public static readonly LevelData TheLongNight = new()
    {
        levelName = "Level_1-3",
        levelDisplayName = "level_name_1_3",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        arenaPrefab = SafetyNet.Rough,
        spawnWaves =
        [
            Timed(0.5f, 12, Group(Grunt, 4, Position.RandomReduced), Group(Zombie, 8, Position.Top), Group(Zombie, 8, Position.Center, delay: 3)),
            Timed(1, 20, Group(Grunt, 4, Position.OnBoundsFlat), Group(Guard, 2, Position.Top), Health(), Group(Zombie, 8, Position.Top, delay: 4)),
            Timed(1, 20, Weapon(ChargeUpGunTemplate.Pickup), Group(Zombie, 10, Position.RandomReduced), Group(Grunt, 4, Position.Front, delay: 5)),
            Timed(1, 20, Group(Zombie, 8, Position.OnBoundsFlat), Group(Guard, 3, Position.Center), Health(), Group(Zombie, 4, Position.Center, delay: 6)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_1", levelList = [FirstLight, AgainstTheTide, TheLongNight] };
}
