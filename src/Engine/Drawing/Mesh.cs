namespace Vorax.Engine;

/// <summary>
/// A form made of triangles, for drawing, for colliders and for whoever reads it. A triangle a, b, c faces where
/// cross(b - a, c - a) points. <see cref="MeshBuilder"/> makes them.
/// </summary>
public sealed class Mesh
{
    private readonly int[] triangles;
    private readonly SubMesh[] subMeshes;
    private readonly Vector3[] vertices;
    private readonly Vector3[] normals;
    private readonly Color[] colors;
    private readonly Vector2[] uvs;

    /// <summary>Arrays may be left empty except the first two; the mesh keeps those it is given.</summary>
    public Mesh(
        string name,
        Vector3[] vertices,
        int[] triangles,
        Vector3[]? normals = null,
        Color[]? colors = null,
        Vector2[]? uvs = null,
        SubMesh[]? subMeshes = null)
    {
        Name = name;
        this.vertices = vertices;
        this.triangles = triangles;
        this.normals = normals ?? MeshNormals.Smooth(vertices, triangles);
        this.colors = colors ?? Filled(vertices.Length, Color.White);
        this.uvs = uvs ?? new Vector2[vertices.Length];
        this.subMeshes = subMeshes ?? [new SubMesh(0, triangles.Length)];
        Bounds = BoundsOf(vertices);
    }

    public string Name { get; }

    public ReadOnlySpan<Vector3> Vertices => vertices;

    public ReadOnlySpan<Vector3> Normals => normals;

    public ReadOnlySpan<Color> Colors => colors;

    public ReadOnlySpan<Vector2> Uvs => uvs;

    /// <summary>Three indices a triangle.</summary>
    public ReadOnlySpan<int> Triangles => triangles;

    public ReadOnlySpan<SubMesh> SubMeshes => subMeshes;

    /// <summary>The box in which it is looked for. May be made larger than the mesh when its shader moves it about.</summary>
    public Bounds Bounds { get; set; }

    /// <summary>A simpler form, of as many sub-meshes, that takes its place where it is small in the picture.</summary>
    public Mesh? Distant { get; set; }

    /// <summary>What the renderer keeps about this mesh.</summary>
    internal object? DeviceCopy { get; set; }

    public override string ToString() => Name;

    private static Bounds BoundsOf(Vector3[] points)
    {
        if (points.Length == 0)
            return default;
        var bounds = Bounds.FromMinMax(points[0], points[0]);
        foreach (var point in points)
            bounds.Encapsulate(point);
        return bounds;
    }

    private static Color[] Filled(int count, Color color)
    {
        var all = new Color[count];
        Array.Fill(all, color);
        return all;
    }
}
