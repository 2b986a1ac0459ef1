using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Vorax.Engine;

internal sealed class PlacedHull(Collider owner) : PlacedShape(owner)
{
    private Vector3[] points = [];
    private Bounds box;

    /// <summary>False when the points enclose nothing.</summary>
    public bool Set(ReadOnlySpan<Vector3> corners, in Matrix4x4 placement)
    {
        if (points.Length != corners.Length)
            points = new Vector3[corners.Length];
        for (int i = 0; i < points.Length; i++)
        {
            points[i] = Vector3.Transform(corners[i], placement);
            if (i == 0)
                box = new Bounds(points[0], Vector3.Zero);
            box.Encapsulate(points[i]);
        }
        Center = Vector3.Zero;
        foreach (var point in points)
            Center += point / points.Length;
        return box.Size is { X: > 0, Y: > 0, Z: > 0 };
    }

    protected override Vector3 Extent => box.Size;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 way = direction;
        int best = 0;
        float farthest = float.NegativeInfinity;
        for (int i = 0; i < points.Length; i++)
        {
            float reach = Vector3.Dot(points[i], way);
            if (reach > farthest)
            {
                farthest = reach;
                best = i;
            }
        }
        result = points[best];
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        bool isOutside = NarrowPhase.Distance(
            this, SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out var nearest, out _, out _, out _);
        return isOutside ? nearest : point;
    }
}
