namespace Vorax.Scenarios;

// What many machines make of it.
public sealed partial class HubScenario
{
    private const double LongestToSee = 1.5;
    private const double UsualServerFrame = 0.3;
    private const double LongestServerFrame = 2;
    private const int MostGarbageOfServer = 100;
    private const int MostGarbageOfClient = 16;

    private const double Hour = 3600;
    private const double FarthestWheel = 0.3;
    private const double LargestJerk = 1.15;

    private const double SecondsBetweenShocks = 0.7;
    private const double ShockTolerance = 0.05;
    private const float ShortestRoundTrip = 0.005f;
    private const float HarmOfShock = 10;
    private const float Sturdy = 100_000;
    private const float LongestWay = 8;

    // Sixteen who fly from one district to the next.
    private void MeasureFullHouse()
    {
        using var bench = new Bench(seed: 5);
        bench.Run(0.5);
        var seen = new Samples();
        for (int i = 0; i < Bench.MostClients; i++)
        {
            var pilot = bench.Add(RoundTrip, LostShare);
            int first = i;
            pilot.Play((rig, keys) => new Tour(rig, keys, first).Play);
            seen.Add(Arrive(bench, pilot));
        }
        EmptyPlace.Of(bench.Server.World);
        bench.Run(IsShort ? 2 : 10);
        foreach (var machine in (Machine[])[bench.Server, .. bench.Clients])
            machine.Expense.Reset();
        bench.Run(IsShort ? 4 : 600);
        var server = bench.Server.Expense;
        double usual = server.Milliseconds.Within(0.5);
        double longest = server.Milliseconds.Within(Most);
        double garbage = bench.Clients.Max(static client => client.Expense.Garbage);
        Figure("seen_time", seen.Within(Most), "s from the request until one can fly");
        Figure("server_frame", usual, "ms for half of the frames");
        Figure("server_frame_99", longest, "ms");
        Figure("server_garbage", server.Garbage, "bytes a frame");
        Figure("client_garbage", garbage, "bytes a frame");
        Check("house_is_full", bench.Server.Session.PlayerCount == Bench.MostClients, $"{bench.Server.Session.PlayerCount} players");
        Check("seen_time", seen.Within(Most) <= LongestToSee, $"{seen.Within(Most):0.00} s");
        // The short form runs beside others, which lengthen each frame.
        Check("server_frame", IsShort || (usual <= UsualServerFrame && longest <= LongestServerFrame), $"{usual:0.00} ms, 1 % longer than {longest:0.0}");
        Check("little_garbage", server.Garbage <= MostGarbageOfServer && garbage <= MostGarbageOfClient, $"{server.Garbage:0} and {garbage:0} bytes a frame");
    }

    /// <returns>Seconds from the request, with all that its frames took longer than they last.</returns>
    private static double Arrive(Bench bench, Machine client)
    {
        client.Expense.Reset();
        double asked = bench.Now;
        bench.Join(client);
        bench.RunUntil(() => Bench.IsPlaying(client.World) && CanFly(client.World), LongestWay);
        return bench.Now - asked + client.Expense.Overrun;
    }

    private static bool CanFly(World world)
    {
        using var turn = world.Enter();
        return EntityManager.Instance?.player is { state: GrapplePlayer.PlayerState.Play };
    }

    private void CompareWheels()
    {
        var apart = new Samples();
        double jerk = 0;
        foreach (double age in (double[])[Hour, 24 * Hour, 30 * 24 * Hour])
        {
            using var bench = new Bench(seed: 6, isArena: false, age);
            bench.Run(0.5);
            var client = bench.Add(RoundTrip, LostShare);
            Arrive(bench, client);
            bench.Run(3);
            var (here, there) = (WheelIn(bench.Server.World), WheelIn(client.World));
            var steps = new Samples();
            double total = 0;
            double before = TurnOf(there);
            for (double end = bench.Now + (IsShort ? 3 : 20); bench.Now < end;)
            {
                bench.StepUntil(bench.Now + 1 / 72.0);
                double now = TurnOf(there);
                apart.Add(Math.Abs(Math.IEEERemainder(now - TurnOf(here), 360)));
                double step = Math.Abs(Math.IEEERemainder(now - before, 360));
                before = now;
                steps.Add(step);
                total += step;
            }
            jerk = Math.Max(jerk, steps.Within(1) / (total / steps.Count));
        }
        Figure("wheel_apart", apart.Within(Most), "degrees between server and client, after an hour, a day and a month");
        Figure("wheel_jerk", jerk, "times its usual step");
        Check("wheels_agree", apart.Within(Most) <= FarthestWheel, $"{apart.Within(Most):0.00} degrees");
        Check("wheels_turn_evenly", jerk <= LargestJerk, $"a step of {jerk:0.00} times the usual one");
    }

    // An angle between two turns would be too coarse for the step of one frame.
    private static double TurnOf(GameObject wheel) => Math.Atan2(wheel.Forward.X, wheel.Forward.Z) / Maths.DegreesToRadians;

    private static GameObject WheelIn(World world) => world.FindAny<RotationalMovementYOptimized>()!.Object;

    // Somebody hangs with both hands on a lantern that stays under current.
    private void CountShocks()
    {
        foreach (int milliseconds in (int[])[0, 200])
        {
            using var bench = new Bench(seed: 7);
            bench.Run(0.5);
            // The third beacon stands among these lanterns.
            bench.Quieten();
            var client = bench.Add(Math.Max(milliseconds / 1000f, ShortestRoundTrip), 0);
            Arrive(bench, client);
            foreach (var world in (World[])[bench.Server.World, client.World])
            {
                var current = world.FindAny<ChargedLanterns>()!;
                current.charge = current.period;
            }
            client.Play(static (rig, keys) => new Hanger(rig, keys, rig.World.FindAny<ChargedLanterns>()!.lanterns[0].Position).Play);
            var victim = bench.Server.World.FindAny<RemotePlayer>()!;
            (victim.healthMax, victim.health) = (Sturdy, Sturdy);
            bool hangs = bench.RunUntil(() => victim.Object.Exists() && victim.shield == 0, LongestWay);
            float before = victim.health;
            double seconds = IsShort ? 7 : 21;
            bench.Run(seconds);
            double blows = (before - victim.health) / HarmOfShock;
            double apart = 2 * seconds / blows;
            Figure($"shocks_{milliseconds}", apart, "s from one to the next for each hand");
            Check($"shocks_{milliseconds}", hangs && Math.Abs(apart - SecondsBetweenShocks) < ShockTolerance, $"{blows:0} in {seconds} s");
        }
    }

    private void CountVisits()
    {
        int visits = IsShort ? 3 : 100;
        using var bench = new Bench(seed: 8);
        bench.Run(0.5);
        var visitor = bench.Add(RoundTrip, LostShare, frameRate: 80);
        var leftovers = new Leftovers(bench.Server.World);
        for (int i = 0; i < visits; i++)
        {
            Arrive(bench, visitor);
            using (visitor.World.Enter())
            {
                visitor.Session.StopClient();
                visitor.Session.Object.Destroy();
            }
            bench.RunUntil(() => bench.Server.Session.Connections.Count == 0, LongestWay);
        }
        bench.Run(0.5);
        var left = leftovers.Find();
        Figure("left_behind", left.Count, $"objects after {visits} visits");
        Check("nothing_stays", left.Count == 0, string.Join(", ", left));
    }

    /// <summary>Hooks a lantern with both hands, and stays there.</summary>
    private sealed class Hanger
    {
        private const float DegreesPerSecond = 500;
        private const float Below = 25;

        private readonly GrapplePlayer rig;
        private readonly ScriptedActions keys;
        private readonly Gaze gaze;
        private readonly Vector3 lantern;

        public Hanger(GrapplePlayer rig, ScriptedActions keys, Vector3 lantern)
        {
            (this.rig, this.keys, this.lantern) = (rig, keys, lantern);
            gaze = new Gaze(rig, keys, DegreesPerSecond);
            rig.StopPlayerImmediate(unhookGrapples: true);
            rig.Object.Position = lantern - new Vector3(3, Below, 0);
        }

        public void Play()
        {
            float hold = gaze.LookAt(lantern) < 1 || rig.isHooked ? 1 : 0;
            keys.Hold(PlayerAction.HookLeft, hold);
            keys.Hold(PlayerAction.HookRight, hold);
            // Or the rope would bring him up to the lantern, and let go.
            keys.Hold(PlayerAction.LockRope, hold);
        }
    }

    /// <summary>Flies round the districts for ever.</summary>
    private sealed class Tour(GrapplePlayer rig, ScriptedActions keys, int first)
    {
        private readonly SwingBot hands = new(rig, keys);
        private int next = first;

        public void Play()
        {
            hands.Goal = Districts[next % Districts.Length].Middle;
            if (Vector3.Distance(rig.Position with { Y = 0 }, hands.Goal with { Y = 0 }) < Arrived)
                next++;
            hands.Play();
        }
    }
}
