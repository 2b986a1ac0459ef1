using System.Runtime.CompilerServices;

namespace Vorax;

/// <summary>
/// What the neighbours make an enemy want: keep its distance, fly their way, stay in their middle. It looks around now and
/// then and remembers in between.
/// </summary>
internal sealed class Flocking
{
    private const int MostNeighbors = 64;

    private Vector3 cachedFlockingDirection;
    private float flockingCalcTimer;

    [InlineArray(MostNeighbors)]
    private struct Neighbors
    {
        private Collider first;
    }

    public void Begin(float firstLookAfter)
    {
        cachedFlockingDirection = Vector3.Zero;
        flockingCalcTimer = firstLookAfter;
    }

    public Vector3 Pull(IFlyer self, FlightController owner, Vector3 position, float deltaTime)
    {
        flockingCalcTimer -= deltaTime;
        if (flockingCalcTimer <= 0)
        {
            LookAround(self, owner, position);
            flockingCalcTimer = owner.movementSettings.calculationFrequency;
        }
        return cachedFlockingDirection;
    }

    private void LookAround(IFlyer self, FlightController owner, Vector3 position)
    {
        var settings = owner.movementSettings;
        var room = new Neighbors();
        Span<Collider> found = room;
        int n = owner.World.Physics.OverlapSphere(position, settings.neighborDistance, found, settings.neighborLayerMask);
        if (n == 0)
            return;

        var seed = (self.Leader ?? self).Object;
        var sumForward = seed.Forward;
        var sumPosition = seed.Position;
        var separation = Vector3.Zero;
        int count = 0;
        foreach (var collider in found[..n])
        {
            if (collider.Body is not { } body)
                continue;
            if (body.Get<IFlyer>() is not { } other)
            {
                separation += GoToPosition.GetSeparationVector(position, collider.ClosestPoint(position), settings.neighborDistance);
                continue;
            }
            if (other == self || settings.ignoredEntityTypes.Contains(other.kind))
                continue;
            var place = other.Object.Position;
            float distance = self.IsSquadMate(other) ? settings.squadNeighborDistance : settings.neighborDistance;
            separation += GoToPosition.GetSeparationVector(position, place, distance);
            sumForward += other.Object.Forward;
            sumPosition += place;
            count++;
        }

        cachedFlockingDirection = separation * settings.separationWeight;
        if (count == 0)
            return;
        if (owner.Rules.FlockCountsItsLeader)
            count++;
        var alignment = sumForward / count;
        var cohesion = Maths.NormalizeSafely(sumPosition / count - position);
        cachedFlockingDirection += alignment * settings.alignmentWeight + cohesion * settings.cohesionWeight;
        cachedFlockingDirection *= settings.totalWeight;
    }
}
