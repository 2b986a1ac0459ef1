using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>A mouth as wide as a stadium in the lake of lava: a lip with eyes, jaws that close over it like a flower.</summary>
internal static class MawForms
{
    public const int Jaws = 7;

    /// <summary>Where jaws are hinged: metres from the middle, and height.</summary>
    public const float HingeAway = 60;
    public const float HingeHeight = 31;

    /// <summary>Where eyes sit.</summary>
    public const float EyeAway = 79;
    public const float EyeHeight = 21;

    private const float JawLength = 60;

    public static readonly Mesh Lip = BuildLip();
    public static readonly Mesh Throat = BuildThroat();
    public static readonly Mesh Jaw = BuildJaw();
    public static readonly Mesh Eye = BuildEye();
    public static readonly Mesh Lid = BuildLid();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Rose);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildLip()
    {
        var form = new MeshBuilder().Paint(Hull).Lathe(
            new(0, -30, 0), new(0, 36, 0), 42,
            new(104, 0), new(97, 0.35f), new(91, 0.52f), new(84, 0.72f), new(75, 0.92f), new(66, 1), new(57, 0.97f), new(50, 0.82f), new(44, 0.55f), new(40, 0.2f), new(39, 0));
        // Folds that run up to the lip.
        form.Deform(static point =>
        {
            float around = MathF.Atan2(point.Z, point.X);
            float away = MathF.Sqrt(point.X * point.X + point.Z * point.Z);
            float fold = 1 + 0.035f * MathF.Sin(around * 21) * Math.Clamp((away - 50) / 40, 0, 1);
            return new Vector3(point.X * fold, point.Y + 2.2f * MathF.Sin(around * 7), point.Z * fold);
        });
        form.Shade(static (point, facing, _) => facing.Y > 0.75f ? Plate : point.Y > 20 && facing.Y > 0.4f ? Color.Lerp(Hull, Plate, 0.5f) : Hull);
        form.Around(Vector3.UnitY, 14, static part => part
            .Paint(Plate).Crystal(new(0, -18, 100), new(0, 44, 76), 7, 5, 0.4f)
            .Paint(Edge).Crystal(new(0, 26, 82), new(0, 60, 92), 2.6f, 4, 0.2f)
            .Paint(Shining(MawColors.Flesh)).Crystal(new(11, -14, 98.5f), new(15, 29, 78), 1.5f, 4, 0.6f)
            // Fangs that look into the throat.
            .Paint(Chalk).Crystal(new(0, 31, 55), new(0, 22, 26), 3.2f, 5, 0.2f)
            .Paint(Chalk).Crystal(new(11, 22, 48), new(8, 10, 24), 2.4f, 5, 0.2f));
        return form.Build("Maw lip");
    }

    // A hot whirl deep in it.
    private static Mesh BuildThroat()
    {
        var form = new MeshBuilder();
        for (int ring = 0; ring < 5; ring++)
        {
            float away = 44 - ring * 7.5f;
            form.Paint(Shining(Color.Lerp(MawColors.Flesh.Lit(0.35f), MawColors.Breath, ring / 4f)))
                .Torus(new(0, 3 - ring * 4, 0), Vector3.UnitY, away, 2.1f, 28, 5);
        }
        return form.Paint(Hull.Lit(0.4f)).Cone(new(0, -24, 0), new(0, 2, 0), 10, 46, 28).Build("Maw throat");
    }

    // Stands upright on its hinge, its inner side ahead.
    private static Mesh BuildJaw()
    {
        var form = new MeshBuilder();
        form.Paint(Hull).Extrude([new(-26, -3), new(-27, 14), new(-19, 34), new(-8, 52), new(0, JawLength), new(8, 52), new(19, 34), new(27, 14), new(26, -3)], 7, 0.93f);
        // Hollow towards the middle, like a shell.
        form.Deform(static point => point with { Z = point.Z + 0.011f * point.X * point.X + 0.0045f * point.Y * point.Y - 4 });
        form.Shade(static (_, facing, own) => facing.Z < -0.5f ? Plate : own);
        form.Paint(Edge).Crystal(new(0, 0, -9), new(0, 66, 15), 4, 5, 0.25f);
        for (int i = 0; i < 3; i++)
            form.Paint(Edge).Crystal(new(0, 12 + i * 15, -8 + i * 4), new(0, 24 + i * 15, -24 + i * 6), 2.8f, 4, 0.3f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            form.Paint(Shining(MawColors.Flesh)).Crystal(new(side * 8, 6, 1), new(side * 4, 46, 9), 1.5f, 4, 0.5f);
            form.Paint(Shining(MawColors.Flesh)).Crystal(new(side * 17, 4, 3.4f), new(side * 11, 34, 6.5f), 1.1f, 4, 0.5f);
            foreach (var (x, y, length) in (ReadOnlySpan<(float, float, float)>)[(25, 14, 13), (21, 27, 15), (14, 41, 14), (7, 53, 12)])
                form.Paint(Chalk).Crystal(new(side * x, y, 2 + 0.011f * x * x + 0.0045f * y * y), new(side * (x - 3), y + 4, 2 + length + 0.011f * x * x + 0.0045f * y * y), 2.5f, 5, 0.2f);
        }
        form.Paint(Chalk).Crystal(new(0, 56, 12), new(0, 68, 27), 3, 5, 0.25f);
        return form.Build("Maw jaw");
    }

    private static Mesh BuildEye()
    {
        const float Radius = 6.4f;
        var form = new MeshBuilder().Paint(Chalk).Sphere(Vector3.Zero, Radius, 3);
        form.Shade(static (point, _, own) => MathF.Acos(Math.Clamp(point.Z / point.Length(), -1, 1)) switch
        {
            < 0.26f => Hull.Lit(0.3f),
            < 0.62f => Shining(MawColors.Flesh.Lit(1.3f)),
            < 0.74f => Hull,
            _ => own,
        });
        return form.Build("Maw eye");
    }

    /// <summary>Half a shell over the eye, hinged in its middle.</summary>
    private static Mesh BuildLid()
    {
        var form = new MeshBuilder().Paint(Plate).Sphere(Vector3.Zero, 7.4f, 2);
        form.Deform(static point => point with { Y = Math.Max(point.Y, 0) });
        return form.Paint(Edge).Crystal(new(-6, 3.6f, 3), new(6, 3.6f, 3), 1.1f, 4, 0.5f).Build("Maw lid");
    }
}
