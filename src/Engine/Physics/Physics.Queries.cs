using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Vorax.Engine;

public sealed partial class Physics
{
    private const int StartedInside = -1;

    private static readonly Comparison<Hit> NearestFirst = static (a, b) =>
        a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id);

    private readonly List<Collider> overlapping = [];
    private readonly List<Hit> allHits = [];
    private int lastQuery;

    private ShapeTree Tree => field ??= new ShapeTree(Simulation.DynamicTree);

    /// <summary>The nearest hit of a ray, whose direction may have any length. What it begins in does not count.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        BeginQuery();
        return FindNearest(new Probe(origin, direction, 0, distance), new Wanted(mask, triggers), out hit);
    }

    /// <summary>The hits of a ray, one for each collider, nearest first. Returns how many there are, at most as many as there is room for.</summary>
    public int RaycastAll(Vector3 origin, Vector3 direction, Span<Hit> hits, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        BeginQuery();
        return FindAll(new Probe(origin, direction, 0, distance), new Wanted(mask, triggers), hits, 0);
    }

    /// <summary>The nearest hit between two points.</summary>
    public bool Linecast(Vector3 from, Vector3 to, out Hit hit, int mask = Layers.All, Triggers triggers = Triggers.Ignore) =>
        Raycast(from, to - from, out hit, Vector3.Distance(from, to), mask, triggers);

    /// <summary>The nearest hit of a moving sphere. Colliders that it overlaps at the start do not count.</summary>
    public bool SphereCast(Vector3 origin, float radius, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        var wanted = new Wanted(mask, triggers);
        FindOverlapping(origin, radius, wanted);
        return FindNearest(new Probe(origin, direction, radius, distance), wanted, out hit);
    }

    /// <summary>
    /// Everything that a moving sphere meets, one hit for each collider, nearest first. What it overlaps at the start comes
    /// before all others, at distance 0 with the point (0, 0, 0).
    /// </summary>
    public int SphereCastAll(Vector3 origin, float radius, Vector3 direction, Span<Hit> hits, float distance = float.PositiveInfinity, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        var wanted = new Wanted(mask, triggers);
        FindOverlapping(origin, radius, wanted);
        int count = Math.Min(overlapping.Count, hits.Length);
        for (int i = 0; i < count; i++)
            hits[i] = new Hit { Collider = overlapping[i], Normal = -Maths.NormalizeSafely(direction), StartedInside = true };
        return FindAll(new Probe(origin, direction, radius, distance), wanted, hits, count);
    }

    /// <summary>The colliders that a sphere touches. Returns how many there are, at most as many as there is room for.</summary>
    public int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        FindOverlapping(center, radius, new Wanted(mask, triggers));
        return CopyOverlapping(found);
    }

    /// <summary>The colliders that a box touches. Returns how many there are, at most as many as there is room for.</summary>
    public int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int mask = Layers.All, Triggers triggers = Triggers.Ignore)
    {
        Sync();
        var reach = new Bounds(Vector3.Zero, halfSize * 2).Transformed(Matrix4x4.CreateFromQuaternion(rotation));
        var box = new SupportPrimitives.Box(Vector3.Max(halfSize, new Vector3(1e-4f)));
        FindOverlapping(new BoxOverlap(this, box, center, rotation, new Wanted(mask, triggers), BeginQuery()), center + reach.Min, center + reach.Max);
        return CopyOverlapping(found);
    }

    internal bool Raycast(Collider collider, Vector3 origin, Vector3 direction, out Hit hit, float distance)
    {
        Sync();
        BeginQuery();
        return FindNearest(new Probe(origin, direction, 0, distance), new Wanted(Layers.All, Triggers.Include) { Only = collider }, out hit);
    }

    internal Vector3 ClosestPoint(Collider collider, Vector3 point)
    {
        Sync();
        var shapes = collider.PlacedShapes;
        if (!collider.IsPlaced)
            return collider.Object.Position;
        return shapes.Length == 1 ? ShapeSpace.ClosestWorldPoint(shapes[0], point) : Tree.ClosestPoint(collider, point);
    }

    /// <summary>What stands still between two points and would stop a collider there.</summary>
    internal bool FindWall(Collider mover, Vector3 from, Vector3 to, out Hit hit)
    {
        BeginQuery();
        return FindNearest(new Probe(from, to - from, 0, Vector3.Distance(from, to)), new Wanted(Layers.All, Triggers.Ignore) { Mover = mover }, out hit);
    }

    /// <summary>A number for each look around, by which colliders know whether they were met in it.</summary>
    internal int BeginQuery() => ++lastQuery;

    private bool FindNearest(Probe probe, in Wanted wanted, out Hit hit)
    {
        var nearest = new NearestHit(wanted, lastQuery);
        Tree.Follow(ref probe, ref nearest);
        hit = nearest.Hit;
        return hit.Collider is not null;
    }

    private int FindAll(Probe probe, in Wanted wanted, Span<Hit> hits, int count)
    {
        var all = new AllHits(this, wanted, lastQuery);
        allHits.Clear();
        Tree.Follow(ref probe, ref all);
        allHits.Sort(NearestFirst);
        foreach (var hit in allHits)
        {
            if (count < hits.Length)
                hits[count++] = hit;
        }
        return count;
    }

    private void FindOverlapping(Vector3 center, float radius, in Wanted wanted)
    {
        var reach = new Vector3(radius);
        FindOverlapping(new SphereOverlap(this, center, radius, wanted, BeginQuery()), center - reach, center + reach);
    }

    private void FindOverlapping<T>(T overlap, Vector3 min, Vector3 max) where T : struct, ISink<IDynamicTreeProxy>
    {
        overlapping.Clear();
        Simulation.DynamicTree.Query(ref overlap, new JBoundingBox(min, max));
    }

    private int CopyOverlapping(Span<Collider> found)
    {
        int count = Math.Min(overlapping.Count, found.Length);
        for (int i = 0; i < count; i++)
            found[i] = overlapping[i];
        return count;
    }
}
