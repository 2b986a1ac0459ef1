/*
 * Searches the tree depth first with a stack of nodes that wait, each with its distance, and skips
 * those beyond a limit that may shrink on the way. Follow takes the limit from the probe,
 * ClosestPoint from the best point so far. Both share the stack and its count, so a visitor must
 * not start another search on the same instance.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>Walks the simulation's tree of shapes, the nearest branch first.</summary>
internal sealed class ShapeTree(DynamicTree tree)
{
    /// <summary>
    /// Grows by doubling and is kept from one search to the next, so only an unusually deep one
    /// allocates.
    /// </summary>
    private (int Node, float Distance)[] waiting = new (int, float)[64];
    private int count;

    /// <summary>Shows a visitor each shape that the probe may meet, until what is left is too far away.</summary>
    public void Follow<T>(ref Probe probe, ref T visitor) where T : struct, IShapeVisitor
    {
        Start();
        // The limit is read anew for each node: a visitor that shortens the probe also rules out
        // branches already waiting.
        while (TakeNext(probe.Longest, out int index))
        {
            ref readonly var node = ref tree.Nodes[index];
            if (node.IsLeaf)
                visitor.Visit((RigidBodyShape)node.Proxy!, ref probe);
            else
                AwaitBoth(node.Left, probe.Reach(tree.Nodes[node.Left].ExpandedBox), node.Right, probe.Reach(tree.Nodes[node.Right].ExpandedBox));
        }
    }

    /// <summary>The point of one collider nearest to another point.</summary>
    public Vector3 ClosestPoint(Collider collider, Vector3 point)
    {
        // Stays the answer if no shape of the collider is in the tree.
        var closest = point;
        float squared = float.PositiveInfinity;
        Start();
        // Limit and box distances are both squares here, so they compare without a root.
        while (TakeNext(squared, out int index))
        {
            ref readonly var node = ref tree.Nodes[index];
            if (!node.IsLeaf)
            {
                AwaitBoth(node.Left, SquaredDistance(tree.Nodes[node.Left].ExpandedBox, point), node.Right, SquaredDistance(tree.Nodes[node.Right].ExpandedBox, point));
                continue;
            }
            if (ShapeSpace.OwnerOf(node.Proxy!) != collider)
                continue;
            var candidate = ShapeSpace.ClosestWorldPoint((RigidBodyShape)node.Proxy!, point);
            float distance = Vector3.DistanceSquared(candidate, point);
            if (distance < squared)
                (closest, squared) = (candidate, distance);
        }
        return closest;
    }

    /// <summary>
    /// Zero for a point inside the box, which is then never skipped.
    /// </summary>
    private static float SquaredDistance(in TreeBox box, Vector3 point) =>
        Vector3.DistanceSquared(Vector3.Clamp(point, box.Min, box.Max), point);

    private void Start()
    {
        count = 0;
        if (tree.Root != DynamicTree.NullNode)
            waiting[count++] = (tree.Root, 0);
    }

    /// <summary>
    /// A node may have been near enough when it was put in and too far by now, so the limit is
    /// tested again on the way out.
    /// </summary>
    private bool TakeNext(float longest, out int node)
    {
        while (count > 0)
        {
            (node, float distance) = waiting[--count];
            if (distance <= longest)
                return true;
        }
        node = DynamicTree.NullNode;
        return false;
    }

    private void AwaitBoth(int left, float toLeft, int right, float toRight)
    {
        if (count + 2 > waiting.Length)
            Array.Resize(ref waiting, waiting.Length * 2);
        // The farther one goes in first, so that the nearer comes out next: with 2 on the left and
        // 5 on the right they swap, 5 is pushed, then 2, and 2 is taken.
        if (toLeft < toRight)
            (left, toLeft, right, toRight) = (right, toRight, left, toLeft);
        if (toLeft < float.PositiveInfinity)
            waiting[count++] = (left, toLeft);
        if (toRight < float.PositiveInfinity)
            waiting[count++] = (right, toRight);
    }
}

internal interface IShapeVisitor
{
    void Visit(RigidBodyShape shape, ref Probe probe);
}
