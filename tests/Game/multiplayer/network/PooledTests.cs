namespace Vorax.Tests;

public sealed class PooledTests
{
    private static readonly Template Spark = new("Spark", static spark => spark.Add<Life>());
    private static readonly Template Carrier = new("Carrier", static carrier => carrier.Add<Carries>());

    [Fact]
    public void What_a_pool_lends_spawns_by_itself_and_keeps_nothing_of_its_last_life()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        using (server.World.Enter())
            SimplePool.Preload(Spark, 5);
        worlds.Run(0.5);
        Assert.Empty(server.Objects);
        var first = Lend(server, Vector3.UnitX);
        first.Get<Heat>()!.Degrees.Set(9);
        worlds.Run(0.5);
        var seen = Assert.Single(client.Objects);
        Assert.Equal((Vector3.UnitX, 9), (seen.Position, seen.Get<Heat>()!.Degrees));
        for (int i = 0; i < 10; i++)
        {
            using (server.World.Enter())
                SimplePool.Despawn(first);
            first = Lend(server, Vector3.UnitY * i);
            worlds.Run(0.5);
        }
        Assert.Equal((Vector3.UnitY * 9, 0), (client.Objects[0].Position, client.Objects[0].Get<Heat>()!.Degrees));
        client.StopClient();
        using (server.World.Enter())
            SimplePool.Despawn(first);
        worlds.Run(0.5);
        Assert.Empty(server.Objects);
        Assert.Equal(0, client.World.FindAny<Life>() is null ? 0 : 1);
    }

    [Fact]
    public void What_a_carrier_takes_from_a_pool_comes_with_it_and_outlives_it_elsewhere()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        for (int i = 0; i < 3; i++)
        {
            var carrier = Lend(server, default, Carrier);
            worlds.Run(0.5);
            Assert.Equal([null, client.Objects[0]], client.Objects.Select(static identity => identity.Host));
            var spark = carrier.Children[0];
            spark.Get<Heat>()!.Degrees.Set(3);
            using (server.World.Enter())
            {
                spark.SetParent(null);
                SimplePool.Despawn(carrier);
            }
            worlds.Run(0.5);
            Assert.Equal(3, Assert.Single(client.Objects).Get<Heat>()!.Degrees);
            using (server.World.Enter())
                SimplePool.Despawn(spark);
            worlds.Run(0.5);
            Assert.Empty(client.Objects);
        }
    }

    [Fact]
    public void Without_a_network_nothing_is_added()
    {
        using var world = new World();
        using var turn = world.Enter();
        Assert.Single(Spark.Create().Components);
    }

    private static GameObject Lend(Hub server, Vector3 place, Template? template = null)
    {
        using var turn = server.World.Enter();
        return SimplePool.Spawn(template ?? Spark, place, Quaternion.Identity);
    }

    private sealed class Hub : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(Spark, static spark =>
            {
                spark.Add<NetworkIdentity>();
                spark.Add<Heat>();
                spark.Add<NetworkPose>();
            });
            Templates.Add(Carrier, static carrier => carrier.Add<NetworkIdentity>());
        }
    }

    private sealed class Life : Component;

    private sealed class Carries : Component, IPoolable
    {
        public void Initialize() => SimplePool.Spawn(Spark, Object);

        public void Cleanup() { }

        public void Unload() { }
    }

    private sealed class Heat : NetworkComponent
    {
        public readonly Synced<int> Degrees;

        public Heat() => Degrees = Sync<int>();
    }
}
