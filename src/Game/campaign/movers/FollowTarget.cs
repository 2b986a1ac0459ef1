using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.Movers;

/// <summary>Flies after something, or keeps a distance to it. Without anything it flies to the middle of the world.</summary>
public class FollowTarget : MoveToPosition
{
    public GameObject? transformTarget;

    /// <summary>Goes no nearer than that.</summary>
    public float followRange;

    protected virtual Vector3 Goal => transformTarget.OrNone()?.Position ?? Vector3.Zero;

    protected override void OnPhysicsStep()
    {
        var goal = Goal;
        positionTarget = followRange > 0 ? goal + Maths.NormalizeSafely(Position - goal) * followRange : goal;
        base.OnPhysicsStep();
    }
}
