namespace Vorax.Places;

/// <summary>Turns to something, whatever else turns its object.</summary>
public class LookAtTarget : Component
{
    /// <summary>Share of the way to the wanted facing that it turns in a second.</summary>
    public float rotationSpeed = 30;
    public GameObject? target;

    private Quaternion lastRotation;

    /// <summary>None: it keeps looking where it looks.</summary>
    protected virtual Vector3? AimPoint => target.OrNone()?.Position;

    protected override void OnEnable() => lastRotation = Rotation;

    protected override void OnPhysicsStep()
    {
        if (AimPoint is not { } point)
            return;
        var goal = Maths.LookRotation(point - Position);
        Rotation = lastRotation = Maths.Slerp(lastRotation, goal, rotationSpeed * Clock.PhysicsDelta);
    }
}
