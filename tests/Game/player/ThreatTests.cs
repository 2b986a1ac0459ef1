namespace Vorax.Tests;

public sealed class ThreatTests
{
    private static readonly Template Pilot = new("Pilot", static pilot =>
    {
        pilot.Add<NetworkIdentity>();
        pilot.Add<NetworkPose>().IsFromOwner = true;
        pilot.Add<Somebody>();
    });

    private static readonly Template Host = new("Host", static host => host.Add<NetworkIdentity>());

    [Theory]
    [InlineData(150, true)]
    [InlineData(float.PositiveInfinity, false)]
    public void Who_flies_through_a_threat_is_struck_and_who_is_put_behind_it_is_not(float speed, bool isStruck)
    {
        var (place, struck) = Fly(i => new Vector3(i > 40 ? Math.Min(60, speed * (i - 40) / 80) : 0, 0, 0));
        Assert.Equal(60, place.X, 0.1f);
        Assert.Equal(isStruck, struck > 0);
    }

    [Fact]
    public void Who_jumps_to_and_fro_is_struck_wherever_he_is()
    {
        int usual = Fly(static _ => new Vector3(30, 0, 0)).Struck;
        Assert.InRange(Fly(static i => new Vector3(30, i / 4 % 2 * 50, 0)).Struck, usual, int.MaxValue);
    }

    /// <returns>Where he is in the end, and how often a curtain on his way has struck him.</returns>
    private static (Vector3 Place, int Struck) Fly(Func<int, Vector3> way)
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
            client.Objects[0].Position = way(i);
            worlds.Run(1 / 80.0);
            threats.Judge(players, server.Time, static _ => 0);
        }
        return (players[0].Position, curtain.Struck);
    }

    [Theory]
    [InlineData(0.01)]
    [InlineData(0.05)]
    [InlineData(0.3)]
    public void A_beam_burns_at_its_own_pace_however_late_ways_arrive(double piece)
    {
        using var world = new World();
        using var turn = world.Enter();
        int blows = 0;
        var beam = new Beam(0.3f, _ => blows++);
        var burning = new Somebody();
        double judged = 10;
        for (double now = 10; now < 12.8; now += 0.0125)
        {
            // It sweeps over him, and stays from the first second on.
            beam.Burn(now, Vector3.Zero, new Vector3((float)Math.Max(0, 11 - now) * 100, 0, 100), 1);
            for (; judged + piece < Math.Min(now, 12.401); judged += piece)
            {
                var way = new Way(judged, judged + piece, new(0, 1, 50), new(0, 1, 50));
                if (beam.Meets(way))
                    beam.Strike(burning, way);
            }
        }
        Assert.Equal(5, blows);
    }

    [Fact]
    public void A_blast_strikes_once_who_was_there_at_its_moment()
    {
        using var world = new World();
        using var turn = world.Enter();
        int struck = 0;
        var burst = new Burst(10, Vector3.Zero, range: 10, _ => struck++);
        var passing = new Way(9.9, 10, new(30, 0, 0), new(9, 0, 0));
        var after = new Way(10, 10.1, new(9, 0, 0), new(-12, 0, 0));
        foreach (var who in (Somebody[])[new(), new()])
        {
            foreach (var way in (Way[])[passing, after])
            {
                if (burst.Meets(way))
                    burst.Strike(who, way);
            }
        }
        Assert.Equal(2, struck);
        Assert.False(burst.Meets(passing.Earlier(-0.05)));
    }

    [Fact]
    public void Who_comes_anew_touches_nobody_for_who_he_was()
    {
        using var world = new World();
        using var turn = world.Enter();
        var host = SimplePool.Spawn(Host);
        var touch = new Touch(host.Get<NetworkIdentity>()!, Vector3.Zero, radius: 5, static _ => { }) { from = 10, until = 11 };
        var passing = new Way(10, 10.1, new(0, 1, 0), new(0, 1, 0));
        Assert.True(touch.Meets(passing));
        SimplePool.Despawn(host);
        Assert.Same(host, SimplePool.Spawn(Host));
        Assert.False(touch.Meets(passing));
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

        public override void Strike(PlayerBody whom, in Way way) => Struck++;
    }
}
