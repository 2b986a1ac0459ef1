namespace Vorax.Places;

/// <summary>Flies after something, or keeps a distance to it. Without anything it flies to the middle of the world.</summary>
public class FollowTarget : MoveToPosition
{
    public GameObject? transformTarget;

    /// <summary>Goes no nearer than that.</summary>
    public float followRange;

    protected virtual Vector3? Goal => transformTarget.OrNone()?.Position;

    protected override void OnPhysicsStep()
    {
        positionTarget = Goal is { } goal ? goal + Maths.NormalizeSafely(Position - goal) * followRange : Vector3.Zero;
        base.OnPhysicsStep();
    }
}
