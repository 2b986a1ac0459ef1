using System.Numerics;

namespace Vorax.Engine;

/// <summary>The convex skin around some points; meant for a few dozen of them.</summary>
public sealed class HullCollider : Collider
{
    public void SetPoints(ReadOnlySpan<Vector3> points) { }
}
