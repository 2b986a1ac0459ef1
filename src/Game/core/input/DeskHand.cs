namespace Vorax;

/// <summary>One hand at a desk. Free it keeps to its side of the view; on a rope it stays where it was and points at its hook.</summary>
internal sealed class DeskHand(HeadsetHand device, Vector3 besideEye)
{
    private readonly DeskTrigger trigger = new();
    private Vector3 place;
    private bool wasHanging;

    public DeskGrip Grip { get; } = new();

    public bool IsHanging(IDeskGun? gun) => gun is { isHanging: true };

    public void Press(IDeskGun? gun, ButtonState hookKey, bool fires, float seconds)
    {
        Grip.Follow(hookKey, gun, seconds);
        device.Grip.Follow(Grip.isPressed);
        trigger.Follow(fires, Grip.isPressed, gun, device.Trigger);
    }

    public void LetGoOfTrigger() => trigger.LetGo(device.Trigger);

    /// <summary>Tells whether the hook has bitten since the last call.</summary>
    public bool HasJustHooked(IDeskGun? gun)
    {
        bool hangs = IsHanging(gun);
        bool isNew = hangs && !wasHanging;
        wasHanging = hangs;
        return isNew;
    }

    /// <summary>Places a hand whose hook is out. All points are in the player's own frame.</summary>
    public void PointAtHook(IDeskGun gun, Vector3 hook, float drawnBack)
    {
        var direction = Maths.NormalizeSafely(hook - place);
        // The up of before, so that a hook straight above turns no wrist.
        var up = Vector3.Transform(Vector3.UnitY, device.Pose.Rotation * gun.barrelTurn);
        device.Pose = new Pose(place - direction * drawnBack, Maths.LookRotation(direction, up) * Quaternion.Inverse(gun.barrelTurn));
    }

    public void PointAtAim(IDeskGun? gun, Pose eye, Vector3 aim)
    {
        place = eye.Position + Vector3.Transform(besideEye, eye.Rotation);
        var up = Vector3.Transform(Vector3.UnitY, eye.Rotation);
        var turn = gun?.barrelTurn ?? Quaternion.Identity;
        device.Pose = new Pose(place, Maths.LookRotation(aim - place, up) * Quaternion.Inverse(turn));
    }
}
