using System.Numerics;
using Vorax.Engine;
using Vorax.Multiplayer;
using Vorax.Tests.Network;
using Xunit;

namespace Vorax.Tests.Online;

public sealed class OnlineRegistryTests : IDisposable
{
    private static readonly Template GruntTemplate = new("Grunt", static grunt =>
    {
        grunt.Add<NetworkIdentity>();
        grunt.Add<LocalEntityData>();
        grunt.Add<Grunt>().entitySettings = new EntitySettingsData { healthMax = 80 };
    });

    private readonly NetworkWorlds worlds = new();
    private readonly Hub server;

    public OnlineRegistryTests() => server = worlds.AddServer<Hub>();

    public void Dispose() => worlds.Dispose();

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

    private Grunt Spawn(Vector3 place = default)
    {
        using var turn = server.World.Enter();
        var made = SimplePool.Spawn(GruntTemplate, place, Quaternion.Identity)!;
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
        public bool WasSentAway { get; private set; }

        public override void Despawn(bool silent) => WasSentAway = true;

        public override void Impact(in Vector3 position, in Vector3 direction, float force) { }
    }
}
