namespace Vorax.Bosses;

/// <summary>
/// An arm of the maw sweeps, and never leaps: what reaches for a new point would lash out within a frame. Nobody could follow that, and no
/// line tells of it in time.
/// </summary>
public sealed class ArmSweep : Component
{
    /// <summary>Metres a second that a joint alone may move the tip.</summary>
    private const float JointReach = 45;

    /// <summary>What hangs on its bones with a body of its own, and where: physics lets such parts slip while the arm sweeps.</summary>
    private readonly List<(GameObject Part, Vector3 Place)> parts = [];

    private TentacleMovementController movement = null!;
    private GameObject[] joints = [];
    private Quaternion[] turns = [];

    protected override void OnCreate()
    {
        movement = Get<TentacleMovementController>()!;
        joints = movement.clawTransform is { } claw ? [.. movement.boneTransforms, claw] : movement.boneTransforms;
        turns = new Quaternion[joints.Length];
        Begin();
        var bodies = new List<Body>();
        Object.GetAllInChildren(bodies, includeInactive: true);
        foreach (var body in bodies)
        {
            // Shells fly off some day.
            if (body.DetectCollisions)
                parts.Add((body.Object, body.Object.LocalPosition));
        }
    }

    /// <summary>Takes the arm as it is now, however it came there.</summary>
    public void Begin()
    {
        for (int i = 0; i < joints.Length; i++)
            turns[i] = joints[i].LocalRotation;
    }

    /// <summary>Back to where it was seen last: in the frame in which it stops it has begun to sway on.</summary>
    public void Stop()
    {
        for (int i = 0; i < joints.Length; i++)
            joints[i].LocalRotation = turns[i];
    }

    protected override void OnLateFrame()
    {
        // An arm that rests is still, or shown as another machine bends it.
        if (movement.mainIK is { Enabled: true })
            Hold(Clock.DeltaTime);
        foreach (var (part, place) in parts)
            part.SetLocalPose(place, Quaternion.Identity);
    }

    private void Hold(float seconds)
    {
        for (int i = 0; i < joints.Length; i++)
        {
            float radians = JointReach * seconds / (movement.segmentLength * (joints.Length - i));
            turns[i] = joints[i].LocalRotation = Maths.RotateTowards(turns[i], joints[i].LocalRotation, radians / Maths.DegreesToRadians);
        }
    }
}
