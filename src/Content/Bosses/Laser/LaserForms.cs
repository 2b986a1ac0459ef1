using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>
/// The king of the scorchers: a flower as large as a house around one eye, and eight arms with buds of their own. What is
/// amber can be hurt.
/// </summary>
internal static class LaserForms
{
    /// <summary>Metres from the middle to where petals and arms begin.</summary>
    public const float Rim = 8.6f;

    public const float UpperArm = 10.5f;
    public const float LowerArm = 12;

    private const float EyeRadius = 5.6f;

    public static readonly Mesh Body = BuildBody();
    public static readonly Mesh Petal = BuildPetal();
    public static readonly Mesh Eye = BuildEye();
    public static readonly Mesh Ring = BuildRing();
    public static readonly Mesh Upper = BuildArm("Upper arm", UpperArm, 1.5f, 1.05f);
    public static readonly Mesh Lower = BuildArm("Lower arm", LowerArm, 1.15f, 0.7f);
    public static readonly Mesh Bud = BuildBud();
    public static readonly Mesh Claws = BuildClaws();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Rose);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildBody()
    {
        var form = new MeshBuilder().Paint(Hull).Lathe(
            new(0, 0, -15), new(0, 0, 5), 10,
            new(0, 0), new(2.4f, 0.06f), new(5, 0.25f), new(8.2f, 0.55f), new(9.4f, 0.8f), new(8.4f, 0.97f), new(6.6f, 1), new(5.9f, 0.9f), new(0, 0.8f));
        form.Shade(static (_, facing, own) => facing.Z < -0.2f && facing.Y > 0.2f ? Plate : own);
        form.Around(Vector3.UnitZ, 5, static part => part
            .Paint(Plate).Crystal(new(0, 7.2f, 2), new(0, 11.5f, -15), 2, 5, 0.3f)
            .Paint(Edge).Crystal(new(0, 9.8f, -5), new(0, 14.5f, -22), 0.9f, 4, 0.25f)
            .Paint(Shining(Rose)).Crystal(new(4.4f, 6.2f, 0), new(2.6f, 3.8f, -12), 0.8f, 4, 0.4f));
        form.Paint(Shining(Rose)).Cone(new(0, 0, -14), new(0, 0, -17), 1.6f, 0.3f, 8);
        return form.Build("Laser boss");
    }

    // Hangs from its hinge at the rim; its inner side is light.
    private static Mesh BuildPetal() => new MeshBuilder()
        .Paint(Plate).Extrude([new(-3.5f, -0.6f), new(-4.3f, 4), new(-2.2f, 9), new(0, 12.5f), new(2.2f, 9), new(4.3f, 4), new(3.5f, -0.6f)], 0.9f, 0.85f)
        .Paint(Edge).Crystal(new(0, -0.5f, -0.4f), new(0, 13.6f, -0.6f), 0.75f, 4, 0.3f)
        .Paint(Shining(Rose)).Crystal(new(0, 1, 0.45f), new(0, 10.5f, 0.45f), 0.7f, 4, 0.35f)
        .Paint(Shining(Rose)).Crystal(new(-2, 1.2f, 0.4f), new(-1.4f, 7, 0.4f), 0.4f, 4, 0.35f)
        .Paint(Shining(Rose)).Crystal(new(2, 1.2f, 0.4f), new(1.4f, 7, 0.4f), 0.4f, 4, 0.35f)
        .Build("Laser boss petal");

    private static Mesh BuildEye()
    {
        var form = new MeshBuilder().Paint(Chalk).Sphere(Vector3.Zero, EyeRadius, 3);
        form.Shade(static (point, _, own) => MathF.Acos(Math.Clamp(point.Z / point.Length(), -1, 1)) switch
        {
            < 0.3f => Hull,
            < 0.42f => Shining(White),
            < 0.78f => Shining(Rose),
            < 0.9f => Hull,
            _ => own,
        });
        return form.Paint(Shining(White)).Sphere(new(1.5f, 1.9f, 5), 0.55f, 1).Build("Laser boss eye");
    }

    // It turns about X.
    private static Mesh BuildRing()
    {
        var form = new MeshBuilder()
            .Paint(Edge).Torus(Vector3.Zero, Vector3.UnitX, Rim + 0.9f, 1, 32, 6)
            .Paint(Shining(Rose)).Torus(new(1, 0, 0), Vector3.UnitX, Rim + 0.9f, 0.35f, 32, 4);
        form.Around(Vector3.UnitX, 8, static part => part.Paint(Plate).Sphere(new(0, -Rim - 1, 0), 2, 1));
        return form.Build("Laser boss ring");
    }

    // Hangs down from its joint.
    private static Mesh BuildArm(string name, float length, float radius, float endRadius)
    {
        var form = new MeshBuilder().Paint(Hull).Cone(Vector3.Zero, new(0, -length, 0), radius, endRadius, 6);
        form.Paint(Plate).Crystal(new(0, -length * 0.12f, 0.3f), new(0, -length * 0.9f, 0.3f), radius * 1.25f, 5, 0.3f);
        return form.Paint(Shining(Rose)).Sphere(new(0, -length, 0), endRadius * 1.25f, 1).Build(name);
    }

    // Looks along X, as the neck of an arm does.
    private static Mesh BuildBud() => new MeshBuilder().At(Vector3.Zero, Maths.LookRotation(Vector3.UnitX))
        .Paint(Hull).Crystal(new(0, 0, -5.2f), new(0, 0, 3.4f), 2.5f, 8, 0.6f)
        .Paint(Edge).Torus(new(0, 0, -0.4f), Vector3.UnitZ, 2.5f, 0.4f, 12, 5)
        .Paint(Shining(Amber)).Sphere(new(0, 0, 1.9f), 1.6f, 1)
        .Paint(Shining(Amber)).Crystal(new(0, 2.3f, -0.6f), new(0, 0.6f, -4.6f), 0.45f, 4, 0.4f)
        .Build("Laser boss bud");

    private static Mesh BuildClaws()
    {
        var form = new MeshBuilder();
        form.Around(Vector3.UnitX, 4, static part => part
            .Paint(Plate).Crystal(new(0, 2.4f, 0), new(5.6f, 1.1f, 0), 0.95f, 4, 0.35f)
            .Paint(Shining(Amber)).Crystal(new(1, 1.7f, 0), new(4.6f, 0.8f, 0), 0.4f, 4, 0.35f));
        return form.Build("Laser boss claws");
    }
}
