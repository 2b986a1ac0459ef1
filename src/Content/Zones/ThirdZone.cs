using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The city: prey behind corners, streets full of cars, and light that fences them off.</summary>
internal static class ThirdZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Scorcher = ScorcherTemplate.Template;
    private static readonly Template Zoid = ZoidTemplate.Template;
    private static readonly Template Leader = ZoidTemplate.Leader;
    private static readonly Template Guardian = GuardianTemplate.Template;
    private static readonly Template Turret = ParticleTurretTemplate.Template;
    private static readonly Template Eater = PointEaterTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Platform = GunPlatformTemplate.Template;

    private static readonly Template DeepNight = Hour.Of("Deep night", sun: new(0.3f, 0.8f, 0.9f), air: new(0.2f, 0.6f, 0.55f), stars: 1);
    private static readonly Template Dawn = Hour.Of("Dawn", sun: new(1.4f, 1.1f, 0.9f), air: new(4.5f, 2.2f, 1.4f));
    private static readonly Template Smog = Hour.Of("Smog", sun: new(1, 1, 0.6f), air: new(2.2f, 2.4f, 0.7f), sight: 0.35f);

    /// <summary>They hide behind corners, and Seekboi finds them there. Mind the cars. Then the corners shoot back.</summary>
    public static readonly LevelData RushHour = new()
    {
        levelName = "Level_3-1",
        levelDisplayName = "level_name_3_1",
        levelEnvironment = LevelData.LevelEnvironments.City,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 150,
        music = AudioManager.MusicEvents.Music_Play_City,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of(
            "Rush hour",
            StartRunwayTemplate.Template.At(0, 122, -288),
            TrafficTemplate.Of("Traffic", new(0, 128, 0), new(-137, 120, 0), new(137, 120, 0)).At(0, 0, 0),
            BounceSpeakerTemplate.Template.At(-68, 84, -20), BounceSpeakerTemplate.Template.At(68, 84, -20)),
        objectives = [Stars.Score(90_000), Stars.KillsBy(DamageTypes.Missile, 15), Stars.HitByCars(3)],
        spawnWaves =
        [
            Timed(0.5f, 22, Weapon(MissileLauncherTemplate.Pickup), Group(Grunt, 10, Position.Left), Group(Grunt, 10, Position.Right, delay: 3)),
            Timed(
                0.5f, 26, Group(Ram, 4, Position.Front), Group(Eater, 3, Position.Top), Group(Grunt, 14, Position.OnBoundsFlat, delay: 2),
                FromNormal(Group(Platform, 4, Position.Center)), Stream(StreamTemplates.Round, delay: 4)),
            Timed(
                0.5f, 28, Weapon(MissileLauncherTemplate.Pickup), FromNormal(Group(Warhead, 1, Position.Top)), OnHard(Health()), Group(Platform, 3, Position.Corner1),
                Group(Platform, 3, Position.Corner3), Group(Ram, 2, Position.Left, delay: 2), Group(Grunt, 12, Position.CornerRandom),
                Group(Guard, 4, Position.CornerRandom, delay: 3)),
            Timed(
                0.5f, 28, Group(Warhead, 1, Position.Corner2), Group(Warhead, 1, Position.Corner4), Group(Ram, 4, Position.Front), SlowMotion(),
                Group(Grunt, 14, Position.OnBoundsFlat, delay: 3)),
        ],
    };

    /// <summary>Beams fence off the streets. See where they are going to be.</summary>
    public static readonly LevelData FencesOfLight = new()
    {
        levelName = "Level_3-2",
        levelDisplayName = "level_name_3_2",
        levelEnvironment = LevelData.LevelEnvironments.City,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_City,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Deep night", DeepNight.At(0, 0, 0)),
        objectives = [Stars.Within(3), Stars.NoLaser, Stars.InSlowMotion(20)],
        spawnWaves =
        [
            Clear(0.5f, Group(Scorcher, 3, Position.Front), Group(Grunt, 8, Position.Center, delay: 3)),
            Clear(
                1, Weapon(LaserGunTemplate.Pickup), Group(Scorcher, 3, Position.OnBoundsFlat), Group(Ram, 4, Position.Front),
                Group(Grunt, 10, Position.RandomReduced, delay: 2)),
            Clear(
                1, Health(), Group(Scorcher, 4, Position.Top), OnHard(Group(Scorcher, 3, Position.Front)), Group(Ram, 5, Position.Front), Stream(StreamTemplates.Round),
                Group(Grunt, 10, Position.Left, delay: 5)),
            Last(
                1.5f, Weapon(LaserGunTemplate.Pickup), Group(Ram, 6, Position.Front), Group(Scorcher, 3, Position.Left), Group(Scorcher, 2, Position.Right),
                Group(Grunt, 12, Position.Center, delay: 3), OnHard(Group(Guard, 6, Position.Left)), Group(Guard, 5, Position.Top, delay: 6)),
        ],
    };

    /// <summary>Squads as dense as a wall behind their leader's shield. One good throw opens them, if the beams leave you the time.</summary>
    public static readonly LevelData FollowTheLeader = new()
    {
        levelName = "Level_3-3",
        levelDisplayName = "level_name_3_3",
        levelEnvironment = LevelData.LevelEnvironments.City,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_City,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        arenaPrefab = ArenaPiece.Of("Dawn", Dawn.At(0, 0, 0)),
        objectives = [Stars.Score(85_000), Stars.AllWavesOnce, Stars.KillsBy(DamageTypes.Grenade, 15)],
        spawnWaves =
        [
            Timed(
                0.5f, 16, Weapon(GrenadeLauncherTemplate.Pickup), Group(Ram, 7, Position.Front), Group(Leader, 1, Position.Front), Group(Zoid, 14, Position.Front),
                Group(Leader, 1, Position.Left, delay: 4), Group(Zoid, 10, Position.Left, delay: 4), Group(Scorcher, 3, Position.Top, delay: 2),
                Group(Grunt, 6, Position.Center)),
            Timed(1, 18, Group(Scorcher, 4, Position.Top), Group(Leader, 1, Position.Right), Group(Zoid, 14, Position.Right), Group(Grunt, 8, Position.Center, delay: 3)),
            Timed(
                1, 20, Weapon(GrenadeLauncherTemplate.Pickup), Health(), Group(Leader, 2, Position.OnBoundsFlat), Group(Zoid, 14, Position.OnBoundsFlat),
                Group(Guard, 6, Position.Center, delay: 3)),
            Timed(
                1, 22, Group(Scorcher, 5, Position.Top), Group(Leader, 2, Position.RandomReduced), Group(Zoid, 14, Position.RandomReduced),
                Group(Grunt, 10, Position.Center, delay: 4)),
        ],
    };

    /// <summary>Guardians shield squads first and scorchers then. Whoever finds them first has an easy fight.</summary>
    public static readonly LevelData Bodyguards = new()
    {
        levelName = "Level_3-4",
        levelDisplayName = "level_name_3_4",
        levelEnvironment = LevelData.LevelEnvironments.City,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_City,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Smog", Smog.At(0, 0, 0)),
        objectives = [Stars.Score(220_000), Stars.HealthLeft(7), Stars.NoSeekboi],
        spawnWaves =
        [
            Clear(0.5f, Group(Guardian, 1, Position.Top), Group(Grunt, 12, Position.Center)),
            Clear(
                1, Weapon(MissileLauncherTemplate.Pickup), Group(Guardian, 1, Position.Top), Group(Leader, 1, Position.Front), Group(Zoid, 14, Position.Front),
                Group(Grunt, 8, Position.Left, delay: 4)),
            Clear(
                1, Health(), Group(Turret, 3, Position.Left), Group(Turret, 3, Position.Right), Group(Guardian, 1, Position.RandomReduced),
                Group(Grunt, 14, Position.Center, delay: 3)),
            Last(
                1.5f, Weapon(MissileLauncherTemplate.Pickup), Group(Guardian, 2, Position.Top), Group(Scorcher, 2, Position.Left), Group(Scorcher, 2, Position.Right),
                Group(Warhead, 3, Position.Front, delay: 2), Group(Turret, 3, Position.CornerRandom), Group(Grunt, 14, Position.Center, delay: 4)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_3", levelList = [RushHour, FencesOfLight, FollowTheLeader, Bodyguards, LaserLevel.Level] };
}
