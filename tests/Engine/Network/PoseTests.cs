/*
 * Measures how truly the movement of an object is seen by other peers over a line with delay,
 * jitter and loss. Circling and Bouncing compute their place from the time alone, so a test can
 * compare a shown pose with the exact place at any moment. Only the mover writes the position; on
 * other peers it comes from NetworkPose. The tests step frame by frame, gather errors or lateness
 * and hold them against limits, and some ask NetworkIdentity for places in the past.
 */
namespace Vorax.Tests;

public sealed class PoseTests
{
    private const float Radius = 40;
    private const float Speed = 60;

    private static readonly Template FlyerTemplate = new("Flyer", static flyer =>
    {
        flyer.Add<NetworkIdentity>();
        // The owner moves the flyer; one that is spawned without an owner is moved by the server.
        flyer.Add<NetworkPose>().IsFromOwner = true;
        flyer.Add<Circling>();
        flyer.Add<Moons>();
    });

    private static readonly Template BouncerTemplate = new("Bouncer", static bouncer =>
    {
        bouncer.Add<NetworkIdentity>();
        bouncer.Add<NetworkPose>();
        bouncer.Add<Bouncing>();
    });

    [Fact]
    public void Others_see_a_flyer_on_the_way_that_he_has_flown()
    {
        using var worlds = new NetworkWorlds(delay: 0.045f, jitter: 0.01f, loss: 0.02f);
        var server = worlds.AddServer<Hub>();
        var pilot = worlds.AddClient<Hub>();
        // The pilot joins alone first, so that it is Connections[0], to which the flyer is given
        // below.
        worlds.Run(1);
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(2);
        using (server.World.Enter())
            server.Spawn(FlyerTemplate.Create(), server.Connections[0]);
        worlds.Run(1);
        var errors = new List<double>();
        var clockErrors = new List<double>();
        var seen = watcher.Objects[0].Get<NetworkPose>()!;
        double late = watcher.Time - seen.ShownTime;
        double leap = 0;
        for (int i = 0; i < 4000; i++)
        {
            worlds.Run(1 / 80.0);
            // Compared with the place at the time shown, not at the present, so the delay of the
            // view does not count as an error.
            errors.Add(Vector3.Distance(seen.Position, Circling.PlaceAt(seen.ShownTime)));
            clockErrors.Add(Math.Abs(watcher.Time - server.Time));
            // The change of lateness from one frame to the next: a view that halts for a late pose
            // and then jumps shows up here.
            leap = Math.Max(leap, Math.Abs(watcher.Time - seen.ShownTime - late));
            late = watcher.Time - seen.ShownTime;
        }
        Assert.True(leap < 0.0015, $"a late pose holds him up by {leap * 1000:0.0} ms in one frame");
        errors.Sort();
        clockErrors.Sort();
        // Of 4000 sorted errors this takes number 3960, so about 40 may be larger, as around lost
        // packets.
        Assert.True(errors[errors.Count * 99 / 100] < 0.3, $"99 % within {errors[errors.Count * 99 / 100]:0.000} m, worst {errors[^1]:0.000}");
        Assert.True(clockErrors[^1] < 0.005, $"clock off by {clockErrors[^1] * 1000:0.0} ms, median {clockErrors[clockErrors.Count / 2] * 1000:0.0}");
    }

    [Fact]
    public void Whoever_turns_back_at_once_is_seen_to_do_so()
    {
        using var worlds = new NetworkWorlds(delay: 0.045f, jitter: 0.01f);
        var server = worlds.AddServer<Hub>();
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(1);
        using (server.World.Enter())
            server.Spawn(BouncerTemplate.Create());
        worlds.Run(1);
        var seen = watcher.Objects[0].Get<NetworkPose>()!;
        var errors = new List<double>();
        for (int i = 0; i < 1000; i++)
        {
            worlds.Run(1 / 80.0);
            errors.Add(Math.Abs(seen.Position.X - Bouncing.PlaceAt(seen.ShownTime)));
        }
        errors.Sort();
        Assert.InRange(errors[errors.Count * 99 / 100], 0, 0.5);
    }

    [Fact]
    public void Whoever_sets_out_is_seen_to_fly_from_there_without_a_leap()
    {
        using var worlds = new NetworkWorlds(delay: 0.025f, jitter: 0.004f);
        var server = worlds.AddServer<Hub>();
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(1);
        // At each moment between two snapshots.
        for (int i = 0; i < 16; i++)
        {
            // Each round waits one frame more than the last, 40 and then 41 and so on, which
            // shifts the spawn against the rhythm of sending.
            worlds.Run(0.5 + i / 80.0);
            // Spawned where its path has it at this moment, so that a leap can only come from the
            // way it is shown.
            using (server.World.Enter())
                server.Spawn(BouncerTemplate.Create(new Vector3(Bouncing.PlaceAt(server.Time), 0, 0)));
            // Bouncers stay from round to round, so the new one has the index i once it has
            // arrived.
            while (watcher.Objects.Count == i)
                worlds.Run(1 / 80.0);
            var seen = watcher.Objects[i];
            for (int frame = 0; frame < 30; frame++)
            {
                float last = seen.Position.X;
                worlds.Run(1 / 80.0);
                // A bouncer moves 60 / 80 = 0.75 in a frame; half as much again is allowed, which
                // is 1.125.
                Assert.InRange(Math.Abs(seen.Position.X - last), 0, 1.5f * Speed / 80);
            }
        }
    }

    [Fact]
    public void Nobody_is_seen_late_for_long_once_a_slow_line_is_fast_again()
    {
        using var worlds = new NetworkWorlds(delay: 0.33f, jitter: 0.005f);
        var server = worlds.AddServer<Hub>();
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(2);
        using (server.World.Enter())
            server.Spawn(BouncerTemplate.Create());
        worlds.Run(2);
        var seen = watcher.Objects[0].Get<NetworkPose>()!;
        worlds.Network.Delay = 0.03f;
        worlds.Run(1.5);
        // The limit of 0.2 lies below the former delay of 0.33, so the view must have caught up
        // after the line became fast.
        Assert.InRange(watcher.Time - seen.ShownTime, 0.08, 0.2);
    }

    [Fact]
    public void All_peers_know_where_everything_truly_was()
    {
        using var worlds = new NetworkWorlds(delay: 0.045f, jitter: 0.01f, loss: 0.02f);
        var server = worlds.AddServer<Hub>();
        var pilot = worlds.AddClient<Hub>();
        worlds.Run(1);
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(1);
        using (server.World.Enter())
        {
            server.Spawn(FlyerTemplate.Create(), server.Connections[0]);
            server.Spawn(FlyerTemplate.Create());
        }
        worlds.Run(3);
        // The step of 0.013 is not a multiple of the frame of 0.0125, so most of the times asked
        // for fall between two frames.
        for (double age = 0; age < 1.05; age += 0.013)
        {
            double time = server.Time - age;
            foreach (uint number in new[] { server.Objects[0].NetId, server.Objects[1].NetId })
            {
                foreach (var peer in new[] { server, pilot, watcher })
                {
                    var flyer = peer.Find(number)!;
                    // This peer does not know the flyer's place at that time yet.
                    if (time > flyer.PlacesUntil)
                        continue;
                    Assert.InRange(Vector3.Distance(flyer.PlaceAt(time)!.Value.Position, Circling.PlaceAt(time)), 0, 0.25f);
                    // Number 1 goes to Moons, which doubles the place, so the allowed error is
                    // doubled as well.
                    Assert.InRange(Vector3.Distance(flyer.PlaceAt(time, 1)!.Value.Position, Circling.PlaceAt(time) * 2), 0, 0.5f);
                }
            }
        }
        // In order: the pilot's flyer and the server's own as the server knows them, then the same
        // two as the watcher does. The server's own is known up to now, hence exactly 0. The
        // pilot's flyer reaches the watcher by way of the server, hence the higher limits.
        var ages = server.Objects.Concat(watcher.Objects).Select(flyer => server.Time - flyer.PlacesUntil).ToArray();
        Assert.InRange(ages[0], 0.03, 0.2);
        Assert.Equal(0, ages[1]);
        Assert.InRange(ages[2], 0.08, 0.3);
        Assert.InRange(ages[3], 0.03, 0.2);
        // Places are kept for a while only: the loop above needs 1.05 seconds of them, and 2
        // seconds back there is none.
        Assert.Null(watcher.Objects[0].PlaceAt(server.Time - 2));
    }

    [Fact]
    public void A_part_was_where_its_host_was()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        using var turn = server.World.Enter();
        var carrier = FlyerTemplate.Create();
        var part = new GameObject("Part", carrier);
        part.Add<NetworkIdentity>();
        part.LocalPosition = new Vector3(0, 0, 5);
        server.Spawn(carrier);
        worlds.Run(1);
        double time = server.Time - 0.5;
        // The part has no pose of its own, so its past place must follow from its host's. The
        // carrier does not turn, which keeps the offset at (0, 0, 5).
        Assert.InRange(Vector3.Distance(part.Get<NetworkIdentity>()!.PlaceAt(time)!.Value.Position, Circling.PlaceAt(time) + new Vector3(0, 0, 5)), 0, 0.1f);
    }

    [Fact]
    public void However_many_fly_all_are_seen()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Hub>();
        var pilots = new[] { worlds.AddClient<Hub>(), worlds.AddClient<Hub>() };
        worlds.Run(1);
        var watcher = worlds.AddClient<Hub>();
        worlds.Run(1);
        using (server.World.Enter())
        {
            // The flyers go to the two pilots in turn, 70 to each.
            for (int i = 0; i < 140; i++)
                server.Spawn(FlyerTemplate.Create(), server.Connections[i % 2]);
        }
        worlds.Run(2);
        Assert.Equal(140, watcher.Objects.Count);
        Assert.All(watcher.Objects, flyer => Assert.InRange(server.Time - flyer.Get<NetworkPose>()!.ShownTime, 0, 0.5));
        Assert.True(pilots[1].IsConnected);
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
        // The pilot now sends a position of NaN. That costs him his connection and his flyer, but
        // the watcher must stay connected.
        pilot.Objects[0].Get<Circling>()!.IsLost = true;
        worlds.Run(1);
        Assert.False(pilot.IsConnected);
        Assert.True(watcher.IsConnected);
        Assert.Empty(server.Objects);
    }

    private sealed class Hub : NetworkManager
    {
        protected override void OnCreate()
        {
            base.OnCreate();
            Templates.Add(FlyerTemplate);
            Templates.Add(BouncerTemplate);
        }
    }

    /// <summary>To and fro between two walls.</summary>
    private sealed class Bouncing : Component
    {
        private const double Way = 25;

        /// <summary>
        /// Runs from 25 down to 0 and back in 50 / 60 of a second. With time * Speed at 0, 25 and
        /// 40 it gives 25, 0 and 15.
        /// </summary>
        public static float PlaceAt(double time) => (float)Math.Abs(time * Speed % (2 * Way) - Way);

        protected override void OnFrame()
        {
            if (Get<NetworkPose>()!.IsMover)
                Position = new Vector3(PlaceAt(World.Network!.Time), 0, 0);
        }
    }

    /// <summary>Its first is always twice as far from the middle.</summary>
    private sealed class Moons : Component, IBodyHost
    {
        /// <summary>
        /// Number 0 gives the flyer's own place and number 1 twice that. Where the identity knows
        /// no place, there is none here either.
        /// </summary>
        public PoseMoment? PlaceAt(double time, ushort number) =>
            Get<NetworkIdentity>()!.PlaceAt(time) is { } place ? place with { Position = place.Position * (number + 1) } : null;
    }

    private sealed class Circling : Component
    {
        public bool IsLost;

        public static Vector3 PlaceAt(double time)
        {
            // The angle grows by 60 / 40 = 1.5 radians a second, so the flyer covers 60 along the
            // circle in that time.
            var (sin, cos) = Math.SinCos(time * Speed / Radius);
            return new Vector3((float)cos, (float)sin, 0) * Radius;
        }

        protected override void OnFrame()
        {
            // A peer that is not the mover must leave the position alone, or it would write over
            // the pose that the test measures.
            if (Get<NetworkPose>()!.IsMover)
                Position = IsLost ? new Vector3(float.NaN) : PlaceAt(World.Network!.Time);
        }
    }
}
