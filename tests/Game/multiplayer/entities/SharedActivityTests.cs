namespace Vorax.Tests;

public sealed class SharedActivityTests : IDisposable
{
    private static readonly Template ZoidTemplate = Build<SquadGrunt>("Zoid", static zoid =>
    {
        zoid.destroyOnDeath = false;
        zoid.leadershipOnSpawnChance = 0;
    });

    private static readonly Template MechanicTemplate = Build<Mechanic>("Mechanic", static mechanic =>
    {
        mechanic.buffBeamAnchor = mechanic.Object;
    });

    private static readonly Template MissileTemplate = Build<Missile>("Missile", static missile => missile.lifespan = 5);

    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;
    private readonly SquadGrunt zoid;
    private readonly Mechanic mechanic;

    public SharedActivityTests()
    {
        server = worlds.AddServer<Hub>();
        zoid = Spawn<SquadGrunt>(ZoidTemplate);
        mechanic = Spawn<Mechanic>(MechanicTemplate);
    }

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void A_client_sees_barrier_rage_and_leader()
    {
        var client = AddClient();
        using (server.World.Enter())
        {
            zoid.AddShield(3);
            zoid.isLeader = true;
            mechanic.AddBuffedEntity(zoid);
        }
        worlds.Run(0.3);
        var seen = Seen<SquadGrunt>(client);
        Assert.True(seen is { shieldAmount: 3, isLeader: true, isAlive: true });
        Assert.Equal([seen], Seen<Mechanic>(client).buffedEntities.Select(static one => one.entity));
        using (server.World.Enter())
        {
            zoid.Damage(null, DamageTypes.Laser, 2);
            mechanic.ClearBuffedEntities();
        }
        worlds.Run(0.3);
        Assert.True(seen is { shieldAmount: 1 });
        Assert.Empty(Seen<Mechanic>(client).buffedEntities);
    }

    [Fact]
    public void All_see_what_an_enemy_does_and_since_when()
    {
        var early = AddClient();
        using (server.World.Enter())
            zoid.LeaderMove();
        worlds.Run(0.5);
        var late = AddClient();
        Assert.Equal((byte)SquadGruntStates.LeaderMove, zoid.activity.What);
        Assert.All([early, late], client => Assert.Equal(zoid.activity, Seen<SquadGrunt>(client).activity));
    }

    [Fact]
    public void What_an_enemy_begins_is_seen_soon_although_much_gets_lost()
    {
        var seen = Seen<SquadGrunt>(AddClient());
        (worlds.Network.Delay, worlds.Network.Loss) = (0.1f, 0.1f);
        var waits = new List<double>();
        for (int i = 0; i < 200; i++)
        {
            using (server.World.Enter())
                zoid.LeaderMove();
            double start = server.Time;
            while (seen.activity != zoid.activity)
                worlds.Run(0.01);
            waits.Add(server.Time - start);
            worlds.Run(0.05);
        }
        waits.Sort();
        Assert.InRange(waits[^3], 0, 0.25);
    }

    [Fact]
    public void A_missile_shows_whom_it_is_after_and_how_long_it_flies_and_goes_off_on_the_server_alone()
    {
        var missile = Spawn<Missile>(MissileTemplate);
        missile.target = zoid;
        var client = AddClient();
        var seen = Seen<Missile>(client);
        Assert.Equal(Seen<SquadGrunt>(client), seen.activityTarget);
        Assert.Equal(missile.remainingLifespan, seen.remainingLifespan, tolerance: 0.1f);
        Assert.False(((IDisplayedMissile)seen).displayedInHud);
        using (client.World.Enter())
            seen.Detonate(earnPoints: true);
        Assert.False(seen.detonated);
    }

    [Fact]
    public void How_an_enemy_fell_is_known_to_all_and_news_only_to_those_who_were_there()
    {
        var early = AddClient();
        var reports = Reports(early);
        using (server.World.Enter())
            zoid.Kill(mechanic, DamageTypes.Missile);
        worlds.Run(0.3);
        Assert.Equal(["Mechanic by Missile"], reports);
        var late = AddClient();
        Assert.Empty(Reports(late));
        Assert.True(Seen<SquadGrunt>(late).killed);
        using (server.World.Enter())
            zoid.Reset();
        worlds.Run(0.3);
        Assert.All([early, late], static client => Assert.True(Seen<SquadGrunt>(client) is { killed: false, isAlive: true }));
        Assert.Equal((0, 0, 0), (server.World.Faults, early.World.Faults, late.World.Faults));
    }

    [Fact]
    public void Who_is_sent_away_as_he_falls_is_still_seen_to_fall()
    {
        var reports = Reports(AddClient());
        SquadGrunt other;
        using (server.World.Enter())
        {
            other = SimplePool.Spawn(ZoidTemplate)!.Get<SquadGrunt>()!;
            other.OnDeath += static (_, fallen, _) => SimplePool.Despawn(fallen.Object);
            server.Spawn(other.Object);
        }
        worlds.Run(1);
        using (server.World.Enter())
            other.Kill(mechanic, DamageTypes.Missile);
        worlds.Run(0.3);
        Assert.Equal(["Mechanic by Missile"], reports);
    }

    [Fact]
    public void Its_values_take_as_many_bytes_as_they_have()
    {
        var data = zoid.Get<SharedActivity>()!;
        using (server.World.Enter())
            zoid.Kill(mechanic, DamageTypes.Missile);
        worlds.Run(0.1);
        var writer = new NetworkWriter();
        data.SerializeSyncedValues(writer, full: true);
        string bytes = Convert.ToHexString(writer.Written);
        Assert.StartsWith($"{mechanic.Get<NetworkIdentity>()!.NetId:X2}000000" + "04" + "00000000" + "00000000" + "00000000" + "FD" + "00", bytes, StringComparison.Ordinal);
        Assert.Equal((5 + 4 + 4 + 4 + 18) * 2, bytes.Length);
    }

    private static Template Build<T>(string name, Action<T> prepare) where T : GrappleEnemy, new() => new(name, made =>
    {
        made.Add<NetworkIdentity>();
        made.Add<SharedActivity>();
        made.Add<NetworkedEnemyData>();
        prepare(made.Add<T>());
    });

    private static List<string> Reports(Hub client)
    {
        var reports = new List<string>();
        client.World.FindAny<EntityManager>()!.OnKillReported += (by, _, with, _) => reports.Add($"{by?.GetType().Name} by {with}");
        return reports;
    }

    private static T Seen<T>(Hub client) where T : class => client.Objects.Select(static one => one.Get<T>()).First(static one => one is not null)!;

    private Hub AddClient()
    {
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        return client;
    }

    private T Spawn<T>(Template template) where T : class
    {
        using var turn = server.World.Enter();
        var made = SimplePool.Spawn(template)!;
        server.Spawn(made);
        return made.Get<T>()!;
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(ZoidTemplate);
            Templates.Add(MechanicTemplate);
            Templates.Add(MissileTemplate);
            World.Create("Registry").Add<EntityManager>();
        }

        protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
            SimplePool.Spawn(template, position, rotation)!;

        protected override void RemoveObject(GameObject spawned) => SimplePool.Despawn(spawned);
    }
}
