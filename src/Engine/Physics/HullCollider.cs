using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

/// <summary>The convex skin around some points; meant for a few dozen of them.</summary>
public sealed class HullCollider : Collider
{
    private readonly PlacedHull hull;
    private readonly RigidBodyShape[] shapes;
    private Vector3[] points = [];

    public HullCollider() => shapes = [hull = new PlacedHull(this)];

    public void SetPoints(ReadOnlySpan<Vector3> corners)
    {
        points = corners.ToArray();
        Reshape();
    }

    private protected override RigidBodyShape[] Shapes => shapes;

    private protected override bool Fit(in Matrix4x4 placement) => hull.Set(points, placement);
}
