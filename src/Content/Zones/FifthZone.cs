using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Weapons;
using Vorax.Engine;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The volcano. The ground itself joins the fight, and everybody comes.</summary>
internal static class FifthZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;
    private static readonly Template Zoid = ZoidTemplate.Template;

    private static readonly Template Ashes = Hour.Of("Ashes", sun: new(0.6f, 0.8f, 1.2f), air: new(0.45f, 1, 2.6f));
    private static readonly Template Blaze = Hour.Of("Blaze", sun: new(1.3f, 1.3f, 1), air: new(1.9f, 2.6f, 1.2f));

    /// <summary>Each wave lifts the lava, and the dead rise with it.</summary>
    public static readonly LevelData HighTide = new()
    {
        levelName = "Level_5-1",
        levelDisplayName = "level_name_5_1",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Volcano,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        arenaPrefab = ArenaPiece.Of("Tide", RisingLavaTemplate.Between(-30, 85).At(0, 0, 0)),
        objectives = [Stars.Score(2_000_000), Stars.AllWavesOnce, Stars.Kills(Zombie, 30)],
        spawnWaves =
        [
            Timed(0.5f, 20, Group(Zombie, 8, Position.Center), Group(Grunt, 14, Position.Front)),
            Timed(1, 22, Group(TwisterTemplates.ZombieTwister, 1, Position.OnBoundsFlat), Group(Zombie, 8, Position.Top, delay: 3), Group(StingerTemplate.Template, 3, Position.Front), Group(Grunt, 12, Position.Left)),
            Timed(1, 22, Weapon(GrenadeLauncherTemplate.Pickup), Health(), Group(ZombieMissileTemplate.Template, 5, Position.RandomReduced), Group(Guard, 12, Position.Center, delay: 3)),
            Timed(1, 24, Group(TwisterTemplates.ZombieTwister, 2, Position.Top), Group(ZombieMissileTemplate.Template, 4, Position.Left), Group(StingerTemplate.Template, 4, Position.Top), Group(Zombie, 10, Position.RandomReduced, delay: 4), Group(Grunt, 12, Position.Right)),
        ],
    };

    /// <summary>Drills cut into the crater, wider with each wave; what comes thickens, and one shot swallows it.</summary>
    public static readonly LevelData DrillingGround = new()
    {
        levelName = "Level_5-2",
        levelDisplayName = "level_name_5_2",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Volcano,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Drills", Ashes.At(0, 0, 0), MiningLaserTemplates.Great.At(0, 270, 0), MiningLaserTemplates.Sweeping.At(0, 270, 0)),
        objectives = [Stars.Within(4), Stars.Kills(MineTemplate.Template, 15), Stars.InSlowMotion(25)],
        spawnWaves =
        [
            Clear(0.5f, Field(MineTemplate.Template, 10, 80), Group(HiveTemplate.Template, 1, Position.Front), Group(Grunt, 4, Position.Center)),
            Clear(1, Command(MiningLaserTemplates.Widen(7)), Weapon(BlackHoleGunTemplate.Pickup), Group(Grunt, 18, Position.Left), Circle(MineGateTemplate.Template, 6, Position.Center, 90)),
            Clear(1, Command(MiningLaserTemplates.Circle(4)), Health(), SlowMotion(), Group(HiveTemplate.Template, 2, Position.OnBoundsFlat), Field(MineTemplate.Template, 10, 80), Group(Grunt, 8, Position.Top, delay: 3)),
            Last(
                1.5f, Command(MiningLaserTemplates.Widen(11)), Command(MiningLaserTemplates.End), Weapon(BlackHoleGunTemplate.Pickup),
                Group(Grunt, 20, Position.Right), Group(Guard, 6, Position.Top, delay: 4)),
        ],
    };

    /// <summary>Every kind that there is, two at a time, and slow motion for whoever fetches it.</summary>
    public static readonly LevelData EverybodyComes = new()
    {
        levelName = "Level_5-4",
        levelDisplayName = "level_name_5_4",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 180,
        music = AudioManager.MusicEvents.Music_Play_Volcano,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Blaze", Blaze.At(0, 0, 0)),
        objectives = [Stars.Score(370_000), Stars.Deaths(TracerTemplates.Golden, 5), Stars.SpareZoids],
        spawnWaves =
        [
            Timed(0.5f, 20, SlowMotion(), Group(StingerTemplate.Template, 3, Position.Front), Group(WarheadTemplate.Template, 1, Position.Top), Group(Grunt, 5, Position.Center)),
            Timed(0.5f, 22, Health(), SlowMotion(), Weapon(LaserGunTemplate.Pickup), Group(ScorcherTemplate.Template, 1, Position.OnBoundsFlat), Group(Zoid, 8, Position.Center), Stream(StreamTemplates.Golden)),
            Timed(0.5f, 22, Health(), SlowMotion(), Weapon(LightningGunTemplate.Pickup), Group(InkmasterTemplate.Template, 1, Position.Top), Group(RamTemplate.Template, 2, Position.Front), Group(Grunt, 8, Position.RandomReduced, delay: 2)),
            Timed(0.5f, 22, Health(), SlowMotion(), Group(GuardianTemplate.Template, 1, Position.Top), Group(TwisterTemplates.Twister, 1, Position.OnBoundsFlat), Stream(StreamTemplates.Spiral), Stream(StreamTemplates.Golden, delay: 4)),
            Timed(0.5f, 24, Health(), SlowMotion(), Weapon(BlackHoleGunTemplate.Pickup), Group(BrainTemplates.Brain, 1, Position.Center), Group(MechanicTemplate.Template, 1, Position.Top), Group(Grunt, 10, Position.Left, delay: 3)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_5", levelList = [HighTide, DrillingGround, FactoryLevel.Level, EverybodyComes, MawLevel.Level] };
}
