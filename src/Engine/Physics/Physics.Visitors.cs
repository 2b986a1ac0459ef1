/*
 * Sorts out the shapes that a tree walk or box query hands over: which of them count, and what is
 * kept of them. The visitors look up the owning Collider and drop it by its Met mark or by Wanted
 * before they do any geometry. Overlaps collect in physics.overlapping, casts in Hit or
 * physics.allHits. Marks carry the query's number, so a new number from BeginQuery outdates the
 * old ones without clearing them. A sphere cast looks for overlaps first and then casts under the
 * same number, which is how colliders marked StartedInside stay out of the cast.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;

namespace Vorax.Engine;

// What queries do with each shape that they come across.
public sealed partial class Physics
{
    /// <summary>The colliders that a query is about.</summary>
    private struct Wanted(int mask, Triggers triggers)
    {
        public Collider? Only;
        public Collider? Mover;

        public readonly bool Has(Collider candidate)
        {
            if ((candidate.LayerBit & mask) == 0 || (candidate.IsTrigger && triggers == Triggers.Ignore))
                return false;
            if (Only is not null)
                return candidate == Only;
            // With a Mover set, only what would stop it counts: nothing of its own frame, nothing
            // on a dynamic body and nothing it ignores.
            return Mover is null || Stops(candidate);
        }

        private readonly bool Stops(Collider candidate) =>
            (Mover!.SolidMask & candidate.SolidBit) != 0 && candidate.Carrier is not { IsDynamic: true }
            && candidate.Frame != Mover.Frame && !Mover.Ignores(candidate);
    }

    private struct NearestHit(Wanted wanted, int query) : IShapeVisitor
    {
        public Hit Hit;

        public void Visit(RigidBodyShape shape, ref Probe probe)
        {
            var collider = ShapeSpace.OwnerOf(shape);
            if (collider.Met == (query, StartedInside) || !wanted.Has(collider) || !probe.Meets(shape, out float travelled, out var normal))
                return;
            Hit = probe.HitOn(collider, travelled, normal);
            // Hit is overwritten without comparing distances, so it ends up as the nearest only
            // because the probe is shortened to the last hit here.
            probe.Longest = travelled;
        }
    }

    private readonly struct AllHits(Physics physics, Wanted wanted, int query) : IShapeVisitor
    {
        public void Visit(RigidBodyShape shape, ref Probe probe)
        {
            var collider = ShapeSpace.OwnerOf(shape);
            bool isKnown = collider.Met.Query == query;
            if ((isKnown && collider.Met.Note == StartedInside) || !wanted.Has(collider) || !probe.Meets(shape, out float travelled, out var normal))
                return;
            var hits = physics.allHits;
            if (!isKnown)
            {
                // The note is the index that the next line fills: with two hits listed it is 2,
                // and a nearer shape of the same collider later replaces hits[2]. The list may
                // therefore be sorted only after the walk.
                collider.Met = (query, hits.Count);
                hits.Add(probe.HitOn(collider, travelled, normal));
            }
            else if (travelled < hits[collider.Met.Note].Distance)
            {
                hits[collider.Met.Note] = probe.HitOn(collider, travelled, normal);
            }
        }
    }

    private readonly struct SphereOverlap(Physics physics, Vector3 center, float radius, Wanted wanted, int query) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var collider = ShapeSpace.OwnerOf(proxy);
            if (collider.Met.Query == query || !wanted.Has(collider))
                return;
            if (Vector3.DistanceSquared(ShapeSpace.ClosestWorldPoint((RigidBodyShape)proxy, center), center) > radius * radius)
                return;
            // Marked only once a shape has passed, so a collider's other shapes still get their
            // turn after a miss.
            collider.Met = (query, StartedInside);
            physics.overlapping.Add(collider);
        }
    }

    private readonly struct BoxOverlap(Physics physics, SupportPrimitives.Box box, Vector3 center, Quaternion rotation, Wanted wanted, int query) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var collider = ShapeSpace.OwnerOf(proxy);
            if (collider.Met.Query == query || !wanted.Has(collider))
                return;
            var shape = (RigidBodyShape)proxy;
            ref var carrier = ref shape.RigidBody.Data;
            if (!NarrowPhase.Overlap(shape, box, carrier.Orientation, rotation, carrier.Position, center))
                return;
            collider.Met = (query, StartedInside);
            physics.overlapping.Add(collider);
        }
    }
}
