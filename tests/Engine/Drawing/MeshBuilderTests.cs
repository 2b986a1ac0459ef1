/*
 * Builds solids with `MeshBuilder` and judges the meshes by geometry alone, without comparing
 * vertex lists. Each row of `Solids` brings a name, an action that adds the parts and the volume
 * expected of them. The theory builds the mesh, measures it with `Volume`, asks `OpenEdges` for
 * gaps and then compares the normals with the winding of the triangles. A second test covers how
 * the crease angle decides between smooth and sharp normals.
 */
namespace Vorax.Tests;

public class MeshBuilderTests
{
    private const float Pi = MathF.PI;

    /// <summary>
    /// A concave outline with an area of 1.5, so an extrusion by 2 must hold 3. It runs clockwise
    /// with y upwards; the reversed row proves that the drawing direction does not turn the body
    /// inside out.
    /// </summary>
    private static readonly Vector2[] Arrow = [new(0, 2), new(1, 0), new(0, 0.5f), new(-1, 0)];

    /// <summary>
    /// Expected volumes come from school formulas: the cone has radius 1 and height 3, hence Pi,
    /// and each of the bevel's twelve edges loses about 0.1 * 0.1 / 2 * 2 = 0.01. High side counts
    /// bring round bodies near their formula. In the row with `Drop`, the corner sum is three times
    /// a triangle's centre: about 1.66 for the inner box and 3.3 for the outer, so the limit of 2
    /// removes just the inner one.
    /// </summary>
    public static TheoryData<string, Action<MeshBuilder>, float> Solids => new()
    {
        { "box", b => b.Box(new Vector3(5, 0, 0), new Vector3(1, 2, 3)), 6 },
        { "bevelled box", b => b.Box(Vector3.Zero, new Vector3(2), 0.1f), 8 - 12 * 0.01f + 0.02f },
        { "sphere", b => b.Sphere(new Vector3(0, 9, 0), 1, 4), 4 * Pi / 3 },
        { "cylinder", b => b.Cylinder(Vector3.Zero, new Vector3(0, 3, 0), 1, 200), 3 * Pi },
        { "leaning cone", b => b.Cone(new Vector3(1), new Vector3(1, 1, 4), 1, sides: 200), Pi },
        { "crystal", b => b.Crystal(Vector3.Zero, new Vector3(-3, 0, 0), 1, 200), Pi },
        { "torus", b => b.Torus(Vector3.Zero, Vector3.UnitY, 3, 0.5f, 200, 100), 2 * Pi * 3 * Pi * 0.25f },
        { "tube", b => b.Tube([Vector3.Zero, new Vector3(0, 0, 2), new Vector3(0, 0, 5)], 1, 200), 5 * Pi },
        { "arrow", b => b.Extrude(Arrow, 2), 3 },
        { "arrow drawn the other way round", b => b.Extrude([.. Arrow.Reverse()], 2), 3 },
        { "mirrored place", b => { b.Place = Matrix4x4.CreateScale(-2, 1, 1); b.Box(Vector3.Zero, Vector3.One); }, 2 },
        { "mirror image", b => b.Box(new Vector3(2, 0, 0), Vector3.One).Mirror(), 2 },
        { "box without the one inside it", b => b.Box(Vector3.Zero, new Vector3(2)).Box(Vector3.Zero, Vector3.One).Drop(static (a, b, c) => (a + b + c).Length() < 2), 8 },
        { "ring of parts", b => b.Around(Vector3.UnitY, 5, p => p.Box(new Vector3(4, 0, 0), Vector3.One)), 5 },
    };

    [Theory]
    [MemberData(nameof(Solids))]
    public void Solids_are_closed_and_face_outwards(string name, Action<MeshBuilder> add, float volume)
    {
        var builder = new MeshBuilder();
        add(builder);
        var mesh = builder.Build(name);
        // The volume is signed, so a body wound inside out fails here too. The tolerance grows
        // with the body because flat faces never quite fill a round shape.
        Assert.Equal(volume, Volume(mesh), volume * 0.02f);
        Assert.Empty(OpenEdges(mesh));
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            var facing = Vector3.Cross(mesh.Vertices[b] - mesh.Vertices[a], mesh.Vertices[c] - mesh.Vertices[a]);
            Assert.True(Vector3.Dot(facing, mesh.Normals[a]) >= 0, "A normal looks into the body.");
        }
    }

    [Fact]
    public void Edges_flatter_than_the_crease_are_smooth_and_sharper_ones_stay()
    {
        var ball = new MeshBuilder { CreaseDegrees = 40 }.Sphere(Vector3.Zero, 1, 2).Build("ball");
        // On a unit ball around the origin a vertex is its own ideal normal, so the dot product
        // shows the smoothing directly.
        for (int i = 0; i < ball.Vertices.Length; i++)
            Assert.True(Vector3.Dot(ball.Vertices[i], ball.Normals[i]) > 0.99f);
        var box = new MeshBuilder { CreaseDegrees = 40 }.Box(Vector3.Zero, Vector3.One).Build("box");
        // A box's edges turn by 90 degrees, more than 40, so each normal must stay on an axis. One
        // smoothed across a corner would have about 0.577 as its largest part.
        foreach (var normal in box.Normals)
            Assert.Equal(1, Math.Max(Math.Abs(normal.X), Math.Max(Math.Abs(normal.Y), Math.Abs(normal.Z))), 0.001f);
    }

    /// <summary>
    /// Adds up signed tetrahedra between the origin and each triangle. Parts outside the body
    /// cancel, so the origin may lie anywhere, but the mesh must be closed.
    /// </summary>
    private static float Volume(Mesh mesh)
    {
        float six = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]];
            var b = mesh.Vertices[mesh.Triangles[i + 1]];
            var c = mesh.Vertices[mesh.Triangles[i + 2]];
            six += Vector3.Dot(a, Vector3.Cross(b, c));
        }
        return six / 6;
    }

    // In a closed body each edge is used once in each direction.
    private static IEnumerable<(Vector3, Vector3)> OpenEdges(Mesh mesh)
    {
        var uses = new Dictionary<(Vector3, Vector3), int>();
        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            // Leads from a triangle's last corner back to its first: 3 goes to 4, 4 to 5 and 5 to
            // 3.
            int next = i % 3 == 2 ? i - 2 : i + 1;
            var from = Rounded(mesh.Vertices[mesh.Triangles[i]]);
            var to = Rounded(mesh.Vertices[mesh.Triangles[next]]);
            if (from == to)
                continue;
            // Two neighbours walk their shared edge in opposite directions and bring both entries
            // back to 0. A gap, or a neighbour wound the wrong way, leaves a remainder.
            uses[(from, to)] = uses.GetValueOrDefault((from, to)) + 1;
            uses[(to, from)] = uses.GetValueOrDefault((to, from)) - 1;
        }
        return uses.Where(u => u.Value != 0).Select(u => u.Key);
    }

    /// <summary>
    /// Edges are matched by position, as sharp edges may have several vertices in one place.
    /// Rounding absorbs float noise, and adding 0f turns negative zero into plain zero.
    /// </summary>
    private static Vector3 Rounded(Vector3 point) =>
        new(MathF.Round(point.X, 3) + 0f, MathF.Round(point.Y, 3) + 0f, MathF.Round(point.Z, 3) + 0f);
}
