using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>
/// A dancer as tall as a tower: flared legs, pointed collars, a mirror ball for a head, a disk on each hand and hoops of light about
/// the hips. Each form hangs from its joint, which is its origin, and looks along z.
/// </summary>
internal static class DiscoForms
{
    public const float HeadRadius = 7;
    public const float Thigh = 9;
    public const float UpperArm = 8.5f;
    public const float Forearm = 8;
    public const float DiskRadius = 6;

    private const int Sides = 28;
    private const int Rows = 9;

    public static readonly Mesh Hips = BuildHips();
    public static readonly Mesh Torso = BuildTorso();
    public static readonly Mesh Sequins = BuildSequins();
    public static readonly Mesh Heart = BuildHeart();
    public static readonly Mesh ThighForm = BuildThigh();
    public static readonly Mesh Flare = BuildFlare();
    public static readonly Mesh UpperArmForm = BuildUpperArm();
    public static readonly Mesh ForearmForm = BuildForearm();
    public static readonly Mesh Crown = BuildBall(1);
    public static readonly Mesh Jaw = BuildBall(-1);
    public static readonly Mesh Glasses = BuildGlasses();
    public static readonly Mesh Disk = BuildDisk();
    public static readonly Mesh Ghost = new MeshBuilder().Paint(Azure).Cylinder(new(0, 0, -0.2f), new(0, 0, 0.2f), DiskRadius, 20).Build("Ghost of a disk");
    public static readonly Mesh Mirror = new MeshBuilder().Paint(Edge).Box(Vector3.Zero, new(1, 1, 0.14f), 0.05f).Build("Mirror");
    public static readonly Mesh Mount = BuildMount();
    public static readonly Mesh Lamp = BuildLamp();
    public static readonly Mesh[] Pieces = Splinters(Hull, Chalk, Rose);
    public static readonly Mesh[] Crumbs = [Crumb(Chalk)];

    private static Color Cloth => Chalk.Lit(0.9f);

    /// <summary>A hoop of light, from which one can hang.</summary>
    public static Mesh Hoop(float radius, Color color)
    {
        var form = new MeshBuilder()
            .Paint(Plate).Torus(Vector3.Zero, Vector3.UnitY, radius - 0.5f, 0.5f, 40, 5)
            .Paint(Shining(color.Lit(0.6f))).Torus(Vector3.Zero, Vector3.UnitY, radius + 0.3f, 0.55f, 40, 4);
        return form.Around(Vector3.UnitY, 8, part => part
            .Paint(Edge).Sphere(new(0, 0, radius), 1.5f, 1)
            .Paint(Shining(color)).Torus(new(0, 0, radius), Vector3.UnitX, 1.5f, 0.3f, 10, 4)).Build("Hoop");
    }

    private static Mesh BuildHips()
    {
        var form = new MeshBuilder { Place = Matrix4x4.CreateScale(1.25f, 1, 0.9f) };
        form.Paint(Cloth).Lathe(new(0, -5, 0), new(0, 2.4f, 0), 10, new(0, 0), new(3.2f, 0.1f), new(4.4f, 0.5f), new(3.5f, 1), new(0, 1));
        form.Paint(Hull).Torus(new(0, 1.9f, 0), Vector3.UnitY, 3.6f, 0.6f, 14, 5);
        return form.At(Vector3.Zero)
            .Paint(Edge).Crystal(new(0, 1.9f, 3), new(0, 1.9f, 4.3f), 1.7f, 6, 0.6f)
            .Paint(Shining(Rose)).Sphere(new(0, 1.9f, 3.9f), 0.9f, 1)
            .Build("Dancer hips");
    }

    private static Mesh BuildTorso()
    {
        var form = new MeshBuilder { Place = Matrix4x4.CreateScale(1.25f, 1, 0.8f) };
        form.Paint(Hull).Lathe(new(0, -0.5f, 0), new(0, 12.6f, 0), 10, new(0, 0), new(3.2f, 0), new(3.4f, 0.25f), new(5.4f, 0.65f), new(5.2f, 0.85f), new(2, 1), new(0, 1));
        form.At(Vector3.Zero);
        // Right half of an open jacket: side, lapel, the collar that everybody knows, and the shoulder.
        form.Paint(Cloth).Crystal(new(4.2f, 0, 1.6f), new(6.4f, 11.4f, 1.2f), 2.3f, 5, 0.7f)
            .Paint(Cloth).Crystal(new(2.6f, -0.4f, -2), new(3.4f, 12, -2.6f), 3.4f, 5, 0.65f);
        form.At(new(2.3f, 11.6f, 2.2f), Maths.Euler(22, 28, -12))
            .Paint(White).Extrude([new(-1.6f, 1.6f), new(1.4f, 2.4f), new(7.4f, -1.6f), new(1.6f, -4.6f), new(-0.8f, -7.4f)], 0.5f, 0.94f)
            .Paint(Shining(Violet)).Extrude([new(1.9f, 1.9f), new(7.8f, -1.8f), new(1.7f, -5), new(1.3f, -4.4f), new(6.2f, -1.6f), new(1.7f, 1.2f)], 0.66f, 1);
        form.At(Vector3.Zero)
            .Paint(Cloth).Sphere(new(7.4f, 10.4f, 0), 2.7f, 1)
            .Paint(Edge).Crystal(new(7.6f, 11.4f, 0), new(12.4f, 16.4f, -2.4f), 1.1f, 4, 0.25f);
        form.Mirror();
        return form.Paint(Hull).Cylinder(new(0, 12, 0), new(0, 14.4f, 0), 1.9f, 8).Build("Dancer torso");
    }

    /// <summary>Rows of small mirrors on shirt and back.</summary>
    private static Mesh BuildSequins()
    {
        var form = new MeshBuilder();
        for (int row = 0; row < 4; row++)
        {
            for (int i = -2; i <= 2; i++)
                form.At(new(i * 1.25f, 0.6f + row * 1.3f, 3.2f + 0.28f * row - 0.16f * i * i), Maths.Euler(-12 + row * 3, i * 14, 45))
                    .Paint(Edge).Box(Vector3.Zero, new(0.85f, 0.85f, 0.3f), 0.12f);
        }
        return form.Build("Sequins");
    }

    private static Mesh BuildHeart()
    {
        var form = new MeshBuilder()
            .Paint(Shining(Amber)).Sphere(Vector3.Zero, 2.1f, 1)
            .Paint(Edge).Torus(Vector3.Zero, Vector3.UnitZ, 2.9f, 0.6f, 16, 5);
        return form.Around(Vector3.UnitZ, 8, static part => part.Paint(Edge).Crystal(new(0, 2.9f, 0), new(0, 4.4f, -0.4f), 0.45f, 4, 0.3f)).Build("Dancer heart");
    }

    private static Mesh BuildThigh() => new MeshBuilder()
        .Paint(Cloth).Lathe(new(0, 0.8f, 0), new(0, -Thigh, 0), 8, new(0, 0), new(2.7f, 0.06f), new(2.6f, 0.4f), new(1.9f, 1))
        .Paint(Shining(Violet)).Crystal(new(2.2f, -1, 0), new(1.9f, -Thigh, 0), 0.5f, 4, 0.5f)
        .Paint(Shining(Violet)).Crystal(new(-2.2f, -1, 0), new(-1.9f, -Thigh, 0), 0.5f, 4, 0.5f)
        .Paint(Cloth).Sphere(new(0, -Thigh, 0.2f), 2, 1)
        .Build("Dancer thigh");

    private static Mesh BuildFlare()
    {
        const float Length = 11;
        var form = new MeshBuilder()
            .Paint(Cloth).Lathe(Vector3.Zero, new(0, -Length, 0), 10, new(1.9f, 0), new(1.9f, 0.22f), new(3, 0.55f), new(5.8f, 1), new(0, 0.93f))
            .Paint(Shining(Rose)).Torus(new(0, -Length, 0), Vector3.UnitY, 5.8f, 0.35f, 20, 4)
            .Paint(Hull).Box(new(0, -Length - 0.6f, 2), new(3.6f, 1.6f, 9.4f), 0.5f)
            .Paint(Edge).Box(new(0, -Length - 2.1f, 2.8f), new(3.8f, 1.6f, 7.6f), 0.4f)
            .Paint(Shining(Azure)).Box(new(0, -Length - 2.1f, 2.8f), new(4, 0.4f, 7.8f), 0.1f);
        return form.Around(Vector3.UnitY, 5, static part => part
            .Paint(White).Crystal(new(0, -4, 2.2f), new(0, -Length, 5.9f), 0.8f, 4, 0.8f)).Build("Dancer flare");
    }

    private static Mesh BuildUpperArm() => new MeshBuilder()
        .Paint(Cloth).Lathe(new(0, 0.8f, 0), new(0, -UpperArm, 0), 8, new(0, 0), new(2.1f, 0.08f), new(1.5f, 1))
        .Paint(Hull).Sphere(new(0, -UpperArm, 0), 1.6f, 1)
        .Build("Dancer upper arm");

    // The cuff is wide, and one finger points at whoever it means.
    private static Mesh BuildForearm()
    {
        var form = new MeshBuilder()
            .Paint(Cloth).Lathe(Vector3.Zero, new(0, -Forearm, 0), 8, new(1.4f, 0), new(1.5f, 0.5f), new(2.8f, 0.95f), new(0, 0.9f))
            .Paint(Shining(Rose)).Torus(new(0, -Forearm * 0.95f, 0), Vector3.UnitY, 2.8f, 0.25f, 12, 4)
            .Paint(Hull).Box(new(0, -Forearm - 1, 0), new(2.2f, 2.6f, 1.6f), 0.5f)
            .Paint(Hull).Crystal(new(0.6f, -Forearm - 1.8f, 0), new(0.7f, -Forearm - 5.6f, 0), 0.6f, 5, 0.4f);
        return form.Build("Dancer forearm");
    }

    /// <param name="side">1 for the half above the mouth, -1 for the one below it.</param>
    private static Mesh BuildBall(int side)
    {
        const float Gap = 0.25f;
        Span<Vector2> profile = stackalloc Vector2[Rows + 2];
        for (int i = 0; i <= Rows; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / Rows);
            profile[i + 1] = new Vector2(i == Rows ? 0 : HeadRadius * cos, sin);
        }
        var form = new MeshBuilder().Paint(Edge).Lathe(new(0, side * Gap, 0), new(0, side * HeadRadius, 0), Sides, profile);
        form.Shade(static (_, facing, own) => facing.Y is > -0.999f and < 0.999f ? own : Shining(Violet.Lit(0.5f)));
        return form.Build("Mirror ball");
    }

    private static Mesh BuildGlasses()
    {
        var form = new MeshBuilder();
        form.At(new(3.1f, 2.5f, 6.1f), Maths.Euler(-14, 27, 0))
            .Paint(Hull).Extrude([new(-2.7f, 1.5f), new(3.1f, 1.9f), new(2.5f, -1.5f), new(0.2f, -2.2f), new(-2.3f, -1)], 0.7f, 0.92f)
            .Paint(Shining(Rose)).Extrude([new(-2.3f, 1), new(2.6f, 1.4f), new(2.4f, 0.7f), new(-2.2f, 0.3f)], 0.95f, 1)
            .At(Vector3.Zero)
            .Paint(Hull).Crystal(new(5.6f, 3, 4.6f), new(7.2f, 2.6f, -1), 0.5f, 4, 0.3f);
        return form.Mirror().Paint(Hull).Box(new(0, 3.1f, 6.7f), new(1.4f, 0.6f, 0.6f), 0.1f).Build("Glasses");
    }

    private static Mesh BuildDisk()
    {
        var form = new MeshBuilder()
            .Paint(Hull).Cylinder(new(0, 0, -0.25f), new(0, 0, 0.25f), DiskRadius, 24)
            .Paint(Shining(Azure)).Cylinder(new(0, 0, -0.45f), new(0, 0, 0.45f), 1.9f, 14)
            .Paint(Hull).Cylinder(new(0, 0, -0.6f), new(0, 0, 0.6f), 0.4f, 8);
        foreach (float groove in (ReadOnlySpan<float>)[3.1f, 4.3f])
            form.Paint(Plate).Torus(Vector3.Zero, Vector3.UnitZ, groove, 0.42f, 24, 4);
        form.Paint(Shining(Azure)).Torus(Vector3.Zero, Vector3.UnitZ, DiskRadius, 0.32f, 28, 4);
        return form.Around(Vector3.UnitZ, 10, static tooth => tooth.Paint(Edge).Crystal(new(-0.6f, 5.7f, 0), new(1.2f, 7.2f, 0), 0.5f, 4, 0.5f)).Build("Disk");
    }

    private static Mesh BuildMount() => new MeshBuilder()
        .Paint(Plate).Lathe(new(0, 0, -2.6f), new(0, 0, 0.4f), 8, new(0, 0), new(1.8f, 0), new(3.1f, 0.4f), new(2.6f, 0.85f), new(0, 1))
        .Paint(Shining(Rose)).Torus(new(0, 0, -1.2f), Vector3.UnitZ, 3.1f, 0.3f, 10, 4)
        .Build("Stage lamp mount");

    private static Mesh BuildLamp() => new MeshBuilder()
        .Paint(Hull).Lathe(new(0, 0, -1.6f), new(0, 0, 4.4f), 8, new(0, 0), new(1.5f, 0.05f), new(1.7f, 0.5f), new(2.7f, 1), new(2.1f, 0.9f), new(0, 0.85f))
        .Paint(Shining(Rose)).Sphere(new(0, 0, 3.3f), 1.5f, 1)
        .Paint(Edge).Torus(new(0, 0, 4.2f), Vector3.UnitZ, 2.7f, 0.3f, 10, 4)
        .Build("Stage lamp");
}
