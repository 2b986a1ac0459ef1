namespace Vorax.Tests;

public sealed class OnlineRegistryTests
{
    private static readonly Template Enemy = new("Enemy", static enemy => enemy.Add<GrappleEnemy>());

    [Fact]
    public void Only_the_server_sends_the_oldest_away()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        var client = worlds.AddClient<Hub>();
        worlds.Run(0.5);
        for (int i = 0; i < 4; i++)
        {
            using (server.World.Enter())
                SimplePool.Spawn(Enemy);
            worlds.Run(0.3);
        }
        Assert.Equal((2, 2), (Registry(server).enemies.Count, Registry(client).enemies.Count));
        Assert.Equal((80, 0), (Registry(server).currentEnemyPerformanceCost, Registry(client).currentEnemyPerformanceCost));
    }

    private static EntityManager Registry(Hub hub) => hub.World.FindAny<EntityManager>()!;

    private sealed class Hub : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(Enemy, static enemy =>
            {
                enemy.Add<NetworkIdentity>();
                enemy.Add<NetworkedEnemyData>();
            });
            var registry = World.Create("Registry").Add<EntityManager>();
            registry.cappedEnemies.Add(new CappedEnemy { enemy = Enemy, cost = 40 });
            registry.capEnemies = EnemyCapStyle.DespawnOldest;
        }
    }
}
