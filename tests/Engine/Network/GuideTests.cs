namespace Vorax.Tests.Network;

/// <summary>The example of docs/network.md.</summary>
public sealed class GuideTests
{
    private static readonly Template LampTemplate = new("Lamp", static lamp =>
    {
        lamp.Add<NetworkIdentity>();
        lamp.Add<Lamp>();
    });

    [Fact]
    public void Somebody_dims_a_lamp_and_all_see_it()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Session>();
        var clients = new[] { worlds.AddClient<Session>(), worlds.AddClient<Session>() };
        worlds.Run(0.5);
        using (server.World.Enter())
            server.Spawn(LampTemplate.Create());
        worlds.Run(0.5);
        clients[0].Objects[0].Get<Lamp>()!.Dim(0.25f);
        worlds.Run(0.5);
        Assert.All(clients, static client => Assert.Equal((0.25f, 1), (client.Objects[0].Get<Lamp>()!.Shown, client.Objects[0].Get<Lamp>()!.Clicks)));
    }

    private sealed class Session : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(LampTemplate);
        }
    }

    private sealed class Lamp : NetworkComponent
    {
        private static readonly Call<Lamp, float> CmdDim = new("CmdDim", From.Anybody, static (lamp, share) => lamp.OnDim(share));
        private static readonly Call<Lamp> RpcClick = new("RpcClick", To.All, static lamp => lamp.Clicks++);

        private readonly Synced<float> brightness;

        public Lamp() => brightness = Sync<float>((_, now) => Shown = now, start: 1);

        public float Shown { get; private set; }

        public int Clicks { get; private set; }

        public void Dim(float share) => CmdDim.Send(this, share);

        // On the server. Whatever a client sends may be nonsense.
        private void OnDim(float share)
        {
            brightness.Set(Math.Clamp(share, 0, 1));
            RpcClick.Send(this);
        }
    }
}
