using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>A crowned serpent in true size: its head is as long as a bus, its body as thick as a tunnel.</summary>
internal static class SnakeForms
{
    // Seen from above, the neck at the left: the right half of the hood.
    private static readonly Vector2[] HoodOutline =
        [new(2, 3.5f), new(7.5f, 2.5f), new(13, -2.5f), new(16.5f, -10), new(13.5f, -14.5f), new(10.5f, -12), new(8, -15.5f), new(5, -12.5f), new(2, -14)];

    public static readonly Mesh Head = BuildHead();
    public static readonly Mesh Jaw = BuildJaw();
    public static readonly Mesh Hood = BuildHood();
    public static readonly Mesh Segment = BuildSegment();
    public static readonly Mesh Guarded = BuildGuarded();
    public static readonly Mesh Wreck = BuildWreck();
    public static readonly Mesh Egg = BuildEgg();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Coral);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildHead()
    {
        var form = new MeshBuilder();
        // Cheek, brow, eye, horns and fang of the right side.
        form.Paint(Edge).Crystal(new(3.6f, 1.9f, -1), new(2.2f, 1.2f, 10), 1.1f, 5, 0.35f)
            .Paint(Shining(Amber)).Crystal(new(3.4f, 1.1f, 6.6f), new(4.5f, 2.2f, 2.6f), 0.85f, 5, 0.4f)
            .Paint(Plate).Crystal(new(2.6f, 2.6f, 3), new(6.2f, 8.2f, -9), 1.15f, 5, 0.2f)
            .Paint(Plate).Crystal(new(1.1f, 3.2f, 4), new(2, 11, -7), 0.95f, 5, 0.2f)
            .Paint(Plate).Crystal(new(4.4f, 0.6f, 0), new(9.6f, 2.8f, -8), 1, 5, 0.2f)
            .Paint(Shining(Coral)).Crystal(new(5.4f, 7.1f, -6.6f), new(6.3f, 8.4f, -9.3f), 0.4f, 4, 0.3f)
            .Paint(White).Crystal(new(1.9f, -0.4f, 9.6f), new(2, -5.4f, 10.4f), 0.55f, 5, 0.15f)
            .Paint(White).Crystal(new(2.9f, -0.4f, 6.6f), new(3, -2.7f, 7), 0.4f, 5, 0.15f);
        form.Mirror();
        form.Paint(Hull).Append(Skull());
        form.Paint(Plate).Crystal(new(0, 2.6f, 10), new(0, 3.6f, -6), 1.3f, 6, 0.45f);
        form.Paint(Shining(Coral)).Crystal(new(0, -0.5f, -2), new(0, -0.6f, 9), 1.9f, 6, 0.4f);
        return form.Build("Snake head");
    }

    private static Mesh Skull() => new MeshBuilder().Paint(Hull)
        .Lathe(new(0, 0.6f, -7), new(0, 1, 12.5f), 8, new(3.2f, 0), new(4.9f, 0.12f), new(5.3f, 0.35f), new(4, 0.6f), new(3.1f, 0.82f), new(1.8f, 0.97f), new(0, 1))
        // Flat below, for the jaw closes there.
        .Deform(static point => point with { Y = point.Y < 0.6f ? 0.6f + (point.Y - 0.6f) * 0.22f : 0.6f + (point.Y - 0.6f) * 0.62f })
        .Shade(static (_, facing, _) => facing.Y > 0.55f ? Plate : Hull)
        .Build("Skull");

    /// <summary>Hangs from its hinge, which is the origin.</summary>
    private static Mesh BuildJaw()
    {
        var form = new MeshBuilder();
        form.Paint(White).Crystal(new(1.9f, 0.2f, 11.4f), new(1.7f, 3.4f, 12), 0.42f, 5, 0.15f)
            .Paint(White).Crystal(new(2.9f, 0.2f, 7.6f), new(2.7f, 2.3f, 8), 0.36f, 5, 0.15f)
            .Paint(Edge).Crystal(new(3.6f, -0.2f, 0), new(1.9f, -0.2f, 13), 0.7f, 5, 0.4f);
        form.Mirror();
        var floor = new MeshBuilder().Paint(Plate)
            .Lathe(new(0, 0, -1), new(0, -0.2f, 14), 8, new(0, 0), new(4.2f, 0.08f), new(4, 0.4f), new(2.5f, 0.85f), new(0, 1))
            .Deform(static point => point with { Y = point.Y > 0 ? point.Y * 0.12f : point.Y * 0.4f });
        form.Append(floor.Build("Floor"));
        form.Paint(Shining(Tangerine)).Crystal(new(0, 0.5f, 2), new(0, 0.4f, 11), 1.3f, 5, 0.4f);
        return form.Build("Snake jaw");
    }

    private static Mesh BuildHood()
    {
        var lying = Maths.Euler(90, 0, 0);
        var form = new MeshBuilder();
        form.At(new(0, 0.8f, -1), Maths.Euler(0, 0, 14) * lying).Paint(Plate).Extrude(HoodOutline, 0.9f, 0.94f);
        form.At(new(0, 0.8f, -1), Maths.Euler(0, 0, 14)).Paint(Shining(Coral));
        foreach (var tip in (ReadOnlySpan<Vector3>)[new(12, 0, -2.6f), new(15.3f, 0, -9.8f), new(12.6f, 0, -13.2f), new(7.6f, 0, -13.6f)])
            form.Crystal(new(2.5f, 0, 0), tip, 0.75f, 4, 0.55f);
        form.At(Vector3.Zero).Mirror();
        return form.Build("Snake hood");
    }

    /// <summary>Armour that opens towards the tail, so that one plate slides over the next in every bend.</summary>
    private static void Armour(MeshBuilder form, Color shell, Color light)
    {
        form.Paint(shell).Lathe(new(0, 0, 4.6f), new(0, 0, -5.2f), 8, new(2.8f, 0), new(3.9f, 0.08f), new(4.5f, 0.5f), new(5.2f, 0.93f), new(4.2f, 1), new(2.6f, 0.9f));
        form.Paint(light).Lathe(new(0, 0, 4.9f), new(0, 0, 3.4f), 8, new(2.9f, 0), new(3.5f, 0.5f), new(2.9f, 1));
    }

    private static Mesh BuildSegment()
    {
        var form = new MeshBuilder();
        form.Paint(Edge).Crystal(new(4, 0.5f, 2), new(8.6f, 0.2f, -5.6f), 0.8f, 4, 0.25f);
        form.Mirror();
        Armour(form, Hull, Shining(Coral.Lit(0.8f)));
        form.Shade(static (_, facing, own) => own == Hull && facing.Y > 0.5f ? Plate : own);
        form.Paint(Edge).Crystal(new(0, 4, 2.6f), new(0, 9.4f, -5.4f), 1, 4, 0.25f);
        form.Paint(Shining(Amber)).Crystal(new(0, -4.9f, 2.4f), new(0, -5, -3.6f), 0.75f, 4, 0.5f);
        return form.Build("Snake segment");
    }

    /// <summary>Bare of armour: sacs of light on all sides between four claws.</summary>
    private static Mesh BuildGuarded()
    {
        var form = new MeshBuilder();
        Armour(form, Plate, Shining(Amber));
        form.Around(Vector3.UnitZ, 4, static part => part
            .Paint(Shining(Amber)).Sphere(new(0, 5.2f, -0.4f), 2.9f, 1)
            .Paint(Edge).Crystal(new(3.1f, 3.4f, 3.4f), new(3, 8.6f, -1.6f), 0.9f, 4, 0.3f)
            .Paint(Edge).Crystal(new(3.1f, 3.4f, -4.4f), new(3, 8.6f, 0.8f), 0.9f, 4, 0.3f));
        return form.Build("Snake weak point");
    }

    private static Mesh BuildWreck()
    {
        var form = new MeshBuilder();
        var burnt = Hull.Lit(0.45f);
        form.Paint(burnt).Lathe(new(0, 0, 4.6f), new(0, 0, -5), 7, new(2.4f, 0), new(3.2f, 0.15f), new(2.5f, 0.5f), new(3.4f, 0.85f), new(2.4f, 1));
        form.Around(Vector3.UnitZ, 5, part => part.Paint(burnt).Crystal(new(1, 2, 3), new(1.8f, 5.6f, -2), 0.8f, 3, 0.3f));
        form.Paint(Shining(Coral.Lit(0.35f))).Crystal(new(0, 0, 4), new(0, 0, -4.4f), 2.7f, 5, 0.5f);
        return form.Build("Snake wreck");
    }

    private static Mesh BuildEgg()
    {
        var form = new MeshBuilder().Paint(Shining(Tangerine)).Sphere(Vector3.Zero, 1.5f, 1);
        form.Around(Vector3.UnitY, 5, static part => part.Paint(Hull).Crystal(new(0, -2, 0.7f), new(0, 2.4f, 0.9f), 0.55f, 4, 0.5f).Crystal(new(0, 0, 1), new(0, 0.3f, 3.2f), 0.3f, 4, 0.2f));
        return form.Build("Snake egg");
    }
}
