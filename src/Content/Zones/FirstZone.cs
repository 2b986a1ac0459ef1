using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Sounds.Voices;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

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

    private static readonly Template Morning = Hour.Of("Morning", sun: new(0.9f, 1, 1.1f), air: new(11, 2.4f, 2.6f), dangerShade: 0.8f);
    private static readonly Template Night = Hour.Of("Night", sun: new(0.3f, 0.5f, 0.9f), air: new(0.22f, 0.32f, 0.6f), stars: 1);
    private static readonly Template Haze = Hour.Of("Haze", sun: new(0.6f, 0.85f, 0.9f), air: new(1.9f, 1.5f, 1.35f), sight: 0.12f);

    /// <summary>Most fights of the rig have as much room as this, each in another part of it.</summary>
    private static readonly Vector3 Room = new(180, 84, 180);

    /// <summary>Learn to shoot while swinging, chase a stream, then meet the first who shoot back.</summary>
    public static readonly LevelData FirstLight = new()
    {
        levelName = "Level_1-1",
        levelDisplayName = "level_name_1_1",
        introTip = VoiceLines.InGameTips[0],
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        start = RigLayout.AtTanker.Place,
        startTurn = RigLayout.AtTanker.Turn,
        // The bay between ship and rig.
        spawnBounds = new Bounds(new Vector3(125, 145, -122), Room),
        arenaPrefab = ArenaPiece.Of(
            "First light", SafetyNet.Soft.At(0, 0, 0), HookPointTemplate.Template.At(189, 72, -136), HookPointTemplate.Template.At(158, 92, -104)),
        objectives = [Stars.Score(195_000), Stars.Within(2), Stars.HealthLeft(7)],
        spawnWaves =
        [
            // A wreath around the rising sun.
            Clear(0.5f, Circle(Target, 5, Position.Center, 18, beside: new(52, -63, 29), turn: -30)),
            Clear(1.5f, Circle(Target, 12, Position.Center, 30), Column(Target, 6, Position.Left, delay: 3)),
            Clear(
                1.5f, Stream(StreamTemplates.First, turn: 180), Group(Grunt, 3, Position.Left, delay: 5), FromNormal(Group(Grunt, 3, Position.Right)),
                OnHard(Field(Grunt, 12, 70, delay: 2))),
            Clear(
                1.5f,
                Group(Grunt, 4, Position.Left),
                Group(Guard, 2, Position.Center),
                OnHard(Field(Guard, 11, 70)),
                Group(Grunt, 4, Position.Right, delay: 6),
                FromNormal(Group(Grunt, 5, Position.Top))),
            Clear(
                1.5f,
                Stream(StreamTemplates.Round),
                Group(Grunt, 5, Position.Front, delay: 4),
                OnHard(Field(Grunt, 12, 70)),
                FromNormal(Group(Grunt, 10, Position.Left, delay: 4))),
            Last(
                2,
                Group(Grunt, 6, Position.RandomReducedFarFromPlayer),
                Stream(StreamTemplates.First, turn: 180),
                OnHard(Field(Guard, 16, 70)),
                Stream(StreamTemplates.First, delay: 4),
                Group(Grunt, 5, Position.Top, delay: 4),
                Group(Guard, 3, Position.Top),
                FromNormal(Group(Grunt, 14, Position.Right, delay: 4))),
        ],
    };

    /// <summary>The clock runs, and whatever falls off your prey is eaten if you do not fetch it.</summary>
    public static readonly LevelData AgainstTheTide = new()
    {
        levelName = "Level_1-2",
        levelDisplayName = "level_name_1_2",
        introTip = VoiceLines.InGameTips[1],
        levelEnvironment = LevelData.LevelEnvironments.OilRig,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 150,
        music = AudioManager.MusicEvents.Music_Play_Rig,
        trackPlayerScore = true,
        start = RigLayout.AboveQuarters.Place,
        startTurn = RigLayout.AboveQuarters.Turn,
        // Open water between the middle of the rig and the perch.
        spawnBounds = new Bounds(new Vector3(0, 165, -130), Room),
        arenaPrefab = ArenaPiece.Of("Morning tide", SafetyNet.Rough.At(0, 0, 0), Morning.At(0, 0, 0), HookPointTemplate.Template.At(116, 167, 7)),
        objectives = [Stars.Score(900_000), Stars.Shards(55), Stars.InSlowMotion(10)],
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
        start = RigLayout.AtCranes.Place,
        startTurn = RigLayout.AtCranes.Turn,
        arenaPrefab = ArenaPiece.Of(
            "Long night", SafetyNet.Rough.At(0, 0, 0), Night.At(0, 0, 0), HookPointTemplate.Template.At(31, 102, 150), HookPointTemplate.Template.At(78, 128, 112)),
        objectives = [Stars.Score(2_000_000), Stars.AllWavesOnce, Stars.Kills(Zombie, 25)],
        spawnWaves =
        [
            Timed(
                0.5f,
                14,
                // With more than 30 the first would leave as the last come.
                Group(Zombie, 8, Position.Top),
                // Clear of the derrick's foot, wherever they sweep.
                OnHard(Circle(Platform, 7, Position.Center, 70, beside: new(0, 20, 0), turn: 45)),
                OnHard(Field(Guard, 6, 70)),
                Group(Zombie, 8, Position.Center, delay: 2),
                Group(Zombie, 14, Position.Front)),
            Timed(
                0.5f,
                20,
                Group(Platform, 1, Position.OnBoundsFlat),
                OnHard(Group(Platform, 2, Position.Left)),
                OnHard(Group(Platform, 2, Position.Right)),
                Health(),
                Group(Guard, 2, Position.Top),
                Group(Zombie, 16, Position.Top, delay: 4)),
            // It hangs between the legs of the derrick, before the moon.
            Timed(
                0.5f, 20, Weapon(ChargeUpGunTemplate.Pickup), Health(beside: new(0, -39, 20)), Group(Zombie, 16, Position.RandomReduced), Group(Grunt, 4, Position.Front, delay: 5)),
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
        start = RigLayout.AtFlare.Place,
        startTurn = RigLayout.AtFlare.Turn,
        // Between the flame, the middle and the tanks.
        spawnBounds = new Bounds(new Vector3(-137, 165, 22), Room),
        arenaPrefab = ArenaPiece.Of("Lost in haze", SafetyNet.Rough.At(0, 0, 0), Haze.At(0, 0, 0), HookPointTemplate.Template.At(-168, 119, 75)),
        objectives = [Stars.Score(590_000), Stars.Kills(Mine, 10), Stars.Deaths(TracerTemplates.Golden, 2)],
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
                // A street of lights through the haze, with what one seeks at its end.
                Column(Mine, 8, Position.Left, beside: new(41, -15, 0)),
                Ring(Pickups.Token, 4, 25, beside: new(-33, -25, -122)),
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
                Field(Platform, 4, 50),
                FromNormal(Field(Platform, 5, 70)),
                FromNormal(Field(Guard, 7, 70)),
                Group(Grunt, 5, Position.OnBoundsFlat, delay: 6)),
            Collect(
                1.5f,
                true,
                Stream(StreamTemplates.Tokens, turn: 180),
                // Where the last ones hang is another place each time.
                OneOf("Hidden cargo", Circle(Pickups.Token, 4, Position.Center, 45), Ring(Pickups.Token, 4, 60, beside: new(0, -25, 0)), Column(Pickups.Token, 4, Position.Front)),
                Column(Mine, 8, Position.Left),
                Column(Mine, 8, Position.Right),
                Stream(StreamTemplates.Golden, delay: 4),
                Group(Grunt, 8, Position.OnBoundsFlat),
                Field(Platform, 5, 50),
                FromNormal(Field(Platform, 4, 70)),
                FromNormal(Field(Guard, 7, 70)),
                Group(Grunt, 5, Position.OnBoundsFlat, delay: 6)),
        ],
    };

    public static readonly ZoneData Zone = new()
    {
        zoneDisplayName = "zone_name_1",
        levelList = [FirstLight, AgainstTheTide, TheLongNight, LostCargo, SnakeLevel.Level],
    };
}
