using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>Pylons in a storm. No rope is safe here for long.</summary>
internal static class FourthZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Stinger = StingerTemplate.Template;
    private static readonly Template Scorcher = ScorcherTemplate.Template;
    private static readonly Template Sharpshooter = SharpshooterTemplate.Template;
    private static readonly Template Inkmaster = InkmasterTemplate.Template;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Web = WebTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Mine = MineTemplate.Template;

    private static readonly Template Violet = Hour.Of("Violet storm", sun: new(1.2f, 0.7f, 1.6f), air: new(1.2f, 0.45f, 2.6f));
    private static readonly Template Ink = Hour.Of("Ink", sun: new(0.4f, 0.5f, 0.9f), air: new(0.2f, 0.26f, 0.6f), sight: 0.35f);
    private static readonly Template Copper = Hour.Of("Copper sky", sun: new(2, 1, 0.6f), air: new(4.6f, 1.25f, 0.5f));

    // As fast as one flies there: north to south along the wires, and back from coil to coil.

    private static readonly Vector3[] WireRoad = [.. ElectroLayout.CableLine.Reverse()];
    private static readonly Vector3[] CoilRoad = [.. ElectroLayout.CoilLine[3..13].Reverse()];

    /// <summary>
    /// Wasps hunt you from lantern to lantern, and lightning clears the lanterns. Then rams wait where you flee to.
    /// </summary>
    public static readonly LevelData WaspsNest = new()
    {
        levelName = "Level_4-1",
        levelDisplayName = "level_name_4_1",
        levelEnvironment = LevelData.LevelEnvironments.Electro,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Electro,
        trackPlayerScore = true,
        start = ElectroLayout.OnWires.Place,
        startTurn = ElectroLayout.OnWires.Turn,
        // The wires and the eastern coils.
        spawnBounds = new Bounds(new Vector3(190, 150, 55), new Vector3(160, 100, 230)),
        arenaPrefab = ArenaPiece.Of(
            "Storm", SafetyNet.Rough.At(0, 0, 0),
            LightningRodsTemplate.Along("Rods", [WireRoad, CoilRoad], new(240, 205, 60), new(240, 215, -50), new(240, 225, -160)).At(0, 0, 0),
            LightningRodsTemplate.After(60, "Late rods", new(-120, 280, 130), new(120, 280, 130), new(0, 280, -110)).At(0, 0, 0)),
        objectives = [Stars.Score(400_000), Stars.StingersInSlowMotion(10), Stars.KillsBy(DamageTypes.Missile, Stinger, 5)],
        spawnWaves =
        [
            Clear(0.5f, Group(Stinger, 5, Position.Corner2), Group(Grunt, 10, Position.Center, delay: 3)),
            Clear(1, Weapon(MissileLauncherTemplate.Pickup, beside: new(62, -32, -186)), Group(Stinger, 10, Position.RandomReduced), Group(Grunt, 16, Position.Left, delay: 3)),
            Clear(
                1, Health(), SlowMotion(), Group(Stinger, 10, Position.Left), Group(Ram, 5, Position.Back), OnHard(Group(Scorcher, 2, Position.Front)),
                Group(Grunt, 18, Position.Left, delay: 4)),
            Last(
                1.5f, Weapon(MissileLauncherTemplate.Pickup), Group(Stinger, 12, Position.Left), Group(Ram, 8, Position.Front),
                FromNormal(Group(Ram, 3, Position.Back)), FromNormal(Group(Scorcher, 1, Position.Top)), OnHard(Group(Scorcher, 2, Position.Front)),
                Group(Grunt, 10, Position.Center, delay: 2), Group(Grunt, 7, Position.Top, delay: 4), Group(Guard, 3, Position.Right, delay: 4)),
        ],
    };

    /// <summary>Scorchers in the thick of flocks: one bolt runs through all of them. Sharpshooters make you fly on. Then mines hang among them, and it sets off the sky.</summary>
    public static readonly LevelData HighVoltage = new()
    {
        levelName = "Level_4-2",
        levelDisplayName = "level_name_4_2",
        levelEnvironment = LevelData.LevelEnvironments.Electro,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 150,
        music = AudioManager.MusicEvents.Music_Play_Electro,
        trackPlayerScore = true,
        start = ElectroLayout.OnCrown.Place,
        startTurn = ElectroLayout.OnCrown.Turn,
        // Between the northern coils.
        spawnBounds = new Bounds(new Vector3(0, 150, 180), new Vector3(140, 100, 180)),
        arenaPrefab = ArenaPiece.Of(
            "Fences", SafetyNet.Rough.At(0, 0, 0), Violet.At(0, 0, 0), ElectricGridTemplate.Template.At(0, 146, 172, turn: 90), ElectricGridTemplate.Template.At(0, 160, 125)),
        objectives = [Stars.Score(600_000), Stars.Shards(60), Stars.KillsBy(DamageTypes.Electricity, Scorcher, 4)],
        spawnWaves =
        [
            Timed(1.2f, 22, Weapon(LightningGunTemplate.Pickup), Group(Scorcher, 1, Position.Left), Group(Grunt, 14, Position.Left)),
            Timed(
                0.5f, 24, FromNormal(Health()), Group(Ram, 6, Position.Left), Group(Scorcher, 1, Position.Front), OnHard(Group(Sharpshooter, 1, Position.Front)), Group(Grunt, 12, Position.Front),
                Group(PointEaterTemplate.Template, 3, Position.Top, delay: 4)),
            Timed(
                0.5f, 26, Weapon(LightningGunTemplate.Pickup), FromNormal(Health()), Group(Mine, 8, Position.Right), Group(Scorcher, 1, Position.Right),
                Group(Grunt, 12, Position.Right, delay: 1), Group(Ram, 5, Position.Left, delay: 3), Stream(StreamTemplates.Round, delay: 3, beside: new(0, 0, -180))),
            Timed(
                0.5f, 30, Weapon(LightningGunTemplate.Pickup), Health(), FromNormal(Health()), Column(Mine, 10, Position.Center, beside: new(9, 0, 0), turn: 90),
                Group(Scorcher, 1, Position.Center), Group(Sharpshooter, 1, Position.Top), OnHard(Group(Sharpshooter, 1, Position.Top)),
                Group(Mine, 8, Position.Front), Group(Grunt, 14, Position.Front, delay: 1), Group(Ram, 5, Position.OnBoundsFlat, delay: 3)),
        ],
    };

    /// <summary>Fortresses ringed by burrs, and ink between them and you. Then the dark begins to burn.</summary>
    public static readonly LevelData InkAndFire = new()
    {
        levelName = "Level_4-3",
        levelDisplayName = "level_name_4_3",
        levelEnvironment = LevelData.LevelEnvironments.Electro,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Electro,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        start = ElectroLayout.InStreet.Place,
        startTurn = ElectroLayout.InStreet.Turn,
        // From the mouth of the street to the middle.
        spawnBounds = new Bounds(new Vector3(-75, 135, -43), new Vector3(180, 90, 180)),
        arenaPrefab = ArenaPiece.Of("Ink", SafetyNet.Rough.At(0, 0, 0), Ink.At(0, 0, 0)),
        objectives = [Stars.Score(230_000), Stars.AllWavesOnce, Stars.Kills(InkMissile.Template, 10)],
        spawnWaves =
        [
            Timed(
                0.5f, 10, Group(BrainTemplates.Brain, 1, Position.Center), Group(Ram, 6, Position.Front), Group(Ram, 4, Position.Left),
                Group(Inkmaster, 2, Position.Front), Group(Grunt, 8, Position.Front)),
            Timed(0.5f, 14, Group(Scorcher, 4, Position.Top), Group(Inkmaster, 1, Position.OnBoundsFlat), Group(Stinger, 8, Position.Left, delay: 2)),
            Timed(
                0.5f, 14, Weapon(LightningGunTemplate.Pickup), Group(BrainTemplates.GuardedBrain, 1, Position.Top), Group(Scorcher, 3, Position.OnBoundsFlat),
                Group(Ram, 4, Position.Front, delay: 2)),
            Timed(0.5f, 14, Health(beside: new(-166, -23, -96)), Group(Inkmaster, 2, Position.Right), Group(Scorcher, 4, Position.Left), Group(Stinger, 6, Position.Top, delay: 2)),
            Timed(0.5f, 14, Group(Ram, 6, Position.Front), Group(Scorcher, 4, Position.Right), Group(Grunt, 8, Position.Center, delay: 2)),
            Timed(
                0.5f, 14, Weapon(LightningGunTemplate.Pickup), Group(BrainTemplates.Brain, 1, Position.Right), Group(Inkmaster, 2, Position.OnBoundsFlat),
                Group(Scorcher, 4, Position.Top)),
        ],
    };

    private static readonly Vector3 AboveWheel = new(0, 35, 0);
    private static readonly Vector3 BelowWheel = new(0, -25, 0);

    /// <summary>Tokens hang in nets, and wasps come for whoever is caught. In every second wave a wheel of light turns between them.</summary>
    public static readonly LevelData Tangled = new()
    {
        levelName = "Level_4-4",
        levelDisplayName = "level_name_4_4",
        levelEnvironment = LevelData.LevelEnvironments.Electro,
        gameMode = GameManager.GameMode.Collection,
        music = AudioManager.MusicEvents.Music_Play_Electro,
        trackPlayerScore = true,
        start = ElectroLayout.OnGiant.Place,
        startTurn = ElectroLayout.OnGiant.Turn,
        // Below the giant: from above the wheel to below it.
        spawnBounds = new Bounds(new Vector3(-50, 165, 50), new Vector3(200, 100, 200)),
        arenaPrefab = ArenaPiece.Of(
            "Wheels of light", SafetyNet.Rough.At(0, 0, 0), Copper.At(0, 0, 0), SpinningLaserTemplate.TurningBefore.At(-50, 180, 50)),
        objectives = [Stars.Score(1_330_000), Stars.Within(4), Stars.HealthLeft(7)],
        spawnWaves =
        [
            Collect(0.5f, false, Ring(Pickups.Token, 8, 70, beside: AboveWheel), Ring(Web, 8, 70, beside: AboveWheel), Group(Stinger, 4, Position.Top, delay: 3), Group(Grunt, 6, Position.Front, delay: 5)),
            Collect(
                1, false, Field(Pickups.Token, 10, 50), Group(Scorcher, 3, Position.Front), Group(Stinger, 5, Position.Left, delay: 5),
                Group(Grunt, 10, Position.Top, delay: 6)),
            Collect(
                1, false, Stream(StreamTemplates.Tokens), Ring(Web, 10, 80), Group(Ram, 8, Position.Front), FromNormal(Group(Warhead, 2, Position.Left)),
                Group(Stinger, 8, Position.Top, delay: 4), Group(Grunt, 8, Position.Center, delay: 5)),
            Collect(
                1, false, Ring(Pickups.Token, 10, 65), Health(), Group(Scorcher, 5, Position.OnBoundsFlat), FromNormal(Group(Scorcher, 3, Position.Top)),
                Group(Stinger, 6, Position.Right, delay: 5), Group(Grunt, 10, Position.Left, delay: 6)),
            Collect(
                1, false, Field(Pickups.Token, 10, 55), Ring(StingingNetTemplate.Template, 10, 85), Group(FlyingMines.Pack, 7, Position.Back), Group(Ram, 3, Position.Back),
                FromNormal(Group(Warhead, 3, Position.Right)), Group(Stinger, 8, Position.Front, delay: 4), Group(Grunt, 10, Position.Top, delay: 6)),
            Collect(
                1, true, Ring(Pickups.Token, 12, 75, beside: BelowWheel), Ring(Web, 12, 75, beside: BelowWheel), Group(Scorcher, 4, Position.Left), Group(Scorcher, 3, Position.Right),
                FromNormal(Group(Warhead, 2, Position.Back)), Group(Stinger, 8, Position.Front, delay: 5), Group(Guard, 5, Position.OnBoundsFlat, delay: 3), Group(Grunt, 10, Position.Top, delay: 4)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_4", levelList = [WaspsNest, HighVoltage, InkAndFire, Tangled, DiscoLevel.Level] };
}
