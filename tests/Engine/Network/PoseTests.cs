using System.Numerics;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests.Network;

public sealed class PoseTests
{
    private const float Radius = 40;
    private const float Speed = 60;

    private static readonly Template FlyerTemplate = new("Flyer", static flyer =>
    {
        flyer.Add<NetworkIdentity>();
        flyer.Add<NetworkPose>().IsFromOwner = true;
        flyer.Add<Circling>();
    });

    [Fact]
    public void Others_see_a_flyer_on_the_way_that_he_has_flown()
    {
        using var worlds = new NetworkWorlds(delay: 0.045f, jitter: 0.01f, loss: 0.02f);
        var server = worlds.AddServer<Hub>();
        var pilot = worlds.AddClient<Hub>();
        worlds.Run(1);
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(2);
        using (server.World.Enter())
            server.Spawn(FlyerTemplate.Create(), server.Connections[0]);
        worlds.Run(1);
        var errors = new List<double>();
        var clockErrors = new List<double>();
        var seen = watcher.Objects[0].Get<NetworkPose>()!;
        for (int i = 0; i < 4000; i++)
        {
            worlds.Run(1 / 80.0);
            errors.Add(Vector3.Distance(seen.Position, Circling.PlaceAt(seen.ShownTime)));
            clockErrors.Add(Math.Abs(watcher.Time - server.Time));
        }
        errors.Sort();
        clockErrors.Sort();
        Assert.True(errors[errors.Count * 99 / 100] < 0.3, $"99 % within {errors[errors.Count * 99 / 100]:0.000} m, worst {errors[^1]:0.000}");
        Assert.True(clockErrors[^1] < 0.005, $"clock off by {clockErrors[^1] * 1000:0.0} ms, median {clockErrors[clockErrors.Count / 2] * 1000:0.0}");
    }

    [Fact]
    public void A_flyer_that_is_nowhere_leaves_alone()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        var pilot = worlds.AddClient<Hub>();
        worlds.Run(1);
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(1);
        using (server.World.Enter())
            server.Spawn(FlyerTemplate.Create(), server.Connections[0]);
        worlds.Run(1);
        pilot.Objects[0].Get<Circling>()!.IsLost = true;
        worlds.Run(1);
        Assert.False(pilot.IsConnected);
        Assert.True(watcher.IsConnected);
        Assert.Empty(server.Objects);
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnStartServer() => Templates.Add(FlyerTemplate);

        protected override void OnStartClient() => Templates.Add(FlyerTemplate);
    }

    private sealed class Circling : Component
    {
        public bool IsLost;

        public static Vector3 PlaceAt(double time)
        {
            var (sin, cos) = Math.SinCos(time * Speed / Radius);
            return new Vector3((float)cos, (float)sin, 0) * Radius;
        }

        protected override void OnFrame()
        {
            if (Get<NetworkPose>()!.IsMover)
                Position = IsLost ? new Vector3(float.NaN) : PlaceAt(World.Network!.Time);
        }
    }
}
