namespace Vorax.Engine;

/// <summary>
/// Puts a mesh together from simple forms. Each call adds to what is there, in the present colour and at the present
/// place. Facets stay flat unless <see cref="CreaseDegrees"/> says how sharp an edge must be to show.
/// </summary>
public sealed partial class MeshBuilder
{
    private readonly List<Vector3> points = [];
    private readonly List<Vector3> facings = [];
    private readonly List<Color> colors = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<List<int>> subMeshes = [[]];

    public Color Color { get; set; } = Color.White;

    /// <summary>Where and how large the next forms are.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>Edges flatter than this are smoothed over.</summary>
    public float CreaseDegrees { get; set; }

    /// <summary>How many corners the faces have by now, all told.</summary>
    public int Count => points.Count;

    public MeshBuilder Paint(Color color)
    {
        Color = color;
        return this;
    }

    /// <summary>Sets the place of the next forms.</summary>
    public MeshBuilder At(Vector3 position, Quaternion? rotation = null, float scale = 1)
    {
        Place = Maths.PoseMatrix(position, rotation ?? Quaternion.Identity, new Vector3(scale));
        return this;
    }

    /// <summary>What follows has a material of its own.</summary>
    public MeshBuilder NextSubMesh()
    {
        subMeshes.Add([]);
        return this;
    }

    /// <summary>A flat, convex face; seen from its front the corners go clockwise.</summary>
    public MeshBuilder Face(params ReadOnlySpan<Vector3> corners) => Face(corners, default);

    public MeshBuilder Face(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector2> uv)
    {
        int first = points.Count;
        foreach (var corner in corners)
            points.Add(Vector3.Transform(corner, Place));
        bool isMirrored = Place.GetDeterminant() < 0;
        var facing = Maths.NormalizeSafely(Facing(first, corners.Length)) * (isMirrored ? -1 : 1);
        for (int i = 0; i < corners.Length; i++)
        {
            facings.Add(facing);
            colors.Add(Color);
            uvs.Add(uv.IsEmpty ? default : uv[i]);
        }
        for (int i = 2; i < corners.Length; i++)
            AddTriangle(first, first + i - 1, first + i, isMirrored);
        return this;
    }

    /// <summary>Adds a finished mesh at the present place, all its sub-meshes in the present one.</summary>
    public MeshBuilder Append(Mesh mesh)
    {
        int first = points.Count;
        bool isMirrored = Place.GetDeterminant() < 0;
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            points.Add(Vector3.Transform(mesh.Vertices[i], Place));
            facings.Add(Maths.NormalizeSafely(Vector3.TransformNormal(mesh.Normals[i], Place)));
            colors.Add(mesh.Colors[i] * Color);
            uvs.Add(mesh.Uvs[i]);
        }
        var corners = mesh.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
            AddTriangle(first + corners[i], first + corners[i + 1], first + corners[i + 2], isMirrored);
        return this;
    }

    /// <summary>Adds the mirror image of everything there is, left to right.</summary>
    public MeshBuilder Mirror()
    {
        int count = points.Count;
        for (int i = 0; i < count; i++)
        {
            points.Add(points[i] * new Vector3(-1, 1, 1));
            facings.Add(facings[i] * new Vector3(-1, 1, 1));
            colors.Add(colors[i]);
            uvs.Add(uvs[i]);
        }
        foreach (var corners in subMeshes)
        {
            int end = corners.Count;
            for (int i = 0; i < end; i += 3)
                corners.AddRange([corners[i] + count, corners[i + 2] + count, corners[i + 1] + count]);
        }
        return this;
    }

    /// <summary>Adds a part several times around an axis through the origin, evenly turned.</summary>
    public MeshBuilder Around(Vector3 axis, int times, Action<MeshBuilder> part)
    {
        var place = Place;
        for (int i = 0; i < times; i++)
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), i * MathF.Tau / times);
            Place = Matrix4x4.CreateFromQuaternion(turn) * place;
            part(this);
        }
        Place = place;
        return this;
    }

    /// <summary>Leaves out triangles that nobody can see, such as those inside of another form.</summary>
    public MeshBuilder Drop(Func<Vector3, Vector3, Vector3, bool> isHidden)
    {
        foreach (var corners in subMeshes)
        {
            int kept = 0;
            for (int i = 0; i < corners.Count; i += 3)
            {
                if (isHidden(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]))
                    continue;
                (corners[kept], corners[kept + 1], corners[kept + 2]) = (corners[i], corners[i + 1], corners[i + 2]);
                kept += 3;
            }
            corners.RemoveRange(kept, corners.Count - kept);
        }
        return this;
    }

    /// <summary>Moves every point there is; points that lie on one another stay together.</summary>
    public MeshBuilder Deform(Func<Vector3, Vector3> move)
    {
        for (int i = 0; i < points.Count; i++)
            points[i] = move(points[i]);
        foreach (var corners in subMeshes)
        {
            for (int i = 0; i < corners.Count; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                var facing = Maths.NormalizeSafely(Vector3.Cross(points[b] - points[a], points[c] - points[a]));
                facings[a] = facings[b] = facings[c] = facing;
            }
        }
        return this;
    }

    /// <summary>Colours every corner there is by its position and the way its face looks.</summary>
    public MeshBuilder Shade(Func<Vector3, Vector3, Color, Color> choose)
    {
        for (int i = 0; i < points.Count; i++)
            colors[i] = choose(points[i], facings[i], colors[i]);
        return this;
    }

    /// <summary>Where the corners are that were added after the first ones, each place once.</summary>
    public Vector3[] CornersAfter(int count) => [.. points.Skip(count).DistinctBy(Rounded)];

    public Mesh Build(string name)
    {
        var triangles = new List<int>();
        var runs = new SubMesh[subMeshes.Count];
        for (int i = 0; i < runs.Length; i++)
        {
            runs[i] = new SubMesh(triangles.Count, subMeshes[i].Count);
            triangles.AddRange(subMeshes[i]);
        }
        var normals = CreaseDegrees > 0 ? SoftenedNormals() : [.. facings];
        return new Mesh(name, [.. points], [.. triangles], normals, [.. colors], [.. uvs], runs);
    }

    private Vector3[] SoftenedNormals()
    {
        float least = MathF.Cos(CreaseDegrees * Maths.DegreesToRadians);
        var meetingAt = new Dictionary<Vector3, List<Vector3>>();
        for (int i = 0; i < points.Count; i++)
        {
            var key = Rounded(points[i]);
            if (!meetingAt.TryGetValue(key, out var meeting))
                meetingAt[key] = meeting = [];
            if (!meeting.Contains(facings[i]))
                meeting.Add(facings[i]);
        }
        var normals = new Vector3[points.Count];
        for (int i = 0; i < normals.Length; i++)
        {
            foreach (var other in meetingAt[Rounded(points[i])])
            {
                if (Vector3.Dot(facings[i], other) >= least)
                    normals[i] += other;
            }
            normals[i] = Maths.NormalizeSafely(normals[i]);
        }
        return normals;
    }

    internal static Vector3 Rounded(Vector3 point)
    {
        const float StepsPerMetre = 4096;
        return new Vector3(
            MathF.Round(point.X * StepsPerMetre), MathF.Round(point.Y * StepsPerMetre), MathF.Round(point.Z * StepsPerMetre));
    }

    private void AddTriangle(int a, int b, int c, bool isMirrored)
    {
        var corners = subMeshes[^1];
        corners.Add(a);
        corners.Add(isMirrored ? c : b);
        corners.Add(isMirrored ? b : c);
    }

    // Twice the area, whatever the corners that lie on one line or on one another.
    private Vector3 Facing(int first, int count)
    {
        var sum = Vector3.Zero;
        for (int i = 2; i < count; i++)
            sum += Vector3.Cross(points[first + i - 1] - points[first], points[first + i] - points[first]);
        return sum;
    }
}
