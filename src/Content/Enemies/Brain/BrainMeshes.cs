using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Two great folded halves on a stalk, and the burrs and beaks that circle about them.</summary>
internal static class BrainMeshes
{
    public static readonly Mesh Whole = Build();
    public static readonly Mesh Burr = BuildBurr();
    public static readonly Mesh Guard = BuildGuard();
    public static readonly Mesh[] Pieces = [BuildFold(), .. Splinters(Hull, Plate, Rose)];
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh BuildFold() => new MeshBuilder().Paint(Rose.Lit(0.3f)).Torus(Vector3.Zero, Vector3.UnitZ, 0.6f, 0.25f, 8, 5).Build("Fold");

    private static Mesh Build()
    {
        var mesh = new MeshBuilder();
        // One half: folds that lie over each other, larger in the middle.
        const int Folds = 7;
        for (int i = 0; i < Folds; i++)
        {
            float along = i / (Folds - 1f) * 2 - 1;
            float size = 2.9f * MathF.Sqrt(1 - 0.72f * along * along);
            mesh.Paint(i % 2 == 0 ? Rose.Lit(0.32f) : Rose.Lit(0.2f))
                .Torus(new(1.35f, 0.9f, along * 3.1f), new Vector3(0.25f * MathF.Sin(i * 2.1f), 0.2f, 1), size * 0.62f, 0.72f, 11, 6);
        }
        mesh.Paint(Shining(Rose)).Sphere(new(1.3f, 0.9f, 0), 1.7f, 1);
        mesh.Mirror();
        return mesh
            .Paint(Shining(White)).Crystal(new(0, 1, -3.3f), new(0, 1, 3.3f), 0.35f, 6, 0.5f)
            .Paint(Hull).Lathe(new(0, -0.6f, -0.4f), new(0, -1.6f, -0.4f), 7, new(1.5f, 0), new(0.8f, 1.6f), new(0.5f, 3.2f), new(0, 5.2f))
            .Build("Brain");
    }

    private static Mesh BuildBurr()
    {
        var mesh = new MeshBuilder().Paint(Shining(Rose)).Sphere(Vector3.Zero, 0.8f, 1);
        for (int i = 0; i < 14; i++)
        {
            // Evenly about the ball.
            float height = 1 - 2 * (i + 0.5f) / 14;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float around = MathF.Sqrt(1 - height * height);
            var way = new Vector3(cos * around, height, sin * around);
            mesh.Paint(Hull).Crystal(way * 0.5f, way * 2.3f, 0.24f, 4, 0.2f);
        }
        return mesh.Build("Burr");
    }

    private static Mesh BuildGuard() => new MeshBuilder()
        .Paint(Plate).Extrude([new(0.3f, 0.7f), new(1.9f, 1.5f), new(2.3f, 0.3f), new(1.5f, -1.2f), new(0.3f, -0.6f)], 0.3f, 0.7f)
        .Paint(Shining(Rose)).Crystal(new(1.35f, 0.1f, 0.1f), new(1.35f, 0.1f, 0.6f), 0.4f, 6)
        .Mirror()
        .Paint(Hull).Crystal(new(0, 0, -1.3f), new(0, 0, 1.3f), 0.75f, 6, 0.5f)
        .Paint(Shining(Rose)).Crystal(new(0, 0, 0.7f), new(0, 0, 1.5f), 0.28f, 6, 0.4f)
        .Build("Brain Guard");
}
