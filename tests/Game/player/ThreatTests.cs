using Vorax.Tests.Network;
using Vorax.Tests.Online;

namespace Vorax.Tests.Swing;

public sealed class ThreatTests
{
    private static readonly Template Pilot = new("Pilot", static pilot =>
    {
        pilot.Add<NetworkIdentity>();
        pilot.Add<NetworkPose>().IsFromOwner = true;
        pilot.Add<Somebody>();
    });

    [Theory]
    [InlineData(150, true)]
    [InlineData(float.PositiveInfinity, false)]
    public void Who_flies_through_a_threat_is_struck_and_who_is_put_behind_it_is_not(float speed, bool isStruck)
    {
        using var worlds = new NetworkWorlds(delay: 0.045f, jitter: 0.01f, loss: 0.02f);
        var server = worlds.AddServer<Hub>();
        var client = worlds.AddClient<Hub>();
        worlds.Run(1);
        using (server.World.Enter())
            server.Spawn(Pilot.Create(), server.Connections[0]);
        worlds.Run(1);
        var players = new[] { server.Objects[0].Get<Somebody>()! };
        var curtain = new Curtain { until = double.PositiveInfinity };
        var threats = new Threats();
        threats.Add(curtain);
        for (int i = 0; i < 160; i++)
        {
            if (i > 40)
                client.Objects[0].Position = new Vector3(Math.Min(60, speed * (i - 40) / 80), 0, 0);
            worlds.Run(1 / 80.0);
            threats.Judge(players, server.Time, static _ => 0);
        }
        Assert.Equal(60, players[0].Position.X, 0.1f);
        Assert.Equal(isStruck, curtain.Struck > 0);
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(Pilot);
        }
    }

    /// <summary>Strikes whoever passes between 25 and 35 m.</summary>
    private sealed class Curtain : Threat
    {
        public int Struck { get; private set; }

        public override bool Meets(in Way player) => player.From.X < 35 && player.To.X > 25;

        public override void Strike(PlayerBody whom, double seconds) => Struck++;
    }
}
