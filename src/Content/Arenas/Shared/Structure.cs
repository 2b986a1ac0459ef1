namespace Vorax.Content.Arenas;

/// <summary>
/// Something that stands in an arena, put together piece by piece: its form and the few simple shapes that one
/// bumps into.
/// </summary>
internal sealed class Structure(string name, Material? surface = null)
{
    private static readonly Material UsualSurface = new(SceneryShaders.Still);

    private readonly List<(Vector3 Center, Vector3 Size, Quaternion Turn)> solids = [];
    private readonly List<(Vector3 Center, float Radius)> balls = [];
    private readonly List<(Vector3 Foot, Vector3 Top, float Width, float TopWidth)> tapers = [];
    private readonly List<Vector3[]> hulls = [];
    private Mesh? mesh;

    /// <summary>Colours without opacity shine.</summary>
    public MeshBuilder Form { get; } = new();

    /// <summary>A box that is also solid.</summary>
    public Structure Block(Color color, Vector3 center, Vector3 size, float bevel = 0)
    {
        Form.Paint(color).Box(center, size, bevel);
        return Solid(center, size);
    }

    /// <summary>A column that narrows or widens towards its top.</summary>
    public Structure Column(Color color, Vector3 foot, Vector3 top, float radius, float topRadius, int sides = 8) =>
        Round(color, foot, top, sides, new(0, 0), new(radius, 0), new(topRadius, 1), new(0, 1));

    /// <summary>A profile turned around the line between two points, as of a lathe. It must not bend inwards.</summary>
    public Structure Round(Color color, Vector3 from, Vector3 to, int sides, params ReadOnlySpan<Vector2> profile)
    {
        int before = Form.Count;
        Form.Paint(color).Lathe(from, to, sides, profile);
        return HullAfter(before);
    }

    /// <summary>A convex outline, given in x and y, that goes from -z to +z.</summary>
    public Structure Slab(Color color, ReadOnlySpan<Vector2> outline, float depth)
    {
        int before = Form.Count;
        Form.Paint(color).Extrude(outline, depth);
        return HullAfter(before);
    }

    /// <summary>Solid without being seen, between two squares: nothing to stand on where a tower narrows.</summary>
    public Structure Taper(Vector3 foot, Vector3 top, float width, float topWidth)
    {
        tapers.Add((foot, top, width, topWidth));
        return this;
    }

    /// <summary>Makes solid what was added to the form after its first corners: the convex skin around all of that.</summary>
    public Structure HullAfter(int count) => Hull(Form, count);

    /// <summary>Solid without being seen: the convex skin around something.</summary>
    public Structure Hull(MeshBuilder form, int after = 0)
    {
        hulls.Add(form.CornersAfter(after));
        return this;
    }

    /// <summary>Solid without being seen.</summary>
    public Structure Solid(Vector3 center, Vector3 size, Quaternion? turn = null)
    {
        solids.Add((center, size, turn ?? Quaternion.Identity));
        return this;
    }

    /// <summary>A ball, solid all round.</summary>
    public Structure Ball(Color color, Vector3 center, float radius)
    {
        Form.Paint(color).Sphere(center, radius, 2);
        balls.Add((center, radius));
        return this;
    }

    /// <summary>Puts one up. What is built several times is drawn in one call.</summary>
    public GameObject Build(Vector3 place = default, float turn = 0) => Build(place, Maths.Euler(0, turn, 0));

    /// <summary>For what has tipped over.</summary>
    public GameObject Build(Vector3 place, Quaternion turn)
    {
        var made = new GameObject(name) { Layer = Layers.Environment };
        made.SetPose(place, turn);
        made.Add<MeshRenderer>().Show(mesh ??= Form.Build(name), surface ?? UsualSurface);
        foreach (var (center, size, slant) in solids)
            AddSolid(made, center, slant).Add<BoxCollider>().Size = size;
        foreach (var (center, radius) in balls)
            AddSolid(made, center, Quaternion.Identity).Add<SphereCollider>().Radius = radius;
        foreach (var (foot, top, width, topWidth) in tapers)
            AddSolid(made, foot, Maths.LookRotation(top - foot)).Add<HullCollider>().SetPoints(Corners(Vector3.Distance(foot, top), width, topWidth));
        foreach (var corners in hulls)
            AddSolid(made, corners[0], Quaternion.Identity).Add<HullCollider>().SetPoints([.. corners.Select(corner => corner - corners[0])]);
        return made.Enter();
    }

    /// <summary>Walls of windows are glass, rock is stone, and all else is steel.</summary>
    private ImpactMaterialAsset Substance =>
        surface is null ? Impacts.Metal : surface.Shader == FacadeShader.Shader ? Impacts.Glass : Impacts.Stone;

    private GameObject AddSolid(GameObject to, Vector3 place, Quaternion turn)
    {
        var solid = new GameObject("Solid", to) { Layer = Layers.Environment };
        solid.SetLocalPose(place, turn);
        solid.Answers(Substance);
        return solid;
    }

    private static Vector3[] Corners(float length, float width, float endWidth)
    {
        var corners = new Vector3[8];
        for (int i = 0; i < corners.Length; i++)
        {
            float half = (i < 4 ? width : endWidth) / 2;
            corners[i] = new Vector3((i & 1) == 0 ? -half : half, (i & 2) == 0 ? -half : half, i < 4 ? 0 : length);
        }
        return corners;
    }
}
