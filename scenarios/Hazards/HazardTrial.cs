using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Style;

namespace Vorax.Scenarios;

/// <summary>A hazard, how to set it going, and the way through the middle of its reach.</summary>
/// <param name="Name">Of the figures.</param>
/// <param name="Template">As an arena or a wave would hold it.</param>
/// <param name="Offset">From the middle of the way to where the hazard stands.</param>
/// <param name="Way">Half of it.</param>
internal sealed record HazardTrial(string Name, Template Template, Vector3 Offset, Vector3 Way)
{
    /// <summary>What a match or a wave does.</summary>
    public Action<GameObject> Start { get; init; } = static _ => { };

    /// <summary>The objects that hurt, where they are no children.</summary>
    public Func<GameObject, IEnumerable<GameObject>> Parts { get; init; } = static hazard => [hazard];

    /// <summary>Takes back what flies about without it.</summary>
    public Action<GameObject> End { get; init; } = static _ => { };

    /// <summary>Seconds until it has taken shape.</summary>
    public float Arrival { get; init; }

    /// <summary>It comes by once: for each pass it sets out anew.</summary>
    public bool PassesBy { get; init; }

    private static readonly Vector3 Along = new(0, 0, 60);
    private static readonly Vector3 Across = new(55, 0, 0);

    private static readonly Template Eight = MiningLaserTemplates.Circle(8);
    private static readonly Template Roaming = MiningLaserTemplates.Roam(6);

    public static readonly HazardTrial[] All =
    [
        new("pendulum", PendulumTemplate.Template, new(0, 66, 0), Across) { Start = static it => it.Get<Pendulum>()!.StartSwing() },
        new("electric_grid", ElectricGridTemplate.Template, new(0, -27, 0), Along),
        new("spinning_laser", SpinningLaserTemplate.Template, new(25, 0, 0), Along) { Start = static it => it.Get<SpinningLaser>()!.SpawnManager_OnWaveComplete(), Arrival = 2 },
        new("mining_laser", MiningLaserTemplates.Great, new(0, 60, 0), Along)
        {
            Start = static it => it.GetInChildren<LaserProjectile>()!.laserActive = true,
            Arrival = 0.1f,
        },
        new("moving_laser", MiningLaserTemplates.Sweeping, new(0, 60, 0), Along)
        {
            Start = static it => SimplePool.Spawn(Eight),
            Parts = static it => it.Get<MovingMiningLaser>()!.children,
        },
        new("roaming_laser", MiningLaserTemplates.Sweeping, new(0, 60, 0), Along)
        {
            // They roam where the fight is, and take a while to get there.
            Start = static it =>
            {
                SpawnManager.Instance!.spawnBounds = new Bounds(it.Position, new Vector3(80, 40, 130));
                SimplePool.Spawn(Roaming);
            },
            Parts = static it => it.Get<MovingMiningLaser>()!.children,
            End = static it => it.Get<MovingMiningLaser>()!.Despawn(),
            Arrival = 20,
        },
        new("hunting_mine", FlyingMines.Hunting, new(0, 4, 0), Along) { Arrival = 3 },
        new("pack_mine", FlyingMines.Pack, new(0, 4, 0), Along) { Arrival = 3 },
        new("greedy_mine", FlyingMines.Greedy, new(0, 4, 0), Along) { Arrival = 3 },
        // The whirl carries it across the way just as somebody comes who does not look.
        new("drifting_mine", FlyingMines.Drifting, new(-42, 4, 6), Along) { Arrival = 3, PassesBy = true },
        new("lava_drops", LavaDropsTemplate.Template, new(0, -130, 150), Along * 1.8f),
        new("stinging_net", StingingNetTemplate.Template, default, Along),
        new("mine_gate", MineGateTemplate.Template, default, Along),
    ];

    /// <summary>Those that help, or are tried in another way: to look at, and to see that they leave nothing behind.</summary>
    public static readonly HazardTrial[] Others =
    [
        new("start_runway", StartRunwayTemplate.Template, new(6, -5, -42), Along),
        new("boost_ring", BoostRingTemplate.Template, default, Along),
        new("bounce_speaker", BounceSpeakerTemplate.Template, new(0, -12, 0), Along),
        new("teleporters", TeleporterTemplate.Pair(new(-16, 0, 0), new(16, 0, 30), Color.Hex("#8F6BFF")), default, Along),
        new("cluster_bomb", ClusterBombTemplate.Template, default, Along),
        new("gong", GongTemplate.Calling("Gong to try", EnemyPalette.Gold, new SpawnWaveData.SpawnDefinition(), pause: 1), default, Along),
        new("rising_lava", RisingLavaTemplate.Between(-20, 90), new(0, -205, 150), Along)
        {
            Start = static _ => Ground.home!.onWaveSpawned.Raise(),
        },
        new("lightning_rods", LightningRodsTemplate.Of("Lightning rods", [new(-50, 50, 20), new(50, 60, 40)]), default, Along)
        {
            Start = static it =>
            {
                var storm = it.Get<LightningRodController>()!;
                storm.startDelay = storm.timeBetweenStrikes = 0.2f;
                storm.hookpointsPerStrike = 20;
                storm.Begin();
            },
        },
    ];
}
