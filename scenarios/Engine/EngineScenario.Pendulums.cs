/*
 * Builds a row of hanging weights whose periods are chosen so that they drift apart and then line
 * up again. BuildPendulums derives each length from the wanted period and places the weight at its
 * release angle; the Pendulum component then ties the body to its hook and draws thread and trail.
 * InStepAgain gives the time at which all have made whole swings, and CheckPendulums compares them
 * with their release, so it only means something when called that long after the start.
 */
namespace Vorax.Scenarios;

// A row of weights on threads, each a little faster than its neighbour: waves, then chaos, then one line again.
public sealed partial class EngineScenario
{
    private const int Pendulums = 16;
    private const float PatternSeconds = 50;
    private const int SlowestSwings = 10;
    private const float ReleaseAngle = 24;
    private const float MostDegreesOff = 1.5f;
    private const float BeamHeight = 8.2f;
    private const float WeightRadius = 0.26f;

    private static readonly Vector3 RowStart = new(-13.5f, BeamHeight, -4);
    private static readonly Vector3 RowEnd = new(-10.5f, BeamHeight, 9);
    private static readonly Mesh WeightMesh = new MeshBuilder().Sphere(Vector3.Zero, WeightRadius, 1).Build("Weight");

    private readonly List<Pendulum> pendulums = [];

    // A wide swing takes a little longer than a narrow one, by the same share for all of them.
    private static double InStepAgain
    {
        get
        {
            double angle = ReleaseAngle * Maths.DegreesToRadians;
            return PatternSeconds * (1 + angle * angle / 16 + 11 * Math.Pow(angle, 4) / 3072);
        }
    }

    /// <summary>By now each has swung a whole number of times, so all must be back where they were let go.</summary>
    private void CheckPendulums()
    {
        // The worst pendulum decides. An empty list leaves this at 0 and passes, so the row has to
        // be built first.
        float most = 0;
        foreach (var pendulum in pendulums)
            most = MathF.Max(most, pendulum.DegreesFromRelease);
        Figure("pendulum_drift", most, "degrees");
        Check("pendulum_drift", most <= MostDegreesOff, $"a pendulum is more than {MostDegreesOff} degrees out of step");
    }

    private void BuildPendulums()
    {
        var stand = World.Create("Pendulums");
        Show(stand, StandMesh());
        // Level and at right angles to the row, so neighbours swing side by side and not into each
        // other.
        var swingWay = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, RowEnd - RowStart));
        for (int i = 0; i < Pendulums; i++)
        {
            // The first makes 10 swings in the pattern and the last 25, so the periods run from 5
            // seconds down to 2.
            float period = PatternSeconds / (SlowestSwings + i);
            // The pendulum formula solved for length. With gravity at 9.81 the slowest hangs about
            // 6.2 below the beam and the fastest about 1.
            float length = EarthGravity * MathF.Pow(period / MathF.Tau, 2);
            var hook = Vector3.Lerp(RowStart, RowEnd, (i + 0.5f) / Pendulums);
            var (sin, cos) = MathF.SinCos(ReleaseAngle * Maths.DegreesToRadians);
            var weight = World.Create($"Weight {i}");
            // Exactly one length from the hook, so the rope is taut from the start and the weight
            // does not fall into it.
            weight.Position = hook + (swingWay * sin - Vector3.UnitY * cos) * length;
            weight.Layer = Layers.Obstacle;
            weight.Add<SphereCollider>().Radius = WeightRadius;
            weight.Add<Body>();
            var thread = weight.Add<Pendulum>();
            // Set before OnStart runs, which builds the rope and the thread from these values.
            thread.Hook = hook;
            thread.Length = length;
            thread.Color = Heat.Evaluate(i / (Pendulums - 1f));
            pendulums.Add(thread);
        }
    }

    private static Mesh StandMesh()
    {
        var stand = new MeshBuilder().Paint(Color.Hex("#3A2F66"));
        var along = Vector3.Normalize(RowEnd - RowStart);
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along));
        var (first, last) = (RowStart - along * 0.8f, RowEnd + along * 0.8f);
        stand.Cylinder(first, last, 0.12f, 6);
        foreach (var top in new[] { first, last })
        {
            foreach (float side in new[] { -2.2f, 2.2f })
                stand.Cone(top + across * side - Vector3.UnitY * (BeamHeight + 1), top, 0.14f, 0.08f, 6);
        }
        return stand.Build("Stand");
    }

    /// <summary>Swings without losing speed.</summary>
    private sealed class Pendulum : Component
    {
        public Vector3 Hook;
        public float Length;
        public Color Color;
        private LineRenderer thread = null!;
        private Vector3 release;

        public float DegreesFromRelease => Maths.Angle(Position - Hook, release - Hook);

        protected override void OnStart()
        {
            // Taken before the weight has moved; DegreesFromRelease measures against it.
            release = Position;
            var body = Get<Body>()!;
            body.SpinDrag = 0;
            body.SetRope(0, Hook, Length);
            // The colours go in a block of values for this one renderer, so all weights can share
            // one mesh and one material.
            var look = new ValueBlock();
            look.Set(Shaders.BaseColor, Color);
            look.Set(Shaders.EmissionColor, Color.Lit(1.2f));
            Show(Object, WeightMesh, Glow).Push(look);
            thread = Object.Add<LineRenderer>();
            thread.SetPoints(Hook, Position);
            thread.WidthFactor = 0.025f;
            thread.Colors = new ColorGradient(Violet, Color);
            thread.Glow = 0.4f;
            var trail = Object.Add<TrailRenderer>();
            trail.Time = 0.6f;
            trail.WidthFactor = WeightRadius * 1.5f;
            trail.Width = Curve.Linear(0, 1, 1, 0);
            trail.Colors = new ColorGradient(Color.Lit(0.7f), Color.WithAlpha(0));
        }

        /// <summary>
        /// Only the lower end moves; point 0 stays at the hook. Done in the late frame, when the
        /// weight has its place for this picture.
        /// </summary>
        protected override void OnLateFrame() => thread[1] = Position;
    }
}
