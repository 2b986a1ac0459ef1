using Vorax.Content.Arenas;
using Vorax.Content.Bosses;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Weapons;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>The volcano. The ground itself joins the fight, and everybody comes.</summary>
internal static class FifthZone
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Guard = GruntTemplates.GuardedGrunt;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;
    private static readonly Template ZombieMissile = ZombieMissileTemplate.Template;
    private static readonly Template ZombieTwister = TwisterTemplates.ZombieTwister;
    private static readonly Template Stinger = StingerTemplate.Template;
    private static readonly Template Mine = MineTemplate.Template;
    private static readonly Template Hive = HiveTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Scorcher = ScorcherTemplate.Template;
    private static readonly Template Inkmaster = InkmasterTemplate.Template;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Twister = TwisterTemplates.Twister;
    private static readonly Template Zoid = ZoidTemplate.Template;

    private static readonly Template Ashes = Hour.Of("Ashes", sun: new(0.6f, 0.8f, 1.2f), air: new(0.45f, 1, 2.6f));
    private static readonly Template Blaze = Hour.Of("Blaze", sun: new(1.3f, 1.3f, 1), air: new(1.9f, 2.6f, 1.2f));

    /// <summary>Each wave lifts the lava, higher than the one before. The dead rise with it, and it takes them along when it sinks.</summary>
    public static readonly LevelData HighTide = new()
    {
        levelName = "Level_5-1",
        levelDisplayName = "level_name_5_1",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        gameMode = GameManager.GameMode.Survival,
        music = AudioManager.MusicEvents.Music_Play_Volcano,
        trackPlayerScore = true,
        levelLoopPoints = 5000,
        start = VolcanoLayout.OnReef.Place,
        startTurn = VolcanoLayout.OnReef.Turn,
        // A lane from the reefs to the organ.
        spawnBounds = new Bounds(new Vector3(30, 155, -25), new Vector3(280, 100, 140)),
        arenaPrefab = ArenaPiece.Of("Tide", RisingLavaTemplate.Between(-30, 68, more: 9, highest: 118, spit: LavaDropsTemplate.Template).At(0, 0, 0)),
        objectives = [Stars.Score(350_000), Stars.AllWavesOnce, Stars.Kills(Zombie, 30)],
        spawnWaves =
        [
            // The lake leaves him time for the first swing.
            Timed(
                3, 18, Visitors(Zombie, 8, Position.Center), Group(Grunt, 12, Position.Back), FromNormal(Group(Stinger, 4, Position.Top)),
                FromNormal(Group(Warhead, 6, Position.Top))),
            Timed(
                1, 20, Visitors(ZombieTwister, 1, Position.OnBoundsFlat), Visitors(Zombie, 3, Position.RandomReduced),
                Visitors(ZombieMissile, 4, Position.RandomReduced), Group(Stinger, 4, Position.Front),
                FromNormal(Group(Stinger, 5, Position.Right)), FromNormal(Group(Warhead, 2, Position.Top)), Group(Grunt, 5, Position.Left, delay: 2)),
            Timed(
                1, 20, Weapon(GrenadeLauncherTemplate.Pickup, beside: new(-184, -12, 55)), Health(), Visitors(Zombie, 3, Position.RandomReduced),
                Visitors(ZombieMissile, 5, Position.RandomReduced), Group(Stinger, 4, Position.Top), Group(Guard, 5, Position.Left, delay: 3)),
            Timed(
                1, 20, Visitors(ZombieTwister, 2, Position.Top), Group(Stinger, 6, Position.Left), Visitors(Zombie, 6, Position.RandomReduced),
                Group(Grunt, 8, Position.Right, delay: 3)),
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
        start = VolcanoLayout.AtOrgan.Place,
        startTurn = VolcanoLayout.AtOrgan.Turn,
        // A shaft around the great beam.
        spawnBounds = new Bounds(new Vector3(0, 160, 0), new Vector3(150, 170, 150)),
        scoreWall = new Vector3(190, 290, 130),
        arenaPrefab = ArenaPiece.Of("Drills", Ashes.At(0, 0, 0), MiningLaserTemplates.Great.At(0, 270, 0), MiningLaserTemplates.Sweeping.At(0, 270, 0)),
        objectives = [Stars.Within(4), Stars.Kills(Mine, 15), Stars.InSlowMotion(25)],
        spawnWaves =
        [
            Clear(0.5f, Field(Mine, 10, 80), Group(Hive, 1, Position.Front), Group(Grunt, 8, Position.Bottom)),
            Clear(
                1, Command(MiningLaserTemplates.Widen(6)), Weapon(BlackHoleGunTemplate.Pickup), Group(Grunt, 18, Position.Left),
                Circle(MineGateTemplate.Template, 6, Position.Center, 90, turn: 90), Group(Guard, 4, Position.Top, delay: 4)),
            Clear(
                1, Command(MiningLaserTemplates.Circle(2)), FromNormal(Command(MiningLaserTemplates.Circle(3))), Health(), SlowMotion(),
                Group(Hive, 1, Position.OnBoundsFlat), FromNormal(Group(Hive, 1, Position.OnBoundsFlat)), Field(Mine, 7, 80), Group(FlyingMines.Hunting, 3, Position.Bottom), Group(Grunt, 10, Position.Top, delay: 3)),
            Clear(
                1, Command(MiningLaserTemplates.Widen(8, from: 6)), Command(MiningLaserTemplates.End), Command(MiningLaserTemplates.Roam(2)), Health(), OnHard(Health()), Weapon(BlackHoleGunTemplate.Pickup),
                Group(Hive, 1, Position.Front), FromNormal(Group(Hive, 1, Position.Left)), FromNormal(Group(Warhead, 2, Position.Top)),
                Group(Grunt, 10, Position.Front, delay: 3)),
            Last(
                1.5f, Command(MiningLaserTemplates.Widen(10, from: 8)), Health(), OnHard(Health()), Weapon(BlackHoleGunTemplate.Pickup),
                Group(Hive, 1, Position.Front), Group(Grunt, 18, Position.Bottom), FromNormal(Group(Guard, 6, Position.Top, delay: 4))),
        ],
    };

    private static readonly Vector3 OverFire = new(35, 25, 55);

    /// <summary>
    /// Every kind that there is, two at a time, and slow motion for whoever fetches it. At last nobody waits for his turn. All of them want the
    /// core over the fire.
    /// </summary>
    public static readonly LevelData EverybodyComes = new()
    {
        levelName = "Level_5-4",
        levelDisplayName = "level_name_5_4",
        levelEnvironment = LevelData.LevelEnvironments.Volcano,
        gameMode = GameManager.GameMode.Timed,
        gameDuration = 180,
        music = AudioManager.MusicEvents.Music_Play_Volcano,
        trackPlayerScore = true,
        start = VolcanoLayout.BetweenHeaps.Place,
        startTurn = VolcanoLayout.BetweenHeaps.Turn,
        spawnBounds = new Bounds(new Vector3(-35, 150, -55), new Vector3(230, 85, 205)),
        arenaPrefab = ArenaPiece.Of("Blaze", Blaze.At(0, 0, 0), RisingLavaTemplate.Burns.At(0, 0, 0), VolcanoLife.Torch.At(0, 30, 0), PowerCoreTemplate.Template.At(0, 118, 0)),
        objectives = [Stars.Score(225_000), Stars.Deaths(TracerTemplates.Golden, 5), Stars.SpareZoids],
        spawnWaves =
        [
            // One kind on each side of the fire, and what helps against them over it.
            Timed(0.5f, 20, SlowMotion(), OnHard(Health()), Group(Stinger, 5, Position.Front), Group(Warhead, 2, Position.Top), Group(Grunt, 6, Position.Right)),
            Timed(
                0.5f, 22, SlowMotion(), OnHard(Health()), Weapon(LaserGunTemplate.Pickup, OverFire), Group(Scorcher, 2, Position.Front),
                Group(ZoidTemplate.Leader, 1, Position.Right), Group(Zoid, 12, Position.Right), Stream(StreamTemplates.Golden)),
            Timed(
                0.5f, 22, Health(), OnHard(Health()), SlowMotion(), Weapon(LightningGunTemplate.Pickup, OverFire), Group(Inkmaster, 1, Position.Right),
                Group(Ram, 5, Position.Front), Group(Grunt, 8, Position.RandomReduced, delay: 2)),
            Timed(
                0.5f, 22, SlowMotion(), OnHard(Health()), Group(GuardianTemplate.Template, 1, Position.Right), Group(Twister, 3, Position.Front),
                FromNormal(Group(Scorcher, 1, Position.Front)), Stream(StreamTemplates.Spiral), Stream(StreamTemplates.Golden, delay: 4)),
            Timed(
                0.5f, 24, Health(), OnHard(Health()), SlowMotion(), Weapon(BlackHoleGunTemplate.Pickup, OverFire), Group(BrainTemplates.Brain, 1, Position.Front),
                Group(MechanicTemplate.Template, 2, Position.Right), Group(Grunt, 10, Position.Left, delay: 3)),
            Timed(
                1, 70, SlowMotion(), SlowMotion(), Stream(StreamTemplates.Golden), Group(Stinger, 5, Position.Front), Group(Warhead, 1, Position.Top),
                Group(Scorcher, 1, Position.Left), Group(Zoid, 6, Position.Right), Group(Ram, 7, Position.Front, delay: 6), Group(Twister, 2, Position.OnBoundsFlat),
                Health(), OnHard(Health()), OnHard(Health()), Group(Grunt, 12, Position.RandomReduced, delay: 10), Group(Guard, 6, Position.Center, delay: 8)),
        ],
    };

    public static readonly ZoneData Zone = new() { zoneDisplayName = "zone_name_5", levelList = [HighTide, DrillingGround, FactoryLevel.Level, EverybodyComes, MawLevel.Level] };
}
