/*
 * Measures the time of a bone chain and the garbage of spline riders and of a segmented trail, and
 * checks each against a limit. Each measurement builds a world of its own and disposes of it at
 * the end, so none sees the objects of another. The chain is solved directly without stepping its
 * world; the other two go through BytesAFrame, which runs the world's frames and counts what the
 * thread allocates.
 */
namespace Vorax.Scenarios;

// What long bodies cost: a chain of bones that reaches and aims, riders on a spline, segments that follow a head.
public sealed partial class EngineScenario
{
    private const double LongestChain = 0.05;
    private const int ChainBones = 40;
    private const int ChainRounds = 21;
    private const int SolvesInRound = 500;
    private const int Riders = 300;
    private const int FramesWithoutGarbage = 2000;

    private void MeasureBodies()
    {
        MeasureChain();
        MeasureSplines();
        MeasureTrail();
    }

    private void MeasureChain()
    {
        using var world = new World();
        var bones = new List<GameObject>();
        // The first bone sits on a new root, and each further one stands 1 above the one before,
        // so the tip starts 39 above the root.
        for (int i = 0; i < ChainBones; i++)
            bones.Add(new GameObject("Bone", i == 0 ? world.Create("Root") : bones[^1]) { LocalPosition = new Vector3(0, i == 0 ? 0 : 1, 0) });
        var reach = bones[0].Parent!.Add<ReachSolver>();
        reach.Bones = bones;
        var aim = bones[0].Parent!.Add<AimSolver>();
        // The last eight bones belong to both solvers, so the order of the two Solve calls below
        // matters: aim works on what reach has left.
        aim.Bones = bones[^8..];

        var rounds = new double[ChainRounds];
        // Runs on across the rounds, so the goal keeps moving and no round repeats the goals of
        // another.
        int turn = 0;
        for (int round = 0; round < ChainRounds; round++)
        {
            double start = ThreadTime.Milliseconds;
            for (int i = 0; i < SolvesInRound; i++, turn++)
            {
                reach.Point = new Vector3(28 * MathF.Sin(turn * 0.031f), 18 + 9 * MathF.Sin(turn * 0.023f), 24 * MathF.Cos(turn * 0.017f));
                aim.Point = reach.Point * 3;
                reach.Solve();
                aim.Solve();
            }
            rounds[round] = (ThreadTime.Milliseconds - start) / SolvesInRound;
        }
        Array.Sort(rounds);
        // The median, the eleventh of 21 sorted rounds: a few rounds that were disturbed don't
        // move it, as they would an average.
        double middle = rounds[ChainRounds / 2];
        Figure("chain_ms", middle, "ms");
        Check("chain_ms", middle <= LongestChain, $"a chain of {ChainBones} bones takes longer than {LongestChain} ms");
        // Compares with the last goal set in the loop, after aim has had its turn as well.
        float missed = Vector3.Distance(bones[^1].Position, reach.Point);
        Check("chain_reaches", missed < 2, $"the tip is {missed:0.0} m beside its goal");
    }

    private void MeasureSplines()
    {
        using var world = new World();
        var spline = MakeLoop(world);
        for (int i = 0; i < Riders; i++)
        {
            var rider = world.Create("Rider").Add<SplineFollower>();
            (rider.Spline, rider.Speed, rider.Share) = (spline, 5 + i * 0.1f, i / (float)Riders);
        }
        // Moves a point before each frame, so the spline changes all the time under its riders.
        // The delegate is made once, before counting starts.
        double bytes = BytesAFrame(world, () => spline.SetPoint(0, new Vector3(0, MathF.Sin((float)world.Clock.Time), 0)));
        Figure("spline_garbage", bytes, "bytes");
        Check("spline_garbage", bytes == 0, $"{Riders} riders on a spline that moves make garbage");
    }

    private void MeasureTrail()
    {
        using var world = new World();
        var head = world.Create("Head");
        var rider = head.Add<SplineFollower>();
        (rider.Spline, rider.Speed) = (MakeLoop(world), 30);
        var trail = head.Add<ObjectTrail>();
        (trail.segmentCount, trail.segmentDistance, trail.segmentPrefab) = (DragonSegments, 1, SegmentTemplate);
        // Comes after the segment count, distance and prefab are set.
        trail.Initialize(resetTransforms: true, spawnPrefabs: true);
        double bytes = BytesAFrame(world, static () => { });
        Figure("trail_garbage", bytes, "bytes");
        Check("trail_garbage", bytes == 0, $"a body of {DragonSegments} segments makes garbage");
        // A straight line, which cuts bends short; the range therefore leaves more room below 1
        // than above.
        float behind = Vector3.Distance(trail.segments[0].Position, head.Position);
        Check("trail_follows", behind is > 0.9f and < 1.01f, $"the first segment is {behind:0.00} m behind the head instead of 1");
    }

    private static Spline MakeLoop(World world)
    {
        var loop = world.Create("Loop").Add<Spline>();
        loop.SetPoints(Vector3.Zero, new Vector3(60, 10, 0), new Vector3(70, 0, 60), new Vector3(-20, 30, 50));
        loop.IsClosed = true;
        return loop;
    }

    /// <summary>
    /// Gives the average bytes per frame on this thread only; what other threads allocate isn't
    /// counted, but what the action before allocates is.
    /// </summary>
    private static double BytesAFrame(World world, Action before)
    {
        // A first run that isn't counted, so that lists which grow once and code compiled on first
        // use don't show up as garbage.
        Run();
        long start = GC.GetAllocatedBytesForCurrentThread();
        Run();
        // The division is in double, so 500 bytes over 2000 frames give 0.25 and not 0, and a
        // check for exactly 0 catches a single allocation.
        return (GC.GetAllocatedBytesForCurrentThread() - start) / (double)FramesWithoutGarbage;

        void Run()
        {
            for (int i = 0; i < FramesWithoutGarbage; i++)
            {
                before();
                world.Frame(Step);
            }
        }
    }
}
