using Vorax.Content.Enemies;
using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class ShardRushTests
{
    private const int Many = 60;

    private static readonly Template Rush = new("Rush", static made =>
    {
        made.Add<NetworkIdentity>();
        made.Add<ShardRushGameEvent>();
    });

    private static readonly Template Beacon = new("Beacon", static made =>
    {
        made.Add<NetworkIdentity>();
        made.Add<SpawnHub>().ground = new HubGround();
    });

    [Fact]
    public void Enemies_that_fall_at_its_beacon_leave_health_there_and_missiles_that_go_off_do_not()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Session>();
        worlds.Run(0.1);
        using var turn = server.World.Enter();
        var hub = Add(Beacon).Get<SpawnHub>()!;
        hub.SetHolder(Add(Rush).Get<ShardRushGameEvent>());
        worlds.Run(0.1);
        Assert.Equal(0, CountHealthAfter(WarheadMissile.Template));
        Assert.InRange(CountHealthAfter(MatchWorld.Enemy), 1, Many / 2);

        GameObject Add(Template template)
        {
            var made = template.Create();
            server.Spawn(made);
            return made;
        }

        int CountHealthAfter(Template kind)
        {
            for (int i = 0; i < Many; i++)
                hub.ground.Spawn(kind, Vector3.Zero, Quaternion.Identity)!.Get<GrappleEnemy>()!.Kill(null, DamageTypes.Other);
            worlds.Run(0.1);
            return server.Objects.Count(static thing => thing.Get<NetworkedShard>() is { collectAddHealth: > 0 });
        }
    }

    private sealed class Session : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            Templates.Add(Rush);
            Templates.Add(Beacon);
            var root = World.Create("Registry");
            root.Add<EntityManager>();
            var events = root.Add<GameEventManager>();
            (events.networkedShardPrefab, events.networkedHealthShardPrefab) = (EventShards.Score, EventShards.Health);
        }
    }
}
