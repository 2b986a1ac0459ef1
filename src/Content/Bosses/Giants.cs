using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hud;
using static Vorax.Content.Zones.Waves;

namespace Vorax.Content.Bosses;

/// <summary>The bosses that come to a hub, and where each enters its bowl.</summary>
public static class Giants
{
    /// <summary>Metres from the middle of the bowl to those who only watch.</summary>
    private const float Rim = 195;

    // It comes along a path to the other side.
    public static readonly SpawnWaveData.SpawnDefinition Snake = Enter(SnakeTemplates.Boss, new Vector3(60, -8, 110));
    public static readonly SpawnWaveData.SpawnDefinition Laser = Enter(LaserTemplates.Boss, new Vector3(0, -12, 45));
    public static readonly SpawnWaveData.SpawnDefinition Missile = Enter(MissileBossTemplates.Boss, new Vector3(0, -20, 45));

    public static readonly SpawnWaveData.SpawnDefinition Disco = Enter(DiscoTemplates.Boss, new Vector3(0, -14, 40));
    public static readonly SpawnWaveData.SpawnDefinition Factory = Enter(FactoryTemplates.Boss, new Vector3(0, -15, 0));

    // It looks up, and its hollow lies right below.
    public static readonly SpawnWaveData.SpawnDefinition Maw = new()
    {
        entityPrefab = MawTemplates.Boss,
        position = SpawnWaveData.Position.Center,
        positionOffset = new Vector3(0, -150, 0),
        globalRotation = true,
    };

    public static readonly IReadOnlyList<SpawnWaveData.SpawnDefinition> All = [Snake, Laser, Missile, Disco, Factory, Maw];

    /// <summary>What each brings with him to be heard.</summary>
    public static readonly IReadOnlyDictionary<Template, AudioManager.MusicEvents> Music = new Dictionary<Template, AudioManager.MusicEvents>
    {
        [SnakeTemplates.Boss] = SnakeLevel.Level.music,
        [LaserTemplates.Boss] = LaserLevel.Level.music,
        [MissileBossTemplates.Boss] = MissileLevel.Level.music,
        [DiscoTemplates.Boss] = DiscoLevel.Level.music,
        [FactoryTemplates.Boss] = FactoryLevel.Level.music,
        [MawTemplates.Boss] = MawLevel.Level.music,
    };

    /// <summary>
    /// Speed, turning and seconds of flight of missiles here. They may strike nobody who has not seen them for a while, and players fly fast:
    /// at home's speed they would pass all and reach none.
    /// </summary>
    private static readonly Dictionary<Template, (float Speed, float Turning, float Seconds)> Chases = new()
    {
        [MissileBossShots.Stinger] = (112, 2.2f, 3.4f),
        [MissileBossShots.Swarm] = (112, 3.4f, 6),
        [MissileBossShots.Nuke] = (84, 2.6f, 11),
    };

    /// <summary>Seconds that each fights alone.</summary>
    private const float Alone = 40;

    private static readonly Dictionary<Template, SpawnWaveData.SpawnDefinition[]> Retinues = new()
    {
        [LaserTemplates.Boss] = [Help(ZoidTemplate.Leader, 1, Alone), Help(ZoidTemplate.Follower, 5)],
        [MissileBossTemplates.Boss] = [Help(TwisterTemplates.Twister, 2, Alone)],
        [DiscoTemplates.Boss] = [Help(BrainTemplates.GuardedBrain, 1, Alone)],
    };

    /// <summary>How one of the campaign's bosses comes to a hub; none: he does not.</summary>
    public static SpawnWaveData.SpawnDefinition? Of(BossKind kind) => kind.Name switch
    {
        "snake" => Snake,
        "laser" => Laser,
        "missile" => Missile,
        "disco" => Disco,
        "factory" => Factory,
        "maw" => Maw,
        _ => null,
    };

    /// <summary>On a server they come; on clients the bowl shows how much is left of them.</summary>
    public static void AddTo(GameObject hub, GiantsGround bowl)
    {
        var place = new GameObject("Giants", hub) { LocalPosition = bowl.middle };
        place.Add<NetworkIdentity>();
        var beacon = place.Add<GiantsBeacon>();
        (beacon.ground, beacon.giants, beacon.retinues, beacon.wakeRadius) = (bowl, All, Retinues, Rim);
        AddHollow(hub, bowl);
        if (World.Current.Network is { IsServer: true })
            return;
        BossBar.Add(hub);
        var bar = hub.Add<GiantBar>();
        (bar.ground, bar.giants) = (bowl, [.. All.Select(static wave => wave.entityPrefab!)]);
    }

    private static void AddHollow(GameObject hub, GiantsGround bowl)
    {
        const float Elbowroom = 8;
        Gullet.Build();
        var arrival = new Pose(Gullet.Arrival + new Vector3(0, 0, 12), Quaternion.Identity);
        var hollow = new HollowGround
        {
            middle = Gullet.Middle,
            radius = Gullet.Radius,
            above = bowl,
            returnPlaces = [.. new float[] { -1.5f, -0.5f, 0.5f, 1.5f }.Select(aside => arrival with { Position = arrival.Position + new Vector3(aside * Elbowroom, 0, 0) })],
        };
        hub.Get<HubGrounds>()!.all.Add(hollow);
        if (World.Current.Network is not { IsServer: true })
        {
            hub.Add<HollowAir>();
            return;
        }
        var keeper = hub.Add<HollowKeeper>();
        (keeper.ground, keeper.arrival, keeper.wayBack, keeper.exit) = (hollow, arrival, Gullet.WayBack, bowl.middle with { Y = 48 });
    }

    /// <summary>Many wait for each of his weak moments, so that he bears more in all and less at a time than at home.</summary>
    public static void Toughen(GameObject giant)
    {
        if (giant.Get<MissileLauncherBoss>() is { } machine)
            (machine.healthDefault, machine.armorHealthDefault, machine.damageShareOfWindow) = (52, 6, 0.112f);
        if (giant.Get<SnakeBoss>() is { } snake)
        {
            (snake.healthDefault, snake.longestFollow, snake.ramRange) = (220, 4, 180);
            snake.objectTrail!.alternateSegmentCount = 7;
            snake.spawnDuringOrbit = [GunPlatformTemplate.Template, GunPlatformTemplate.Template,
                ZoidTemplate.Leader, .. Enumerable.Repeat(ZoidTemplate.Follower, 4), .. Enumerable.Repeat(GruntTemplates.GuardedGrunt, 3)];
        }
        if (giant.Get<MawBossTentacle>() is { } arm)
        {
            var glands = new List<Weakpoint>();
            arm.Object.GetAllInChildren(glands, includeInactive: true);
            glands.ForEach(static gland => gland.healthMax = 3);
        }
        if (giant.Get<MawBoss>() is { } maw)
        {
            maw.deathEffectPrefab = MawDownfall.Template;
            giant.Add<HarmLimit>().inTenSeconds = 6;
        }
        if (giant.Get<MawBrain>() is { } brain)
        {
            (brain.healthMax, brain.cycles) = (40, 4);
            // Under the fire of many it would do nothing but blaze.
            brain.flashDamage = false;
            var hits = giant.Get<MawBrainHitFX>()!;
            (hits.intensityOfHit, hits.wobbleOfHit) = (0.12f, 2);
        }
        if (giant.Get<DiscoBoss>() is { } dancer)
        {
            dancer.healthMax = 66;
            giant.Add<HarmLimit>().inTenSeconds = 4;
        }
        if (giant.Get<FactoryBoss>() is not null)
            giant.Add<HarmLimit>().inTenSeconds = 12;
        if (giant.Get<LaserBoss>() is { } eye)
        {
            (eye.healthMax, eye.minimumWeakenedCycles) = (95, 5);
            // Else a company closes it each time before it has burnt.
            giant.Add<HarmLimit>().inTenSeconds = 8;
        }
        if (giant.Template is { } kind && Chases.TryGetValue(kind, out var chase))
        {
            var flight = giant.Get<MovementController>()!.movementSettings;
            var missile = giant.Get<Missile>()!;
            (flight.moveSpeed, flight.rotationSpeed, missile.lifespan) = chase;
            missile.findsOwnPrey = true;
        }
    }

    private static SpawnWaveData.SpawnDefinition Help(Template kind, int count, float delay = 0) =>
        Visitors(kind, count, SpawnWaveData.Position.Right, delay);

    // Whoever arrives in the hub looks into his face.
    private static SpawnWaveData.SpawnDefinition Enter(Template giant, Vector3 fromMiddle) => new()
    {
        entityPrefab = giant,
        position = SpawnWaveData.Position.Center,
        positionOffset = fromMiddle,
        rotationOffset = new Vector3(0, 180, 0),
        globalRotation = true,
    };
}
