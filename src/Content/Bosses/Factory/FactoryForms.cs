using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>Works that hang in the air, forty metres high, and the machine that they have built inside.</summary>
internal static class FactoryForms
{
    public const int Hatches = 8;
    public const float HatchRadius = 16.5f;
    public const float HatchHeight = 11;

    // Seen from above, the root at the left.
    private static readonly Vector2[] WingOutline =
        [new(0, 5), new(9, 7), new(21, 3), new(30, -11), new(21, -6), new(15, -15), new(10, -6), new(5, -10), new(0, -7)];

    public static readonly Mesh Works = BuildWorks();
    public static readonly Mesh Furnace = BuildFurnace();
    public static readonly Mesh Gear = BuildGear();
    public static readonly Mesh Hatch = BuildHatch();
    public static readonly Mesh Machine = BuildMachine();
    public static readonly Mesh RightWing = BuildWing(1);
    public static readonly Mesh LeftWing = BuildWing(-1);
    public static readonly Mesh Mount = BuildMount();
    public static readonly Mesh Barrels = BuildBarrels();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Tangerine);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildWorks()
    {
        var form = new MeshBuilder();
        form.Paint(Hull)
            .Lathe(new(0, 6, 0), new(0, 21, 0), 8, new(0, 0), new(17.5f, 0), new(20, 0.1f), new(17, 0.3f), new(11, 0.45f), new(10, 0.85f), new(7, 1), new(0, 1))
            .Lathe(new(0, -6, 0), new(0, -25, 0), 8, new(0, 0), new(17.5f, 0), new(19, 0.1f), new(12, 0.4f), new(8, 0.55f), new(5, 0.85f), new(0, 1));
        form.Shade(static (_, facing, own) => facing.Y > 0.5f ? Plate : own);
        form.Around(Vector3.UnitY, 4, static part => part
            .Paint(Plate).Cone(new(12, 9, 0), new(12.5f, 27, 0), 3.4f, 2.2f, 8)
            .Paint(Edge).Torus(new(12.5f, 26.5f, 0), Vector3.UnitY, 2.4f, 0.5f, 8, 4)
            .Paint(Shining(Amber)).Cylinder(new(12.5f, 26.8f, 0), new(12.5f, 27.4f, 0), 1.7f, 8)
            .Paint(Edge).Crystal(new(13, -9, 0), new(17, -24, 0), 1.5f, 4, 0.25f));
        form.Around(Vector3.UnitY, Hatches, static part => part
            .At(Vector3.Zero, Maths.Euler(0, 180f / Hatches, 0))
            .Paint(Edge).Box(new(0, 0, 17.4f), new(1.7f, 13, 1.8f), 0.3f)
            .Paint(Shining(Tangerine)).Box(new(0, 11.3f, 16.6f), new(5, 0.9f, 0.8f), 0.2f));
        form.Paint(Shining(Coral)).Sphere(new(0, -24.5f, 0), 2.6f, 1);
        return form.Build("Works");
    }

    private static Mesh BuildFurnace()
    {
        var form = new MeshBuilder().Paint(Shining(Tangerine)).Sphere(Vector3.Zero, 11.5f, 2);
        form.Shade(static (place, _, _) => Shining(Color.Lerp(Coral, Amber, 0.5f + 0.5f * MathF.Sin(place.X * 0.9f + place.Z * 0.7f))));
        form.Around(Vector3.UnitY, 6, static rib => rib.Paint(Hull).Crystal(new(9, -6.5f, 0), new(9, 6.5f, 0), 1.6f, 4, 0.5f));
        return form.Build("Furnace");
    }

    private static Mesh BuildGear()
    {
        var form = new MeshBuilder().Paint(Plate).Torus(Vector3.Zero, Vector3.UnitY, 21.5f, 1.3f, 24, 4);
        form.Around(Vector3.UnitY, 12, static tooth => tooth
            .Paint(Edge).Box(new(23.4f, 0, 0), new(2.6f, 2, 2.6f), 0.3f)
            .Paint(Shining(Amber)).Box(new(24.8f, 0, 0), new(0.3f, 0.7f, 1.4f)));
        return form.Build("Gear");
    }

    /// <summary>Stands on its hinge, which is the origin, and looks along the z axis.</summary>
    private static Mesh BuildHatch()
    {
        const float Half = 5.9f;
        return new MeshBuilder()
            .Paint(Plate).Box(new(0, HatchHeight / 2, 0), new(2 * Half, HatchHeight, 1), 0.4f)
            .Paint(Edge).Box(new(0, HatchHeight / 2, 0.6f), new(2 * Half - 3, HatchHeight - 3.4f, 0.8f), 0.3f)
            .Paint(Shining(Coral)).Box(new(0, HatchHeight / 2, 1.05f), new(0.8f, HatchHeight - 5, 0.3f))
            .Paint(Shining(Tangerine)).Box(new(0, HatchHeight / 2, -0.6f), new(2 * Half - 3, HatchHeight - 3, 0.3f))
            .Build("Hatch");
    }

    private static Mesh BuildMachine()
    {
        var form = new MeshBuilder();
        // Cheek, horn, engine and tube of the right side.
        form.Paint(Edge).Crystal(new(4.4f, 0, 2), new(2.6f, -0.6f, 19), 1.6f, 5, 0.35f)
            .Paint(Plate).Crystal(new(3.2f, 3.4f, 2), new(7, 9.5f, -12), 1.7f, 5, 0.25f)
            .Paint(Plate).Cone(new(5.4f, -1.4f, -3), new(6, -1.4f, -15), 3, 2.1f, 8)
            .Paint(Shining(Amber)).Cylinder(new(6, -1.4f, -14.9f), new(6, -1.4f, -15.6f), 1.7f, 8)
            .Paint(Hull).Cylinder(new(6.6f, 3.6f, -1), new(6.6f, 4.6f, 6), 1.7f, 8)
            .Paint(Shining(Violet)).Cylinder(new(6.6f, 4.55f, 5.9f), new(6.6f, 4.6f, 6.3f), 1.2f, 8);
        form.Mirror();
        form.Paint(Hull).Crystal(new(0, 0, -17), new(0, 0, 16), 6.6f, 8, 0.6f);
        form.Paint(Plate).Crystal(new(0, 4.6f, 8), new(0, 7, -15), 2.2f, 5, 0.4f);
        form.Paint(Shining(Tangerine)).Sphere(new(0, 0, 9.5f), 4.7f, 2);
        form.Paint(Shining(White)).Sphere(new(0, 0, 13), 1.9f, 1);
        form.Around(Vector3.UnitZ, 5, static claw => claw.Paint(Edge).Crystal(new(0, 5, 6), new(0, 3.2f, 17), 1, 4, 0.3f));
        return form.Build("War machine");
    }

    /// <param name="side">1 for the right one, -1 for the left.</param>
    private static Mesh BuildWing(int side)
    {
        var outline = new Vector2[WingOutline.Length];
        for (int i = 0; i < outline.Length; i++)
            outline[side > 0 ? i : ^(i + 1)] = WingOutline[i] with { X = WingOutline[i].X * side };
        var lying = Maths.Euler(90, 0, 0);
        var form = new MeshBuilder().At(Vector3.Zero, lying).Paint(Plate).Extrude(outline, 1.3f, 0.94f).At(Vector3.Zero);
        foreach (var tip in (ReadOnlySpan<Vector3>)[new(28, 0, -9.5f), new(14.6f, 0, -13), new(5, 0, -8.6f)])
            form.Paint(Shining(Tangerine)).Crystal(new(2 * side, 0, 1), tip with { X = tip.X * side }, 1, 4, 0.5f);
        return form.Build("Wing");
    }

    private static Mesh BuildMount() => new MeshBuilder()
        .Paint(Plate).Lathe(new(0, 0, -3.4f), new(0, 0, 0.6f), 8, new(0, 0), new(2.2f, 0), new(4, 0.35f), new(3.6f, 0.8f), new(0, 1))
        .Paint(Shining(Coral)).Torus(new(0, 0, -1.6f), Vector3.UnitZ, 4, 0.4f, 8, 4)
        .Build("Turret mount");

    private static Mesh BuildBarrels() => new MeshBuilder()
        .Paint(Edge).Cylinder(new(1.2f, 0, 0), new(1.2f, 0, 6.4f), 0.6f, 6)
        .Paint(Shining(Amber)).Cylinder(new(1.2f, 0, 6.3f), new(1.2f, 0, 6.9f), 0.75f, 6).Mirror()
        .Paint(Hull).Sphere(Vector3.Zero, 2.6f, 1)
        .Paint(Shining(Coral)).Sphere(new(0, 1.3f, 1.6f), 1.1f, 1)
        .Build("Turret barrels");
}
