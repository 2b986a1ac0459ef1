using Vorax.Content.Enemies;
using Vorax.Content.Online;

namespace Vorax.Tests;

public sealed class MineTests
{
    private const float SecondsToWake = 4;
    private const float Speed = 100;

    private static readonly Template Pilot = new("Pilot", static pilot =>
    {
        pilot.Add<NetworkIdentity>();
        pilot.Add<NetworkPose>().IsFromOwner = true;
        pilot.Add<Somebody>();
    });

    [Theory]
    [InlineData(12, true)]
    [InlineData(18, false)]
    public void A_mine_goes_off_for_who_truly_flew_by_near_it(float beside, bool goesOff)
    {
        using var worlds = new NetworkWorlds(delay: 0.08f, jitter: 0.01f, loss: 0.02f);
        var server = worlds.AddServer<Session>();
        var client = worlds.AddClient<Session>();
        worlds.Run(1);
        var threats = new Threats();
        using (server.World.Enter())
        {
            EntityManager.Instance!.threats = threats;
            SimplePool.Spawn(MineTemplate.Template);
            server.Spawn(Pilot.Create(), server.Connections[0]);
        }
        Fly(-SecondsToWake, -1);
        var mine = server.Objects.Select(static thing => thing.Get<ProximityGrenade>()).Single(static found => found is not null)!;
        Assert.False(mine.killed);
        Fly(-1, 1);
        Assert.Equal(goesOff, mine.killed);

        // At 0 he is nearest to it.
        void Fly(double from, double until)
        {
            for (double time = from; time < until; time += 1 / 80.0)
            {
                if (client.Objects.FirstOrDefault(static thing => thing.IsOwned) is { } own)
                    own.Position = new Vector3(beside, 0, Speed * (float)Math.Max(time, -1));
                worlds.Run(1 / 80.0);
                using var turn = server.World.Enter();
                threats.Judge(server.Objects.Select(static thing => thing.Get<Somebody>()!).Where(static body => body is not null).ToList(), server.Time, static _ => 0.1);
            }
        }
    }

    private sealed class Session : PooledSession
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Cast.Declare(Templates);
            Templates.Add(Pilot);
            World.Create("Registry").Add<EntityManager>();
        }
    }
}
