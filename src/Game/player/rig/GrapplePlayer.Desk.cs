namespace Vorax.Player;

// What the desk asks of the player whose head and hands it moves.
public sealed partial class GrapplePlayer : IDeskPlayer
{
    /// <summary>Where an aim into the blue points: far enough that both hands look parallel.</summary>
    private const float AimInTheBlue = 300;

    public IDeskGun? leftGun => handLeft.activeGrappleGun;

    public IDeskGun? rightGun => handRight.activeGrappleGun;

    public bool isTurnedByGame => isTurningOffRebound;

    public bool hasZip => zipEnabled && zips > 0;

    public bool isBlinking => blinkActive;

    public bool isSlowMotionActive => slowmoActive;

    public bool hasBooster => rules.hasBoosterAndFeet;

    /// <summary>Where the eyes are and look by now: the head of the rig follows later in the frame.</summary>
    public Pose view
    {
        get
        {
            var (space, head) = (hmdTransform.Parent!, World.Headset.Head);
            return new Pose(space.TransformPoint(head.Position), space.Rotation * head.Rotation);
        }
    }

    public Vector3 FindAimPoint()
    {
        var eye = view;
        var direction = Vector3.Transform(Vector3.UnitZ, eye.Rotation);
        int mask = handRight.activeGrappleGun?.grappleGunData.reticleLayerMask ?? Layers.None;
        return World.Physics.Raycast(eye.Position, direction, out var hit, GrappleGunData.Reach, mask)
            ? hit.Point
            : eye.Position + direction * AimInTheBlue;
    }
}
