using System.Diagnostics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorax.Scenarios;

/// <summary>
/// What it costs to hear who is inside of whom: three hundred triggers fly through each other, once as objects of a world
/// and once in the bare library, which moves them and asks for their overlaps. Both take turns.
/// </summary>
internal static class TriggerRatio
{
    private const float Delta = 1 / 80f;
    private const int Triggers = 300;
    private const int WarmUpTurns = 1000;
    private const int Turns = 401;
    private const float Radius = 1;
    private const float Spread = 40;

    /// <summary>Time of a step through the engine by that of the bare library, in the middle of many.</summary>
    public static double Measure()
    {
        using var world = new Vorax.Engine.World();
        using var bare = new Jitter2.World();
        var objects = new GameObject[Triggers];
        var bodies = new RigidBody[Triggers];
        for (int i = 0; i < Triggers; i++)
        {
            objects[i] = BuildTrigger();
            bodies[i] = bare.CreateRigidBody();
            bodies[i].MotionType = MotionType.Kinematic;
            bodies[i].AddShape(new SphereShape(Radius));
        }
        var ratios = new double[Turns];
        var overlaps = new Overlaps();
        for (int turn = -WarmUpTurns; turn < Turns; turn++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Triggers; i++)
                objects[i].Position = PlaceOf(i, turn);
            world.Frame(Delta);
            long middle = Stopwatch.GetTimestamp();
            for (int i = 0; i < Triggers; i++)
                bodies[i].Position = (JVector)PlaceOf(i, turn);
            overlaps.Find(bare, bodies);
            if (turn >= 0)
                ratios[turn] = (middle - start) / (double)(Stopwatch.GetTimestamp() - middle);
        }
        if (overlaps.Count == 0 || world.Shared<Meetings>().Count == 0)
            throw new InvalidOperationException("No trigger met another.");
        Array.Sort(ratios);
        return ratios[Turns / 2];
    }

    private static GameObject BuildTrigger()
    {
        var trigger = new GameObject("Trigger");
        var ball = trigger.Add<SphereCollider>();
        ball.Radius = Radius;
        ball.IsTrigger = true;
        trigger.Add<Body>().Kinematic = true;
        trigger.Add<Listener>();
        return trigger.Enter();
    }

    // Each on a winding way of its own, some metres from the nearest others.
    private static Vector3 PlaceOf(int trigger, int turn)
    {
        float time = turn * Delta + trigger * 2.4f;
        float reach = Spread * (trigger + 1) / Triggers;
        return new Vector3(MathF.Sin(time * 0.7f), MathF.Sin(time * 1.1f + trigger), MathF.Cos(time * 0.9f)) * reach;
    }

    private sealed class Meetings
    {
        public int Count;
    }

    private sealed class Listener : Component
    {
        protected override void OnTriggerEnter(Collider mine, Collider other) => World.Shared<Meetings>().Count++;
    }

    private struct Overlaps : ISink<IDynamicTreeProxy>
    {
        private RigidBodyShape mine;

        public int Count { get; private set; }

        public void Find(Jitter2.World bare, RigidBody[] bodies)
        {
            foreach (var body in bodies)
            {
                mine = body.Shapes[0];
                bare.DynamicTree.Query(ref this, mine.WorldBoundingBox);
            }
        }

        public void Add(in IDynamicTreeProxy proxy)
        {
            var other = (RigidBodyShape)proxy;
            if (other.ShapeId <= mine.ShapeId)
                return;
            ref var here = ref mine.RigidBody.Data;
            ref var there = ref other.RigidBody.Data;
            if (NarrowPhase.Overlap(mine, other, here.Orientation, there.Orientation, here.Position, there.Position))
                Count++;
        }
    }
}
