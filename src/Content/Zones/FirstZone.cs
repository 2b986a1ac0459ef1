using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The oil rig. Clear the sky, beat the clock, last, fetch; then the boss.</summary>
internal static class FirstZone
{
    private static readonly Template Target = TrainingTargetTemplate.Template;
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Eater = PointEaterTemplate.Template;
    private static readonly Template Platform = GunPlatformTemplate.Template;
    private static readonly Template Mine = MineTemplate.Template;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;

    private static readonly Template Morning = Hour.Of("Morning", sun: new(1.3f, 0.95f, 0.95f), air: new(1.9f, 1.25f, 1.9f));
    private static readonly Template Night = Hour.Of("Night", sun: new(0.3f, 0.5f, 0.9f), air: new(0.22f, 0.32f, 0.6f), stars: 1);
    private static readonly Template Haze = Hour.Of("Haze", sun: new(0.6f, 0.85f, 0.9f), air: new(0.9f, 1.15f, 1.3f), sight: 0.35f);

    /// <summary>From the near side of the arena to where the first swing leads.</summary>
    private static readonly Vector3 BeforeTheStart = new(0, -28, -62);

    /// <summary>Learn to shoot while swinging, chase a stream, then meet the first who shoot back.</summary>
    public static readonly LevelData FirstLight = new()
    {
        levelName = "Level_1-1",
        levelDisplayName = "level_name_1_1",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        arenaPrefab = SafetyNet.Soft,
        objectives = [Stars.Score(215_000), Stars.Within(2), Stars.HealthLeft(7)],
        spawnWaves =
        [
            Clear(0.5f, Circle(Target, 5, Position.Back, 18, beside: BeforeTheStart)),
            Clear(1.5f, Circle(Target, 12, Position.Center, 30), Column(Target, 6, Position.Left, delay: 3)),
            Clear(
                1.5f, Stream(StreamTemplates.First), Group(Grunt, 3, Position.Front, delay: 5), FromNormal(Group(Grunt, 3, Position.Left)),
                OnHard(Field(Grunt, 12, 70, delay: 2))),
            Clear(
                1.5f,
                Group(Grunt, 4, Position.Left),
                Group(Guard, 2, Position.Center),
                OnHard(Field(Guard, 7, 70)),
                Group(Grunt, 4, Position.Right, delay: 6),
                FromNormal(Group(Grunt, 5, Position.Top))),
            Clear(
                1.5f,
                Stream(StreamTemplates.Round),
                Group(Grunt, 5, Position.Front, delay: 4),
                OnHard(Field(Grunt, 12, 70)),
                FromNormal(Group(Grunt, 6, Position.Left, delay: 4))),
            Last(
                2,
                Group(Grunt, 6, Position.RandomReducedFarFromPlayer),
                Stream(StreamTemplates.First, turn: 180),
                OnHard(Field(Guard, 10, 70)),
                Stream(StreamTemplates.First, delay: 4),
                Group(Grunt, 5, Position.Top, delay: 4),
                Group(Guard, 3, Position.Top),
                FromNormal(Group(Grunt, 8, Position.Right, delay: 4))),
        ],
    };

    /// <summary>The clock runs, and whatever falls off your prey is eaten if you do not fetch it.</summary>
    public static readonly LevelData AgainstTheTide = new()
    {
        levelName = "Level_1-2",
        levelDisplayName = "level_name_1_2",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 150,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Morning tide", SafetyNet.Rough.At(0, 0, 0), Morning.At(0, 0, 0)),
        objectives = [Stars.Score(800_000), Stars.Shards(55), Stars.InSlowMotion(10)],
        spawnWaves =
        [
            Timed(
                0.5f, 20, Group(Eater, 2, Position.Front), Group(Grunt, 5, Position.RandomReduced), Circle(Target, 12, Position.Center, 30, delay: 2),
                OnHard(Field(Grunt, 9, 70))),
            Timed(
                0.5f, 24, Group(Grunt, 8, Position.OnBoundsFlat), Group(Eater, 3, Position.Top), OnHard(Field(Guard, 5, 70)),
                FromNormal(Group(Grunt, 3, Position.OnBoundsFlat)), Stream(StreamTemplates.First, delay: 3)),
            Timed(
                0.5f, 26, Weapon(ChargeUpGunTemplate.Pickup), Group(Grunt, 10, Position.RandomReduced), OnHard(Field(Guard, 6, 70)),
                Group(Guard, 3, Position.Top, delay: 4), FromNormal(Group(Grunt, 4, Position.Top, delay: 4))),
            Timed(
                0.5f, 28, Group(Grunt, 9, Position.OnBoundsFlat), Group(Eater, 5, Position.Center), OnHard(Field(Guard, 7, 70)),
                FromNormal(Group(Grunt, 3, Position.OnBoundsFlat)), Stream(StreamTemplates.First, turn: 180), Circle(Target, 16, Position.Center, 36, delay: 3)),
        ],
    };

    /// <summary>They raise each other: whoever finishes them in one go has peace.</summary>
    public static readonly LevelData TheLongNight = new()
    {
        levelName = "Level_1-3",
        levelDisplayName = "level_name_1_3",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        arenaPrefab = ArenaPiece.Of("Long night", SafetyNet.Rough.At(0, 0, 0), Night.At(0, 0, 0)),
        objectives = [Stars.Score(2_200_000), Stars.AllWavesOnce, Stars.Kills(Zombie, 25)],
        spawnWaves =
        [
            Timed(
                0.5f,
                14,
                Group(Zombie, 14, Position.Top),
                OnHard(Circle(Platform, 8, Position.Center, 80)),
                OnHard(Field(Guard, 6, 70)),
                Group(Zombie, 14, Position.Center, delay: 2),
                Group(Zombie, 14, Position.Front)),
            Timed(
                0.5f,
                20,
                Group(Platform, 1, Position.OnBoundsFlat),
                OnHard(Group(Platform, 2, Position.Left)),
                OnHard(Group(Platform, 2, Position.Right)),
                Group(Guard, 2, Position.Top),
                Group(Zombie, 12, Position.Top, delay: 4)),
            Timed(0.5f, 20, Weapon(ChargeUpGunTemplate.Pickup), Health(), Group(Zombie, 12, Position.RandomReduced), Group(Grunt, 4, Position.Front, delay: 5)),
            Timed(0.5f, 20, Health(), Group(Platform, 1, Position.Center), Group(Zombie, 8, Position.OnBoundsFlat), Group(Zombie, 4, Position.Center, delay: 6)),
        ],
    };

    /// <summary>Tokens hang among mines; then they fly away.</summary>
    public static readonly LevelData LostCargo = new()
    {
        levelName = "Level_1-4",
        levelDisplayName = "level_name_1_4",
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Collection,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        arenaPrefab = ArenaPiece.Of("Lost in haze", SafetyNet.Rough.At(0, 0, 0), Haze.At(0, 0, 0)),
        objectives = [Stars.Score(520_000), Stars.Kills(Mine, 10), Stars.Deaths(TracerTemplates.Golden, 2)],
        spawnWaves =
        [
            Collect(
                0.5f,
                false,
                Circle(Pickups.Token, 8, Position.Center, 45),
                Circle(Mine, 6, Position.Center, 68, beside: new(0, 10, 0)),
                Group(Grunt, 5, Position.Top, delay: 4),
                FromNormal(Field(Platform, 6, 70)),
                OnHard(Field(Guard, 3, 70)),
                Group(Grunt, 5, Position.OnBoundsFlat, delay: 6)),
            Collect(
                1.5f,
                false,
                Circle(Pickups.Token, 4, Position.Left, 25),
                Column(Mine, 8, Position.Left),
                Circle(Pickups.Token, 4, Position.Right, 25),
                Column(Mine, 8, Position.Right),
                Group(Grunt, 5, Position.Top, delay: 3),
                FromNormal(Field(Platform, 6, 70)),
                Group(Grunt, 5, Position.Front, delay: 6),
                FromNormal(Group(Grunt, 5, Position.OnBoundsFlat, delay: 6))),
            Collect(
                1.5f,
                false,
                Stream(StreamTemplates.Tokens),
                Stream(StreamTemplates.Golden, turn: 90),
                Group(Grunt, 6, Position.OnBoundsFlat, delay: 3),
                Field(Platform, 2, 50),
                FromNormal(Field(Platform, 7, 70)),
                OnHard(Field(Guard, 3, 70)),
                Group(Grunt, 5, Position.OnBoundsFlat, delay: 6)),
            Collect(
                1.5f,
                true,
                Stream(StreamTemplates.Tokens, turn: 180),
                Circle(Pickups.Token, 4, Position.Center, 45),
                Column(Mine, 8, Position.Left),
                Column(Mine, 8, Position.Right),
                Stream(StreamTemplates.Golden, delay: 4),
                Group(Grunt, 8, Position.OnBoundsFlat),
                Field(Platform, 3, 50),
                FromNormal(Field(Platform, 6, 70)),
                OnHard(Field(Guard, 3, 70)),
                Group(Grunt, 5, Position.OnBoundsFlat, delay: 6)),
        ],
    };

    public static readonly ZoneData Zone = new()
    {
        zoneDisplayName = "zone_name_1",
        levelList = [FirstLight, AgainstTheTide, TheLongNight, LostCargo, SnakeLevel.Level],
    };
}
