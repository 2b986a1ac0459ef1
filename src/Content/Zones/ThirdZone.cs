using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The city: prey behind corners, streets full of cars, and light that fences them off.</summary>
internal static class ThirdZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Scorcher = ScorcherTemplate.Template;
    private static readonly Template Bombardier = BombardierTemplate.Template;
    private static readonly Template Zoid = ZoidTemplate.Template;
    private static readonly Template Leader = ZoidTemplate.Leader;
    private static readonly Template Follower = ZoidTemplate.Follower;
    private static readonly Template Guardian = GuardianTemplate.Template;
    private static readonly Template Turret = ParticleTurretTemplate.Template;
    private static readonly Template Eater = PointEaterTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Platform = GunPlatformTemplate.Template;

    private static readonly Template Dusk = Hour.Of("Dusk", sun: new(1.3f, 0.6f, 0.4f), air: new(3.4f, 0.8f, 0.6f));
    private static readonly Template DeepNight = Hour.Of("Deep night", sun: new(0.3f, 0.8f, 0.9f), air: new(0.2f, 0.6f, 0.55f), stars: 1);
    private static readonly Template Dawn = Hour.Of("Dawn", sun: new(1.6f, 0.9f, 0.6f), air: new(15, 6.5f, 2), dangerShade: 1);
    private static readonly Template Smog = Hour.Of("Smog", sun: new(1.2f, 1, 0.5f), air: new(6, 6.5f, 0.6f), sight: 0.35f, dangerShade: 0.65f);

    private static readonly Vector3 BehindGlobe = new(60, -50, 50);

    /// <summary>Behind the needle, as one sees it from under the halo.</summary>
    private static readonly Template Fence = CityForms.Fence(
        "Fence", new(150, 0, -75), new(150, 0, -35), new(150, 0, 5), new(150, 0, 75), new(150, 0, 115), new(150, 0, 155));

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
        start = CityLayout.InEastStreet.Place,
        // The eastern street: all of the fight has houses on both sides.
        spawnBounds = new Bounds(new Vector3(137, 110, -10), new Vector3(20, 70, 360)),
        scoreWall = new Vector3(137, 215, 200),
        arenaPrefab = ArenaPiece.Of(
            "Rush hour",
            Dusk.At(0, 0, 0), StartRunwayTemplate.Template.At(137, 74, -300), HookPointTemplate.Template.At(137, 100, -195),
            TrafficTemplate.Of("Traffic", new(125, 106, 0), new(149, 124, 0), new(137, 142, 0)).At(0, 0, 0),
            BounceSpeakerTemplate.Template.At(137, 46, -105), BounceSpeakerTemplate.Template.At(137, 46, 95)),
        objectives = [Stars.Score(110_000), Stars.KillsBy(DamageTypes.Missile, 15), Stars.HitByCars(3)],
        spawnWaves =
        [
            // Out of the side streets, around both corners.
            Timed(
                1.2f, 22, Weapon(MissileLauncherTemplate.Pickup), Group(Grunt, 10, Position.Center, beside: new(-62, 0, -95)),
                Group(Grunt, 10, Position.Center, delay: 3, beside: new(63, 0, -95))),
            Timed(
                0.5f, 26, Group(Ram, 4, Position.Front), FromNormal(Group(Guard, 4, Position.Back)), Group(Eater, 3, Position.Top), Group(Grunt, 14, Position.OnBoundsFlat, delay: 2),
                FromNormal(Group(Platform, 4, Position.Center)), FromNormal(Group(Warhead, 1, Position.Front)),
                Stream(StreamTemplates.Round, delay: 4, beside: new(-137, 65, 10))),
            Timed(
                0.5f, 28, Weapon(MissileLauncherTemplate.Pickup), FromNormal(Group(Warhead, 2, Position.Top)), OnHard(Health()), Group(Platform, 3, Position.Corner1),
                Group(Platform, 3, Position.Corner3), Group(Ram, 2, Position.Left, delay: 2), Group(Grunt, 12, Position.CornerRandom),
                Group(Guard, 4, Position.CornerRandom, delay: 3)),
            Timed(
                0.5f, 28, Group(Warhead, 1, Position.Corner2), Group(Warhead, 1, Position.Corner4), Group(Ram, 4, Position.Front), SlowMotion(), FromNormal(Group(Guard, 5, Position.CornerRandom)),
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
        start = CityLayout.UnderHalo.Place,
        startTurn = CityLayout.UnderHalo.Turn,
        spawnBounds = new Bounds(new Vector3(20, 175, 10), new Vector3(200, 90, 140)),
        arenaPrefab = ArenaPiece.Of("Deep night", DeepNight.At(0, 0, 0), Fence.At(0, 0, 0)),
        objectives = [Stars.Within(3), Stars.NoLaser, Stars.InSlowMotion(20)],
        spawnWaves =
        [
            Clear(0.5f, Group(Scorcher, 3, Position.Right), Group(Grunt, 8, Position.Center, delay: 3)),
            Clear(
                1, Weapon(LaserGunTemplate.Pickup), Group(Scorcher, 3, Position.OnBoundsFlat), Group(Ram, 4, Position.Front),
                Group(Grunt, 10, Position.RandomReduced, delay: 2)),
            Clear(
                1, Health(), Group(Scorcher, 4, Position.Top), OnHard(Group(Scorcher, 3, Position.Front)), Group(Bombardier, 2, Position.Left), Group(Ram, 5, Position.Front), Stream(StreamTemplates.Round),
                Group(Grunt, 10, Position.Left, delay: 5)),
            Last(
                1.5f, Weapon(LaserGunTemplate.Pickup), Group(Ram, 6, Position.Front), Group(Scorcher, 3, Position.Left), Group(Bombardier, 2, Position.Right),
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
        start = CityLayout.OnGate.Place,
        startTurn = CityLayout.OnGate.Turn,
        // Over the roofs, between the gate and the halo.
        spawnBounds = new Bounds(new Vector3(0, 235, 155), new Vector3(200, 70, 110)),
        arenaPrefab = ArenaPiece.Of("Dawn", Dawn.At(0, 0, 0)),
        objectives = [Stars.Score(120_000), Stars.AllWavesOnce, Stars.KillsBy(DamageTypes.Grenade, 15)],
        // Where a wave waits for room, whoever leads comes last: before his squad he would fly about alone.
        spawnWaves =
        [
            Timed(
                1.2f, 16, Weapon(GrenadeLauncherTemplate.Pickup), Group(Ram, 7, Position.Back), Group(Follower, 12, Position.Back), Group(Leader, 2, Position.Back),
                Group(Follower, 9, Position.Left, delay: 8), Group(Leader, 2, Position.Left), Group(Scorcher, 3, Position.Top, delay: 2),
                Group(Grunt, 6, Position.Center)),
            Timed(1, 18, Group(Scorcher, 4, Position.Top), Group(Follower, 12, Position.Right), Group(Leader, 2, Position.Right), Group(Grunt, 8, Position.Center, delay: 3)),
            Timed(
                1, 20, Weapon(GrenadeLauncherTemplate.Pickup), Health(), Field(ClusterBombTemplate.Template, 5, 45), Group(Follower, 14, Position.OnBoundsFlat), Group(Leader, 2, Position.OnBoundsFlat),
                Group(Guard, 6, Position.Center, delay: 3)),
            Timed(
                1, 22, Group(Scorcher, 4, Position.Top), Field(ClusterBombTemplate.Template, 4, 45), Group(Follower, 12, Position.RandomReduced), Group(Leader, 2, Position.RandomReduced),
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
        start = CityLayout.AtGlobe.Place,
        startTurn = CityLayout.AtGlobe.Turn,
        spawnBounds = new Bounds(new Vector3(165, 150, 45), new Vector3(160, 90, 150)),
        arenaPrefab = ArenaPiece.Of("Smog", Smog.At(0, 0, 0)),
        objectives = [Stars.Score(180_000), Stars.HealthLeft(7), Stars.NoSeekboi],
        spawnWaves =
        [
            // Behind the globe: only the shields that rise over it tell where it is.
            Clear(
                0.5f, Group(Guardian, 1, Position.Center, beside: BehindGlobe), Group(Ram, 4, Position.Right, delay: 3), Group(Grunt, 8, Position.Center),
                FromNormal(Group(Grunt, 4, Position.Center))),
            Clear(
                1, Weapon(MissileLauncherTemplate.Pickup), Group(Guardian, 1, Position.Center, beside: BehindGlobe), Group(Leader, 1, Position.Front),
                Group(Zoid, 8, Position.Front), FromNormal(Group(Zoid, 2, Position.Front)), OnHard(Group(Zoid, 4, Position.Front)),
                Group(Grunt, 7, Position.Left, delay: 4)),
            Clear(
                1, Health(), Group(Turret, 3, Position.Left), FromNormal(Group(Turret, 1, Position.Right)), OnHard(Group(Turret, 1, Position.Right)),
                Group(Guardian, 1, Position.RandomReduced), Group(Ram, 5, Position.Back), Group(Grunt, 9, Position.Center, delay: 3),
                FromNormal(Group(Grunt, 2, Position.Center))),
            Last(
                // Both over the globe, for all to see.
                1.5f, Weapon(MissileLauncherTemplate.Pickup), Group(Guardian, 1, Position.Top, beside: new(-40, 0, 0)),
                FromNormal(Group(GuardPost.Template, 1, Position.Top, beside: new(30, 0, 0))),
                Group(Scorcher, 2, Position.Left), OnHard(Group(Scorcher, 2, Position.Right)), Group(Warhead, 2, Position.Front, delay: 2),
                OnHard(Group(Warhead, 1, Position.Back)), Group(Grunt, 9, Position.Center, delay: 4)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_3", levelList = [RushHour, FencesOfLight, FollowTheLeader, Bodyguards, LaserLevel.Level] };
}
