using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The desert, where long streams fly between buried machines.</summary>
internal static class SecondZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Mine = MineTemplate.Template;
    private static readonly Template Platform = GunPlatformTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Twister = TwisterTemplates.Twister;
    private static readonly Template Mechanic = MechanicTemplate.Template;

    private static readonly Template Sunset = Hour.Of("Sunset", sun: new(1.2f, 0.5f, 0.35f), air: new(0.95f, 0.42f, 0.5f), dangerShade: 1);
    private static readonly Template Night = Hour.Of("Night", sun: new(0.25f, 0.4f, 0.8f), air: new(0.12f, 0.18f, 0.4f), stars: 1);
    private static readonly Template Sandstorm = Hour.Of("Sandstorm", sun: new(0.9f, 0.7f, 0.4f), air: new(1, 0.72f, 0.36f), sight: 0.15f, dangerShade: 0.7f);

    /// <summary>Great weights swing through the arena, and rams drive you into their way. At last mines hang where you would flee to.</summary>
    public static readonly LevelData IntoTheSwing = new()
    {
        levelName = "Level_2-1",
        levelDisplayName = "level_name_2_1",
        levelEnvironment = LevelData.LevelEnvironments.Desert,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Desert,
        trackPlayerScore = true,
        start = DesertLayout.OnEastGate.Place,
        startTurn = DesertLayout.OnEastGate.Turn,
        spawnBounds = new Bounds(new Vector3(0, 170, 10), new Vector3(200, 90, 200)),
        // In a row before the start, the one in the middle against the others.
        arenaPrefab = ArenaPiece.Of(
            "Swinging weights", HookPointTemplate.Template.At(140, 195, 11),
            PendulumTemplate.Template.At(60, 236, 11, turn: 90), PendulumTemplate.Template.At(-5, 236, 11, turn: 270), PendulumTemplate.Template.At(-70, 236, 11, turn: 90)),
        objectives = [Stars.Score(430_000), Stars.Within(3), Stars.NoPendulum],
        spawnWaves =
        [
            Clear(0.5f, Group(Ram, 3, Position.Left), Group(Grunt, 10, Position.Center, delay: 3)),
            Clear(
                1.5f, Group(Ram, 4, Position.Left), FromNormal(Group(Guard, 4, Position.Top)), Group(Grunt, 14, Position.RandomReduced),
                Group(Ram, 2, Position.Right, delay: 8)),
            Clear(
                1.5f, Health(), Group(Ram, 4, Position.Right), FromNormal(Field(Mine, 8, 60)), Group(Guard, 4, Position.Top), Group(Grunt, 16, Position.Front, delay: 3)),
            Last(
                2, Field(Mine, 16, 75), OnHard(Health()), Group(Ram, 8, Position.OnBoundsFlat), Group(Grunt, 14, Position.Center, delay: 3),
                Group(Grunt, 14, Position.Top, delay: 5), Group(Guard, 5, Position.Top, delay: 8)),
        ],
    };

    /// <summary>
    /// Streams, each longer than the one before. Red ones take their neighbours along, and rings of light keep up with them. At last guns lie
    /// in wait along their way.
    /// </summary>
    public static readonly LevelData RedThread = new()
    {
        levelName = "Level_2-2",
        levelDisplayName = "level_name_2_2",
        levelEnvironment = LevelData.LevelEnvironments.Desert,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Desert,
        trackPlayerScore = true,
        start = DesertLayout.BeforeTheNeedles.Place,
        startTurn = DesertLayout.BeforeTheNeedles.Turn,
        spawnBounds = new Bounds(StreamPaths.AmongGates, new Vector3(130, 90, 250)),
        arenaPrefab = ArenaPiece.Of(
            "Boost rings", Sunset.At(0, 0, 0), HookPointTemplate.Template.At(216, 67, -255),
            BoostRingTemplate.Template.At(216, 104, -84, turn: 4), BoostRingTemplate.Template.At(212, 104, 106, turn: -10),
            BoostRingTemplate.Template.At(128, 106, 262, turn: -55), BoostRingTemplate.Template.At(26, 118, 190, turn: 180),
            GongTemplate.Golden.At(210, 152, -60, turn: 4)),
        objectives = [Stars.CompleteKills(3), Stars.Deaths(TracerTemplates.Golden, 3), Stars.LetKill(TracerTemplates.Explosive, TracerTemplates.Tracer, 15)],
        spawnWaves =
        [
            Clear(0.5f, Stream(StreamTemplates.Thread), Group(Grunt, 10, Position.Center, delay: 4)),
            Clear(
                1, Stream(StreamTemplates.ThreadBack), FromNormal(Group(Platform, 6, Position.Front)), Stream(StreamTemplates.GoldenThread, delay: 4),
                Group(Grunt, 20, Position.Top, delay: 3)),
            Clear(
                1, Stream(StreamTemplates.LongThread), Stream(StreamTemplates.GoldenThreadBack, delay: 5), Group(Platform, 4, Position.Left),
                Group(Platform, 4, Position.Right), Group(Grunt, 10, Position.Front, delay: 3), FromNormal(Group(Ram, 5, Position.Top, delay: 6))),
            // One from each end: their heads meet in the great gate.
            Last(
                1.5f, Stream(StreamTemplates.LongThread), Group(Platform, 5, Position.Center),
                OnHard(Field(Mine, 10, 65)), FromNormal(Group(Guard, 5, Position.Center)), Group(Ram, 4, Position.Left, delay: 5),
                Stream(StreamTemplates.LongThreadBack, delay: 1), Group(Ram, 4, Position.Right, delay: 5), Group(Grunt, 7, Position.Top, delay: 5),
                FromNormal(Group(Ram, 5, Position.Front, delay: 8))),
        ],
    };

    /// <summary>Missiles fly after you, and mines to whatever you have not fetched yet. Lead them through the streams, until rams cut off the way there.</summary>
    public static readonly LevelData Crossfire = new()
    {
        levelName = "Level_2-3",
        levelDisplayName = "level_name_2_3",
        levelEnvironment = LevelData.LevelEnvironments.Desert,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 150,
        music = AudioManager.MusicEvents.Music_Play_Desert,
        trackPlayerScore = true,
        start = DesertLayout.InTheNave.Place,
        startTurn = DesertLayout.InTheNave.Turn,
        // Above the ribs: whoever flies between them has a roof with gaps.
        spawnBounds = new Bounds(new Vector3(-160, 158, 0), new Vector3(150, 90, 230)),
        arenaPrefab = ArenaPiece.Of("Desert night", Night.At(0, 0, 0)),
        objectives = [Stars.Score(205_000), Stars.HealthLeft(6), Stars.LetMissilesKillTracers(10)],
        spawnWaves =
        [
            Timed(0.5f, 22, Group(Warhead, 1, Position.Back), Stream(StreamTemplates.Round), Group(Grunt, 8, Position.Left, delay: 4)),
            Timed(
                0.5f, 26, Group(Warhead, 2, Position.OnBoundsFlat), Stream(StreamTemplates.Round, turn: 90), Health(), Group(Ram, 7, Position.Back, delay: 3),
                Group(Grunt, 8, Position.Center, delay: 5)),
            Timed(
                0.5f, 26, Group(Warhead, 1, Position.Top), OnHard(Health()), Group(FlyingMines.Greedy, 3, Position.Center), Stream(StreamTemplates.Spiral), Group(Ram, 8, Position.Left, delay: 3),
                Group(Grunt, 10, Position.RandomReduced, delay: 6)),
            Timed(
                0.5f, 30, Group(Warhead, 2, Position.OnBoundsFlat), Stream(StreamTemplates.Spiral, turn: 180), Health(), OnHard(Health()), Group(FlyingMines.Greedy, 3, Position.Top),
                Stream(StreamTemplates.Round, delay: 6), Group(Ram, 8, Position.Right, delay: 3), Group(Grunt, 10, Position.Top, delay: 8)),
        ],
    };

    /// <summary>Whoever lets mechanics live meets what they have touched, twice as fast. Mines hunt you through the dust, and more of them from Normal on.</summary>
    public static readonly LevelData Whirlwind = new()
    {
        levelName = "Level_2-4",
        levelDisplayName = "level_name_2_4",
        levelEnvironment = LevelData.LevelEnvironments.Desert,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Desert,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        start = DesertLayout.OnTheWheel.Place,
        startTurn = DesertLayout.OnTheWheel.Turn,
        // Between the wheel and the colossus.
        spawnBounds = new Bounds(new Vector3(-35, 140, 35), new Vector3(190, 100, 190)),
        arenaPrefab = ArenaPiece.Of("Sandstorm", Sandstorm.At(0, 0, 0), HookPointTemplate.Template.At(-47, 79, 48)),
        objectives = [Stars.Score(790_000), Stars.AllWavesOnce, Stars.SpareTwisters],
        spawnWaves =
        [
            // Many missiles at once keep a good shot from everything else: mines that hunt him do not.
            Timed(
                0.5f, 10, Group(Mechanic, 1, Position.Center), OnHard(Group(Warhead, 1, Position.Front)), OnHard(Health()),
                Group(FlyingMines.Hunting, 4, Position.OnBoundsFlat), FromNormal(Group(FlyingMines.Hunting, 4, Position.OnBoundsFlat)),
                Group(Ram, 8, Position.Front), Group(Warhead, 3, Position.Center),
                Group(Twister, 1, Position.Left), FromNormal(Group(Warhead, 3, Position.OnBoundsFlat)), Group(Grunt, 10, Position.RandomReduced)),
            // What hangs about and waits must not take the air from the next wave.
            Timed(
                0.5f, 18, Visitors(Platform, 3, Position.Center), FromNormal(Group(FlyingMines.Hunting, 5, Position.Left)), Group(Mechanic, 2, Position.Top),
                Group(Warhead, 1, Position.Front), Group(Ram, 6, Position.Right), Group(Grunt, 10, Position.OnBoundsFlat, delay: 2)),
            Timed(
                0.5f, 20, Weapon(ChargeUpGunTemplate.Pickup), Group(Twister, 2, Position.OnBoundsFlat), Group(Guard, 6, Position.Top),
                Group(Grunt, 14, Position.Center, delay: 2)),
            Timed(
                0.5f, 16, Group(Mechanic, 1, Position.Top), Group(Ram, 5, Position.Left), Group(Warhead, 2, Position.OnBoundsFlat),
                Group(Grunt, 10, Position.RandomReduced, delay: 2), Health()),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_2", levelList = [IntoTheSwing, RedThread, Crossfire, Whirlwind, MissileLevel.Level] };
}
