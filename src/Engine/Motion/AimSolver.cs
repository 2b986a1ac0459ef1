namespace Vorax.Engine;

/// <summary>Turns a chain, each bone a little, until something at its end points at a place.</summary>
public sealed class AimSolver : ChainSolver
{
    // To turn the chain also moves its end, so the first answer is a little off.
    private const int Rounds = 3;

    private Vector3[] joints = [];
    private Quaternion[] rotations = [];
    private Quaternion[] turns = [];

    /// <summary>What points; the last bone unless it is set. It is or hangs below the last bone.</summary>
    public GameObject? Pointer { get; set; }

    /// <summary>Where the pointer points, in its own space.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitZ;

    internal override StepList<World.SolverStep> Step => World.Aiming;

    protected override void Bend(float weight)
    {
        var pointer = Pointer.OrNone() ?? Bones[^1];
        var goal = Goal;
        if (weight < 1)
        {
            var ahead = pointer.TransformDirection(Axis);
            var way = goal - pointer.Position;
            goal = pointer.Position + Vector3.Transform(ahead, Maths.Slerp(Quaternion.Identity, Maths.FromTo(ahead, way), weight)) * way.Length();
        }
        for (int round = 0; round < Rounds; round++)
            TurnTowards(goal, pointer);
    }

    private void TurnTowards(Vector3 goal, GameObject pointer)
    {
        int count = Bones.Count;
        if (joints.Length < count)
            (joints, rotations, turns) = (new Vector3[count], new Quaternion[count], new Quaternion[count]);
        for (int i = 0; i < count; i++)
        {
            joints[i] = Bones[i].Position;
            rotations[i] = Bones[i].Rotation;
        }

        // From the tip to the root: what a bone turns has had its own turn already.
        var place = pointer.Position;
        var ahead = pointer.TransformDirection(Axis);
        for (int i = count - 1; i >= 0; i--)
        {
            turns[i] = Maths.Slerp(Quaternion.Identity, Maths.FromTo(ahead, goal - place), 1f / (i + 1));
            place = joints[i] + Vector3.Transform(place - joints[i], turns[i]);
            ahead = Vector3.Transform(ahead, turns[i]);
        }

        var turn = Quaternion.Identity;
        for (int i = 0; i < count; i++)
        {
            turn *= turns[i];
            Bones[i].Rotation = turn * rotations[i];
        }
    }
}
