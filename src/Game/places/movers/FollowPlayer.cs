namespace Vorax.Places;

/// <summary>Flies after the head of its prey, apart from the others who do: on the same way they would end up as one.</summary>
public sealed class FollowPlayer : FollowTarget
{
    private const int MostNeighbors = 64;

    /// <summary>Metres from which on it minds the others; 0: never.</summary>
    public float neighborDist;
    public int neighborLayerMask;

    private readonly Collider[] neighbors = new Collider[MostNeighbors];

    protected override Vector3? Goal =>
        Prey.Of(this)?.eyes.Position is { } eyes ? eyes + Separation() * Vector3.Distance(Position, eyes) : null;

    private Vector3 Separation()
    {
        var sum = Vector3.Zero;
        int count = neighborDist > 0 ? World.Physics.OverlapSphere(Position, neighborDist, neighbors, neighborLayerMask) : 0;
        foreach (var neighbor in neighbors.AsSpan(0, count))
        {
            if (neighbor.Body?.Get<FollowPlayer>() is { } other && other != this)
                sum += GoToPosition.GetSeparationVector(Position, other.Position, neighborDist);
        }
        return sum;
    }
}
