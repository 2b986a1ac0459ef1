namespace Vorax.Engine;

internal static class MeshNormals
{
    /// <summary>One normal a vertex, the mean of the triangles that use it, large ones counting more.</summary>
    public static Vector3[] Smooth(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles)
    {
        var normals = new Vector3[vertices.Length];
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var facing = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
            normals[a] += facing;
            normals[b] += facing;
            normals[c] += facing;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = Maths.NormalizeSafely(normals[i]);
        return normals;
    }
}
