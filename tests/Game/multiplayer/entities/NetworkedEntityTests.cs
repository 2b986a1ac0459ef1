using System.Numerics;
using Vorax.Engine;
using Vorax.Multiplayer;
using Vorax.Tests.Network;
using Xunit;

namespace Vorax.Tests.Online;

public sealed class NetworkedEntityTests : IDisposable
{
    private static readonly Template GruntTemplate = new("Grunt", static grunt =>
    {
        grunt.Add<NetworkIdentity>();
        grunt.Add<NetworkedEntityData>();
        grunt.Add<Grunt>().entitySettings = new EntitySettingsData { healthMax = 80 };
    });

    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;

    public NetworkedEntityTests() => server = worlds.AddServer<Hub>();

    public void Dispose() => worlds.Dispose();

    [Fact]
    public void A_client_shows_what_the_server_did_and_changes_nothing()
    {
        var grunt = Spawn();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var seen = Seen(client);
        var heard = new List<string>();
        seen.OnDamaged += (by, _, type, damage) => heard.Add($"{type} {damage} by {by?.ToString() ?? "nobody"}");
        seen.onHealthNormalizedChanged.Add(share => heard.Add($"{share:0.000}"));
        seen.Damage(null, DamageTypes.Laser, 5);
        Assert.Equal(80, seen.data!.health);
        heard.Clear();
        grunt.Damage(null, DamageTypes.Laser, 60);
        worlds.Run(0.5);
        Assert.Equal(["0.250", "Other 60 by nobody"], heard);
        grunt.Kill(null, DamageTypes.System);
        worlds.Run(0.5);
        Assert.Equal(IEntityData.LifeCycleState.Inactive, seen.data.lifeCycleState);
    }

    [Fact]
    public void Who_comes_late_finds_entities_activated()
    {
        Spawn().Damage(null, DamageTypes.Laser, 30);
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        var seen = Seen(client);
        Assert.Equal((50f, 80f, true), (seen.data!.health, seen.data.healthMax, seen.isAlive));
        Assert.Equal([seen], RegistryOf(client).enemies);
        Assert.True(seen.Shares.TrueForAll(float.IsFinite));
        Assert.Equal(50 / 80f, seen.Shares[^1]);
    }

    [Fact]
    public void A_change_of_one_value_takes_its_mask_and_itself()
    {
        var data = Spawn().Get<NetworkedEntityData>()!;
        var writer = new NetworkWriter();
        data.lifeCycleState = IEntityData.LifeCycleState.Deactivating;
        data.lifeCycleState = IEntityData.LifeCycleState.Deactivating;
        data.SerializeSyncedValues(writer, full: false);
        Assert.Equal("0000000000000000" + "0800000000000000" + "00000000", Convert.ToHexString(writer.Written));
        writer.Clear();
        data.SerializeSyncedValues(writer, full: true);
        Assert.Equal("0000A042" + "0000A042" + "00" + "00000000", Convert.ToHexString(writer.Written));
    }

    [Fact]
    public void An_object_from_a_pool_comes_back_as_another()
    {
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        uint last = 0;
        for (int life = 0; life < 3; life++)
        {
            using (server.World.Enter())
                server.Spawn(SimplePool.Spawn(GruntTemplate)!);
            worlds.Run(0.3);
            var seen = Seen(client);
            Assert.True(seen is { isAlive: true, data.health: 80 });
            Assert.True(client.Objects[0].NetId > last);
            last = client.Objects[0].NetId;
            using (server.World.Enter())
            {
                server.Objects[0].Get<Grunt>()!.Damage(null, DamageTypes.Laser, 10);
                SimplePool.Despawn(server.Objects[0].Object);
            }
            worlds.Run(0.3);
            Assert.Empty(client.Objects);
            Assert.Empty(RegistryOf(client).enemies);
        }
        Assert.Single(client.World.Roots, static root => root.Get<Grunt>() is not null);
        Assert.Equal((0, 0), (server.World.Faults, client.World.Faults));
    }

    [Fact]
    public void The_budget_sends_the_oldest_away_on_the_server_alone()
    {
        foreach (var hub in (Hub[])[server, worlds.AddClient<Hub>()])
        {
            using var turn = hub.World.Enter();
            var registry = RegistryOf(hub);
            registry.cappedEnemies.Add(new CappedEnemy { enemy = GruntTemplate, cost = 40 });
            registry.capEnemies = EnemyCapStyle.DespawnOldest;
        }
        worlds.Run(0.5);
        var first = Spawn();
        worlds.Run(0.1);
        Spawn();
        worlds.Run(0.1);
        Spawn();
        var registryOfServer = RegistryOf(server);
        Assert.True(first.WasSentAway);
        Assert.Equal((2, 80), (registryOfServer.cappedEnemies[0].count, registryOfServer.currentEnemyPerformanceCost));
        first.Object.Destroy();
        worlds.Run(0.5);
        Assert.Equal((2, 80), (registryOfServer.cappedEnemies[0].count, registryOfServer.currentEnemyPerformanceCost));
        registryOfServer.capEnemies = EnemyCapStyle.HaltSpawnWave;
        Assert.Equal((2, 80), (registryOfServer.cappedEnemies[0].count, registryOfServer.currentEnemyPerformanceCost));
        Assert.False(registryOfServer.PerformanceCostAvailable(40));
    }

    [Fact]
    public void The_weak_and_near_are_hunted_first_and_nobody_behind_a_wall()
    {
        using var turn = server.World.Enter();
        var strongAndNear = Spawn(new Vector3(0, 0, 80));
        var weakAndFar = Spawn(new Vector3(0, 0, -110));
        weakAndFar.Damage(null, DamageTypes.Laser, 50);
        var hidden = Spawn(new Vector3(50, 0, 0));
        Spawn(new Vector3(0, 200, 0));
        Spawn(new Vector3(0, 10, 0));
        var wall = server.World.Create("Wall");
        wall.Layer = Layers.Environment;
        wall.Position = new Vector3(25, 0, 0);
        wall.Add<BoxCollider>().Size = new Vector3(1, 20, 20);
        server.World.Frame(1 / 80f);
        var filter = new EntityMultiplayerUtility.TargetFilter(maxDistance: 200, teamMask: 0, minDistance: 10, distanceWeight: 1, healthWeight: 1);
        var targets = EntityMultiplayerUtility.QueryValidTargets([.. server.Objects], server.World.Create("Hunter"), filter);
        Assert.Equal([weakAndFar.Get<NetworkIdentity>()!, strongAndNear.Get<NetworkIdentity>()!], targets.Select(static target => target.identity));
        Assert.Equal(140, targets[0].priorityValue);
        Assert.True(hidden.isAlive);
    }

    private static EntityManager RegistryOf(Hub hub) => hub.World.FindAny<EntityManager>()!;

    private static Grunt Seen(Hub client) => client.Objects[0].Get<Grunt>()!;

    private Grunt Spawn(Vector3 place = default)
    {
        using var turn = server.World.Enter();
        var made = GruntTemplate.Create(place);
        server.Spawn(made);
        return made.Get<Grunt>()!;
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(GruntTemplate);
            World.Create("Registry").Add<EntityManager>();
        }

        protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
            SimplePool.Spawn(template, position, rotation)!;

        protected override void RemoveObject(GameObject spawned) => SimplePool.Despawn(spawned);
    }

    private sealed class Grunt : Enemy
    {
        public readonly List<float> Shares = [];

        public Grunt() => onHealthNormalizedChanged.Add(Shares.Add);

        public bool WasSentAway { get; private set; }

        public override void Despawn(bool silent) => WasSentAway = true;

        public override void Impact(in Vector3 position, in Vector3 direction, float force) { }
    }
}
