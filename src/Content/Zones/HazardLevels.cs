using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Zones;

/// <summary>One level for each hazard, with a few targets behind it, for whoever wants to try it alone.</summary>
internal static class HazardLevels
{
    private static readonly SpawnDefinition Targets = Circle(TrainingTargetTemplate.Template, 12, Position.Center, 50);

    /// <summary>The key G throws them about.</summary>
    private static readonly Template Shards = new("Shards to try", static root =>
    {
        var spawner = root.Add<PointsMultiplierTestSpawner>();
        spawner.prefab = Pickups.Shard;
        spawner.numberToSpawn = 30;
    });

    /// <summary>Whoever touches it is back in the menu at once.</summary>
    private static readonly Template Goal = new("Goal to try", static root =>
    {
        root.Layer = Layers.Trigger;
        root.Add<MeshRenderer>().Show(new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, 8, 0.8f, 20, 5).Build("Goal"), new Material(Shaders.Unlit) { Color = Pickups.Treasure.Lit(2) });
        var touch = root.Add<SphereCollider>();
        (touch.IsTrigger, touch.Radius) = (true, 7);
        root.Add<TutorialGoal>().nextScene = Menus.MainMenu.LoaderScene;
    });

    public static readonly IReadOnlyList<LevelData> All =
    [
        With("Pendulum", [PendulumTemplate.Template.At(0, 240, -120), PendulumTemplate.Template.At(0, 240, -40), PendulumTemplate.Template.At(0, 240, 40)]),
        With("Lightning", [LightningRodsTemplate.Of("Storm", new(-90, 250, 0), new(90, 250, 0), new(0, 260, 120)).At(0, 0, 0)]),
        With("Grid", [ElectricGridTemplate.Template.At(0, 140, -100), ElectricGridTemplate.Template.At(0, 150, 0)]),
        With("Wheel", [SpinningLaserTemplate.Template.At(0, 165, 0)]),
        With("GreatBeam", [MiningLaserTemplates.Great.At(0, 260, 0)], Command(MiningLaserTemplates.Widen(9))),
        With("Beams", [MiningLaserTemplates.Sweeping.At(0, 260, 0)], Command(MiningLaserTemplates.Circle(6))),
        With("Roaming", [MiningLaserTemplates.Sweeping.At(0, 260, 0)], Command(MiningLaserTemplates.Roam(5))),
        With("Drops", [LavaDropsTemplate.Template.At(0, 5, 0)]),
        With("Floor", [RisingLavaTemplate.Between(-30, 60).At(0, 0, 0)]),
        With("Nets", [], Circle(StingingNetTemplate.Template, 8, Position.Center, 90)),
        With("Gates", [], Circle(MineGateTemplate.Template, 8, Position.Center, 90)),
        With("Goal", [Goal.At(0, 170, -120)]),
        With("Helpers",
        [
            BoostRingTemplate.Template.At(0, 170, -150), BounceSpeakerTemplate.Template.At(0, 90, -90),
            TeleporterTemplate.Pair(new(-80, 170, -60), new(80, 190, 60), HookColors.Light).At(0, 0, 0),
            Shards.At(0, 170, 0),
        ]),
    ];

    /// <param name="name">Of the hazard.</param>
    /// <param name="parts">What the place holds.</param>
    /// <param name="entries">What comes with the targets.</param>
    private static LevelData With(string name, IReadOnlyList<ArenaPiece.Placed> parts, params IReadOnlyList<SpawnDefinition> entries) => new()
    {
        levelName = $"Hazard_{name}",
        levelDisplayName = name,
        levelEnvironment = LevelData.LevelEnvironments.IceMountain,
        gameMode = GameManager.GameMode.Annihilation,
        music = AudioManager.MusicEvents.Music_Play_Stage1,
        arenaPrefab = ArenaPiece.Of($"{name} to try", parts),
        spawnWaves = [Clear(1, [.. entries, Targets])],
    };
}
