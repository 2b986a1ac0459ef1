using System.Numerics;

namespace Vorax.Engine;

/// <summary>Bends a chain so that its last bone comes to a place, or as near to it as the chain is long.</summary>
public sealed class ReachSolver : ChainSolver
{
    private const int MostRounds = 12;

    /// <summary>How near is near enough, as a share of the chain's length.</summary>
    private const float Tolerance = 0.0005f;

    // A chain as straight as this that has to become shorter would fold up on its own line. It is bowed first.
    private const float Straight = 0.9999f;
    private const float Bow = 0.02f;

    private Vector3[] before = [];
    private Vector3[] joints = [];
    private Quaternion[] rotations = [];
    private float[] lengths = [];

    internal override StepList<World.SolverStep> Step => World.Reaching;

    protected override void Bend(float weight)
    {
        int last = Bones.Count - 1;
        float length = ReadPose();
        var root = joints[0];
        var goal = Vector3.Lerp(joints[last], Goal, weight);
        float distance = Vector3.Distance(root, goal);
        if (distance >= length)
        {
            Stretch(Maths.NormalizeSafely(goal - root));
        }
        else
        {
            if (Vector3.Distance(root, joints[last]) > length * Straight)
                BowAside(length * Bow);
            float near = length * Tolerance;
            for (int round = 0; round < MostRounds && Vector3.DistanceSquared(joints[last], goal) > near * near; round++)
            {
                DrawFromTip(goal);
                DrawFromRoot(root);
            }
        }
        WritePose();
    }

    private float ReadPose()
    {
        int count = Bones.Count;
        if (joints.Length < count)
            (before, joints, rotations, lengths) = (new Vector3[count], new Vector3[count], new Quaternion[count], new float[count]);
        float sum = 0;
        for (int i = 0; i < count; i++)
        {
            before[i] = joints[i] = Bones[i].Position;
            rotations[i] = Bones[i].Rotation;
            if (i > 0)
                sum += lengths[i] = Vector3.Distance(joints[i - 1], joints[i]);
        }
        return sum;
    }

    private void Stretch(Vector3 way)
    {
        for (int i = 1; i < Bones.Count; i++)
            joints[i] = joints[i - 1] + way * lengths[i];
    }

    private void BowAside(float width)
    {
        int last = Bones.Count - 1;
        var way = joints[last] - joints[0];
        var aside = Vector3.Transform(Vector3.UnitX, rotations[0]);
        aside = Maths.NormalizeSafely(Maths.ProjectOnPlane(aside, way));
        for (int i = 1; i < last; i++)
            joints[i] += aside * (width * MathF.Sin(MathF.PI * i / last));
    }

    private void DrawFromTip(Vector3 goal)
    {
        int last = Bones.Count - 1;
        joints[last] = goal;
        for (int i = last - 1; i >= 0; i--)
            joints[i] = joints[i + 1] + Maths.NormalizeSafely(joints[i] - joints[i + 1]) * lengths[i + 1];
    }

    private void DrawFromRoot(Vector3 root)
    {
        joints[0] = root;
        for (int i = 1; i < Bones.Count; i++)
            joints[i] = joints[i - 1] + Maths.NormalizeSafely(joints[i] - joints[i - 1]) * lengths[i];
    }

    // The last bone has nobody to point at: it turns with the one before.
    private void WritePose()
    {
        for (int i = 0; i < Bones.Count - 1; i++)
        {
            var turn = Maths.FromTo(before[i + 1] - before[i], joints[i + 1] - joints[i]);
            Bones[i].Rotation = turn * rotations[i];
        }
    }
}
