using System.Diagnostics;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Vorax.Scenarios;

/// <summary>
/// What the engine adds to the physics library: the same thousand boxes fall and settle twice, once as objects of a world
/// and once in the bare library. Both take turns, and each turn counts as in the round that did it quickest: whatever else the machine
/// does slows down the one that touches more memory the more.
/// </summary>
public static class PhysicsRatio
{
    private const float Delta = 1 / 80f;
    private const int Boxes = 1000;
    private const int Rounds = 7;

    // Before the first box falls asleep.
    private const int TurnsPerRound = 18;
    private const int StepsPerTurn = 10;

    /// <summary>Time of the steps through the engine by that of the bare library.</summary>
    public static double Measure()
    {
        double[] engine = [.. Enumerable.Repeat(double.MaxValue, TurnsPerRound)];
        double[] library = [.. engine];
        for (int round = 0; round < Rounds; round++)
        {
            using var world = BuildWorld();
            using var bare = BuildBare();
            for (int turn = 0; turn < TurnsPerRound; turn++)
            {
                engine[turn] = Math.Min(engine[turn], Time(() => world.Frame(Delta)));
                library[turn] = Math.Min(library[turn], Time(() => bare.Step(Delta, multiThread: false)));
            }
        }
        return engine.Sum() / library.Sum();
    }

    private static double Time(Action step)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < StepsPerTurn; i++)
            step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static Vector3 PlaceOf(int box) =>
        new(box % 10 * 1.1f, 1 + box / 100 * 1.2f, box / 10 % 10 * 1.1f + box % 3 * 0.1f);

    private static Vorax.Engine.World BuildWorld()
    {
        var world = new Vorax.Engine.World();
        var floor = new GameObject("Floor") { Position = new Vector3(0, -1, 0) };
        floor.Add<BoxCollider>().Size = new Vector3(100, 2, 100);
        floor.Enter();
        for (int i = 0; i < Boxes; i++)
        {
            var box = new GameObject("Box") { Position = PlaceOf(i) };
            box.Add<Body>();
            box.Add<BoxCollider>();
            box.Enter();
        }
        return world;
    }

    private static Jitter2.World BuildBare()
    {
        var bare = new Jitter2.World { SolveMode = SolveMode.Deterministic };
        var floor = bare.CreateRigidBody();
        floor.MotionType = MotionType.Static;
        floor.Position = new Vector3(0, -1, 0);
        floor.AddShape(new BoxShape(100, 2, 100));
        for (int i = 0; i < Boxes; i++)
        {
            var box = bare.CreateRigidBody();
            box.Position = PlaceOf(i);
            box.AddShape(new BoxShape(1));
            box.SetMassInertia(1);
            box.Damping = (0, 0.05f * Delta);
        }
        return bare;
    }
}
