using System.Numerics;

namespace Vorax.Engine;

/// <summary>
/// A surface of triangles, for level geometry that stands still. Only its outer side is solid: seen from there the corners
/// of each triangle run clockwise.
/// </summary>
public sealed class MeshCollider : Collider
{
    public void SetMesh(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices) { }
}
