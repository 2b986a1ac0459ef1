namespace Vorax;

/// <summary>Keeps an object where the headset says that a head or a hand is.</summary>
[RunsFirst]
public sealed class TrackedPose : Component
{
    public enum Parts
    {
        Head,
        LeftHand,
        RightHand,
    }

    public Parts part;

    protected override void OnPhysicsStep() => Follow();

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        var headset = World.Headset;
        var pose = part switch
        {
            Parts.LeftHand => headset.Left.Pose,
            Parts.RightHand => headset.Right.Pose,
            _ => headset.Head,
        };
        Object.SetLocalPose(pose.Position, pose.Rotation);
    }
}
