namespace Vorax.Places;

/// <summary>
/// Flies after something, or keeps a distance to it, apart from the others who do: on the same way they would end up as one. Without
/// anything it flies to the middle of the world.
/// </summary>
public class FollowTarget : MoveToPosition
{
    private const int MostNeighbors = 64;

    public GameObject? transformTarget;

    /// <summary>Goes no nearer than that.</summary>
    public float followRange;

    /// <summary>Metres from which on it minds the others; 0: never.</summary>
    public float neighborDist;
    public int neighborLayerMask;

    private readonly Collider[] neighbors = new Collider[MostNeighbors];

    protected virtual Vector3? Goal => transformTarget.OrNone()?.Position;

    /// <summary>Metres that it wants between itself and that one.</summary>
    protected virtual float RoomBeside(FollowTarget other) => neighborDist;

    protected override void OnPhysicsStep()
    {
        positionTarget = Goal is { } goal
            ? goal + Maths.NormalizeSafely(Position - goal) * followRange + Separation() * Vector3.Distance(Position, goal)
            : Vector3.Zero;
        base.OnPhysicsStep();
    }

    private Vector3 Separation()
    {
        var sum = Vector3.Zero;
        int count = neighborDist > 0 ? World.Physics.OverlapSphere(Position, neighborDist, neighbors, neighborLayerMask) : 0;
        foreach (var neighbor in neighbors.AsSpan(0, count))
        {
            if (neighbor.Body?.Get<FollowTarget>() is { } other && other != this)
                sum += GoToPosition.GetSeparationVector(Position, other.Position, RoomBeside(other));
        }
        return sum;
    }
}
