using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.Movers;

/// <summary>Flies after something, or keeps a distance to it. Without anything it flies to the middle of the world.</summary>
public class FollowTarget : MoveToPosition
{
    public GameObject? transformTarget;

    /// <summary>Goes no nearer than that.</summary>
    public float followRange;

    protected override void OnPhysicsStep()
    {
        positionTarget = transformTarget.Exists() ? GoalAt(transformTarget.Position) : Vector3.Zero;
        base.OnPhysicsStep();
    }

    private Vector3 GoalAt(Vector3 place) =>
        followRange > 0 ? place + Maths.NormalizeSafely(Position - place) * followRange : place;
}
