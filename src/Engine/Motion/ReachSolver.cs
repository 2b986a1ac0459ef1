namespace Vorax.Engine;

/// <summary>
/// Bends a chain so that its last bone comes to a place, or as near to it as the chain is long. All bones bend alike, so it
/// curves like a limb.
/// </summary>
public sealed class ReachSolver : ChainSolver
{
    private const int MostRounds = 8;

    /// <summary>How near is near enough, as a share of the chain's length.</summary>
    private const float Tolerance = 0.0005f;

    /// <summary>The way that the tip goes in one round, as a share of the length: far leaps would curl it up.</summary>
    private const float LongestStep = 0.25f;

    /// <summary>Keeps a chain that is nearly stretched from trembling.</summary>
    private const float Damping = 0.002f;

    // What is as straight as this cannot tell to which side it should bend to become shorter.
    private const float Straight = 0.9999f;
    private const float BowRadians = 0.3f;

    // What remains of old bends is evened out bit by bit.
    private const float Smoothing = 0.25f;

    private Quaternion[] rotations = [];
    private Vector3[] before = [];
    private Vector3[] limbs = [];
    private Vector3[] joints = [];

    internal override StepList<World.SolverStep> Step => World.Reaching;

    protected override void Bend(float weight)
    {
        int last = Bones.Count - 1;
        if (last == 0)
            return;
        float length = ReadPose();
        var goal = Vector3.Lerp(joints[last], Goal, weight);
        var way = goal - joints[0];
        if (way.LengthSquared() >= length * length)
        {
            Stretch(Maths.NormalizeSafely(way));
        }
        else
        {
            if (Vector3.Distance(joints[0], joints[last]) > length * Straight)
                BowAside();
            Smooth();
            Reach(goal, length);
        }
        WritePose();
    }

    private float ReadPose()
    {
        int count = Bones.Count;
        if (joints.Length < count)
            (joints, limbs, before, rotations) = (new Vector3[count], new Vector3[count], new Vector3[count], new Quaternion[count]);
        float length = 0;
        for (int i = 0; i < count; i++)
        {
            joints[i] = Bones[i].Position;
            rotations[i] = Bones[i].Rotation;
            if (i == 0)
                continue;
            limbs[i - 1] = before[i - 1] = joints[i] - joints[i - 1];
            length += limbs[i - 1].Length();
        }
        return length;
    }

    private void Stretch(Vector3 way)
    {
        for (int i = 0; i < Bones.Count - 1; i++)
            limbs[i] = way * limbs[i].Length();
    }

    private void BowAside()
    {
        int last = Bones.Count - 1;
        var axis = Vector3.Transform(Vector3.UnitX, rotations[0]);
        if (Vector3.Cross(axis, limbs[0]).LengthSquared() < limbs[0].LengthSquared() * 0.1f)
            axis = Vector3.Transform(Vector3.UnitZ, rotations[0]);
        for (int i = 0; i < last; i++)
            limbs[i] = Turned(limbs[i], axis * (BowRadians * (2f * i / last - 1)));
        FollowLimbs();
    }

    private void Smooth()
    {
        var previous = limbs[0];
        for (int i = 1; i < Bones.Count - 2; i++)
        {
            var here = limbs[i];
            var even = Maths.NormalizeSafely(previous) + Maths.NormalizeSafely(limbs[i + 1]);
            float length = here.Length();
            limbs[i] = Maths.NormalizeSafely(here + even * (length * Smoothing)) * length;
            previous = here;
        }
        FollowLimbs();
    }

    private void Reach(Vector3 goal, float length)
    {
        int last = Bones.Count - 1;
        for (int round = 0; round < MostRounds; round++)
        {
            var missing = goal - joints[last];
            if (missing.LengthSquared() < length * length * (Tolerance * Tolerance))
                return;
            BendTowards(Maths.ClampLength(missing, length * LongestStep), length);
            FollowLimbs();
        }
    }

    // Damped least squares: of all turns that bring the tip there, those that bend each bone the least.
    private void BendTowards(Vector3 missing, float length)
    {
        int last = Bones.Count - 1;
        var tip = joints[last];
        float squares = 0;
        float xx = 0, yy = 0, zz = 0, xy = 0, xz = 0, yz = 0;
        for (int i = 0; i < last; i++)
        {
            var arm = tip - joints[i];
            float weight = WeightOf(arm, length);
            var weighted = arm * weight;
            squares += Vector3.Dot(arm, weighted);
            xx += arm.X * weighted.X;
            yy += arm.Y * weighted.Y;
            zz += arm.Z * weighted.Z;
            xy += arm.X * weighted.Y;
            xz += arm.X * weighted.Z;
            yz += arm.Y * weighted.Z;
        }
        float diagonal = squares * (1 + Damping);
        var push = Solve(diagonal - xx, diagonal - yy, diagonal - zz, -xy, -xz, -yz, missing);

        // A limb turns with all that turn before it.
        var arms = Vector3.Zero;
        for (int i = 0; i < last; i++)
        {
            var arm = tip - joints[i];
            arms += arm * WeightOf(arm, length);
            limbs[i] = Turned(limbs[i], Vector3.Cross(arms, push));
        }
    }

    // The long arm of the first bones would make them do all the work.
    private static float WeightOf(Vector3 arm, float length) => 1 / (arm.Length() + length * 0.05f);

    /// <summary>Solves a symmetric system of three equations.</summary>
    private static Vector3 Solve(float xx, float yy, float zz, float xy, float xz, float yz, Vector3 right)
    {
        var x = new Vector3(xx, xy, xz);
        var y = new Vector3(xy, yy, yz);
        var z = new Vector3(xz, yz, zz);
        var (a, b, c) = (Vector3.Cross(y, z), Vector3.Cross(z, x), Vector3.Cross(x, y));
        float determinant = Vector3.Dot(x, a);
        return determinant == 0 ? Vector3.Zero : (a * right.X + b * right.Y + c * right.Z) / determinant;
    }

    private static Vector3 Turned(Vector3 limb, Vector3 axisTimesRadians)
    {
        float radians = axisTimesRadians.Length();
        return radians < 1e-7f ? limb : Vector3.Transform(limb, Quaternion.CreateFromAxisAngle(axisTimesRadians / radians, radians));
    }

    private void FollowLimbs()
    {
        for (int i = 1; i < Bones.Count; i++)
            joints[i] = joints[i - 1] + limbs[i - 1];
    }

    // The last bone has nobody to point at: it turns with the one before.
    private void WritePose()
    {
        for (int i = 0; i < Bones.Count - 1; i++)
            Bones[i].Rotation = Maths.FromTo(before[i], limbs[i]) * rotations[i];
    }
}
