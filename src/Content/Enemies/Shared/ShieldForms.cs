namespace Vorax.Content.Enemies;

/// <summary>Balls of five- and six-cornered cells, one metre across, and the cells themselves.</summary>
internal static class ShieldForms
{
    private const float Radius = 0.5f;

    /// <summary>Share of its place that a single cell fills: the rest is the gap to its neighbours.</summary>
    private const float Fill = 0.97f;

    /// <summary>Black vertices mark the middles of 42 or 92 cells.</summary>
    public static readonly Mesh CoarseGuide = BuildGuide(2);
    public static readonly Mesh FineGuide = BuildGuide(3);

    public static readonly Mesh Pentagon = BuildCell(5);
    public static readonly Mesh Hexagon = BuildCell(6);

    /// <summary>The coarse ball as one mesh, for shields of which there are many.</summary>
    public static readonly Mesh Skin = BuildSkin(CoarseGuide);

    // A ball of triangles, each edge of the icosahedron cut into so many steps. Its corners are the cells' middles, and
    // the middles of its triangles are the cells' corners.
    private static Mesh BuildGuide(int steps)
    {
        var solid = new MeshBuilder().Sphere(Vector3.Zero, 1, 0).Build("Icosahedron");
        var around = new Dictionary<Vector3, List<Vector3>>();
        for (int i = 0; i < solid.Triangles.Length; i += 3)
        {
            var a = solid.Vertices[solid.Triangles[i]];
            var b = solid.Vertices[solid.Triangles[i + 1]];
            var c = solid.Vertices[solid.Triangles[i + 2]];
            Vector3 Point(int x, int y) => Vector3.Normalize(a * (steps - x - y) + b * x + c * y);
            for (int x = 0; x < steps; x++)
            {
                for (int y = 0; x + y < steps; y++)
                {
                    AddCorner(around, Point(x, y), Point(x + 1, y), Point(x, y + 1));
                    if (x + y + 1 < steps)
                        AddCorner(around, Point(x + 1, y), Point(x + 1, y + 1), Point(x, y + 1));
                }
            }
        }
        return Join(around);
    }

    private static void AddCorner(Dictionary<Vector3, List<Vector3>> around, Vector3 a, Vector3 b, Vector3 c)
    {
        var corner = Vector3.Normalize(a + b + c);
        foreach (var middle in (Vector3[])[a, b, c])
        {
            var key = new Vector3(MathF.Round(middle.X, 3), MathF.Round(middle.Y, 3), MathF.Round(middle.Z, 3));
            if (!around.TryGetValue(key, out var corners))
                around[key] = corners = [];
            corners.Add(corner);
        }
    }

    private static Mesh Join(Dictionary<Vector3, List<Vector3>> around)
    {
        var vertices = new List<Vector3>();
        var colors = new List<Color>();
        var triangles = new List<int>();
        foreach (var (key, corners) in around)
        {
            var outwards = Vector3.Normalize(key);
            var up = Vector3.Normalize(corners[0] - outwards * Vector3.Dot(corners[0], outwards));
            var side = Vector3.Cross(outwards, up);
            corners.Sort((one, other) => AngleOf(one).CompareTo(AngleOf(other)));
            float AngleOf(Vector3 corner) => MathF.Atan2(Vector3.Dot(corner, side), Vector3.Dot(corner, up));

            int middle = vertices.Count;
            // In the plane of its corners, so that cells lie flat.
            vertices.Add(outwards * (Radius * corners.Average(corner => Vector3.Dot(corner, outwards))));
            colors.Add(Color.Black);
            for (int i = 0; i < corners.Count; i++)
            {
                vertices.Add(corners[i] * Radius);
                colors.Add(Color.White);
                triangles.AddRange([middle, middle + 1 + i, middle + 1 + (i + 1) % corners.Count]);
            }
        }
        var normals = vertices.ConvertAll(Vector3.Normalize);
        return new Mesh("Shield guide", [.. vertices], [.. triangles], [.. normals], [.. colors]);
    }

    // uv.x runs from 0 in the middle to 1 at the rim.
    private static Mesh BuildCell(int corners)
    {
        var cell = new MeshBuilder();
        for (int i = 0; i < corners; i++)
            cell.Face([Vector3.Zero, Corner(i + 1), Corner(i)], [new(0, 0), new(1, 0), new(1, 0)]);
        return cell.Build("Shield cell");

        Vector3 Corner(int index)
        {
            float angle = index * MathF.Tau / corners;
            return new Vector3(MathF.Sin(angle), -MathF.Cos(angle), 0) * Fill;
        }
    }

    // uv.y gives each cell a number of its own.
    private static Mesh BuildSkin(Mesh guide)
    {
        var skin = new MeshBuilder();
        for (int i = 0; i < guide.Triangles.Length; i += 3)
        {
            int middle = guide.Triangles[i];
            float own = middle / (float)guide.Vertices.Length;
            var (a, b) = (guide.Vertices[guide.Triangles[i + 1]], guide.Vertices[guide.Triangles[i + 2]]);
            skin.Face([guide.Vertices[middle], a, b], [new(0, own), new(1, own), new(1, own)]);
        }
        return skin.Build("Shield");
    }
}
