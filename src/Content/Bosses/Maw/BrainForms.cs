using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Bosses;

/// <summary>What the maw hides: a brain as large as a house in a bubble, held by its own nerves.</summary>
internal static class BrainForms
{
    public const float BubbleRadius = 17;

    private const float Radius = 11.5f;

    public static readonly Mesh Brain = BuildBrain();
    public static readonly Mesh Bubble = new MeshBuilder { CreaseDegrees = 60 }.Sphere(Vector3.Zero, BubbleRadius, 3).Build("Maw bubble");
    public static readonly Mesh Nerves = BuildNerves();

    // Two halves full of folds.
    private static Mesh BuildBrain()
    {
        var form = new MeshBuilder().Sphere(Vector3.Zero, Radius, 4);
        form.Deform(static point =>
        {
            float folds = MathF.Sin(point.Y * 1.15f + 2.2f * MathF.Sin(point.Z * 0.55f)) * MathF.Cos(point.Z * 0.95f + 1.7f * MathF.Sin(point.Y * 0.4f + point.X * 0.5f));
            float cleft = MathF.Exp(-point.X * point.X * 0.5f) * 1.9f;
            return Vector3.Normalize(point) * (Radius + 0.95f * folds - cleft) * new Vector3(0.95f, 0.86f, 1.12f);
        });
        form.Shade(static (point, _, _) =>
        {
            float high = (point / new Vector3(0.95f, 0.86f, 1.12f)).Length() - Radius;
            return high < -0.35f ? Shining(Color.Lerp(Rose, Violet, 0.4f).Lit(0.5f)) : Color.Lerp(Color.Lerp(Rose, Hull, 0.45f), Chalk, Math.Clamp(high, 0, 1) * 0.4f);
        });
        return form.Build("Maw brain");
    }

    private static Mesh BuildNerves()
    {
        var form = new MeshBuilder();
        const int Cords = 9;
        Span<Vector3> cord = stackalloc Vector3[9];
        for (int i = 0; i < Cords; i++)
        {
            float around = i * 137.5f;
            var outwards = Vector3.Transform(Vector3.UnitZ, Maths.Euler(-60 + i * 14, around, 0));
            var aside = Vector3.Cross(outwards, Vector3.UnitY);
            for (int joint = 0; joint < cord.Length; joint++)
                cord[joint] = outwards * (BubbleRadius - 2 + joint * 13.5f) + aside * (MathF.Sin(joint * 1.1f + i) * 4.5f * Math.Min(joint, 1));
            form.Paint(i % 2 == 0 ? Plate : Hull).Tube(cord, 1.3f, 5);
            form.Paint(Edge).Crystal(cord[0] - outwards * 2, cord[1], 3.2f, 6, 0.3f);
        }
        return form.Build("Maw nerves");
    }
}
