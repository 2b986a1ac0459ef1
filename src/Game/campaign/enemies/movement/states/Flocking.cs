/*
 * Adds up three pulls on an enemy from what is around it: away from what is too near, along the
 * neighbours' headings and towards their middle. Begin clears the remembered pull and sets the
 * time to the first look; Pull is then called with the time passed and returns the remembered
 * direction, which LookAround renews when the timer runs out.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Vorax.Engine;

namespace Vorax.Campaign.AI.Movement;

/// <summary>
/// What the neighbours make an enemy want: keep its distance, fly their way, stay in their middle. It looks around now and
/// then and remembers in between.
/// </summary>
internal sealed class Flocking
{
    private const int MostNeighbors = 64;

    private Vector3 cachedFlockingDirection;
    private float flockingCalcTimer;

    /// <summary>
    /// Keeps its slots within the method's frame, so that a look needs no array on the heap.
    /// </summary>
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

    public Vector3 Pull(GrappleEnemy self, MovementSettings settings, Vector3 position, float deltaTime)
    {
        flockingCalcTimer -= deltaTime;
        if (flockingCalcTimer <= 0)
        {
            LookAround(self, settings, position);
            // Used as an interval in spite of its name: 0.5 means one look in each half second.
            flockingCalcTimer = settings.calculationFrequency;
        }
        return cachedFlockingDirection;
    }

    private void LookAround(GrappleEnemy self, MovementSettings settings, Vector3 position)
    {
        var room = new Neighbors();
        Span<Collider> found = room;
        int n = self.World.Physics.OverlapSphere(position, settings.neighborDistance, found, settings.neighborLayerMask);
        if (n == 0)
            return;

        // The leader, or the enemy itself, is summed in but not counted: that draws a flock together and along.
        var seed = self.leader.OrNone() ?? self;
        var sumForward = seed.Object.Forward;
        var sumPosition = seed.Position;
        var separation = Vector3.Zero;
        int count = 0;
        foreach (var collider in found[..n])
        {
            if (collider.Body is not { } body)
                continue;
            if (body.Get<GrappleEnemy>() is not { } other)
            {
                // A body that is no enemy only pushes away, measured from its nearest point, since
                // the centre of a large one may be far off.
                separation += GoToPosition.GetSeparationVector(position, collider.ClosestPoint(position), settings.neighborDistance);
                continue;
            }
            if (other == self || settings.ignoredEntityTypes.Contains(other.type))
                continue;
            var place = other.Position;
            float distance = self.IsSquadMate(other) ? settings.squadNeighborDistance : settings.neighborDistance;
            separation += GoToPosition.GetSeparationVector(position, place, distance);
            sumForward += other.Object.Forward;
            sumPosition += place;
            count++;
        }

        cachedFlockingDirection = separation * settings.separationWeight;
        // Without a counted neighbour the divisions below would be by zero, so only the separation
        // stays.
        if (count == 0)
            return;
        // Not normalised: with three neighbours that all face as the seed does, its length is 4 /
        // 3.
        var alignment = sumForward / count;
        var cohesion = Maths.NormalizeSafely(sumPosition / count - position);
        cachedFlockingDirection += alignment * settings.alignmentWeight + cohesion * settings.cohesionWeight;
        cachedFlockingDirection *= settings.totalWeight;
    }
}
