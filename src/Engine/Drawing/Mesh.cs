using System.Numerics;

namespace Vorax.Engine;

/// <summary>A run of triangles that has a material of its own; counted in corners.</summary>
public readonly record struct SubMesh(int Start, int Count);

/// <summary>
/// A form made of triangles, for drawing, for colliders and for whoever reads it. A triangle a, b, c faces where
/// cross(b - a, c - a) points. <see cref="MeshBuilder"/> makes them.
/// </summary>
public sealed class Mesh
{
    private readonly int[] triangles;
    private readonly SubMesh[] subMeshes;
    private Vector3[] vertices;
    private Vector3[] normals;
    private Color[] colors;
    private Vector2[] uvs;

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

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    /// <summary>What the renderer keeps about this mesh.</summary>
    internal object? DeviceCopy { get; set; }

    /// <summary>Moves the vertices; normals are worked out anew when none are given.</summary>
    public void Update(Vector3[] newVertices, Vector3[]? newNormals = null)
    {
        if (newVertices.Length != vertices.Length)
            throw new ArgumentException($"{Name} has {vertices.Length} vertices, not {newVertices.Length}.");
        vertices = newVertices;
        normals = newNormals ?? MeshNormals.Smooth(newVertices, triangles);
        Bounds = BoundsOf(newVertices);
        Version++;
    }

    public void Paint(Color[] newColors)
    {
        if (newColors.Length != vertices.Length)
            throw new ArgumentException($"{Name} has {vertices.Length} vertices, not {newColors.Length}.");
        colors = newColors;
        Version++;
    }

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
