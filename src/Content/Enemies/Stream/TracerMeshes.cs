using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Darts with swept wings: from afar a bright stroke that points where it flies.</summary>
internal static class TracerMeshes
{
    // Half of it, seen from above.
    private static readonly Vector2[] Wing = [new(0.1f, 0.9f), new(1.5f, -1.5f), new(1.35f, -1.75f), new(0.1f, -0.55f)];

    public static readonly Mesh Tracer = Build("Tracer", Azure);

    /// <summary>Carries a charge that is larger than itself.</summary>
    public static readonly Mesh Explosive = BuildExplosive();

    public static readonly Mesh Golden = BuildGolden();

    private static Mesh Build(string name, Color light) => Dart(light).Build(name);

    private static MeshBuilder Dart(Color light)
    {
        var lying = Maths.Euler(90, 0, 0);
        return new MeshBuilder()
            .At(Vector3.Zero, lying).Paint(Shining(light)).Extrude(Wing, 0.1f, 0.7f).At(Vector3.Zero).Mirror()
            .Paint(Hull).Crystal(new(0, 0.06f, -1), new(0, 0, 1.9f), 0.3f, 4, 0.35f);
    }

    private static Mesh BuildExplosive()
    {
        var mesh = Dart(Coral).Paint(Shining(Coral)).Sphere(new(0, 0, -0.35f), 0.78f, 1);
        return mesh.Around(Vector3.UnitZ, 4, spike => spike.Paint(Hull).Crystal(new(0, 0.6f, -0.35f), new(0, 1.35f, -0.7f), 0.17f, 4, 0.2f))
            .Build("Explosive tracer");
    }

    // Twice the span, with a crown of plumes.
    private static Mesh BuildGolden()
    {
        var lying = Maths.Euler(90, 0, 0);
        var mesh = new MeshBuilder();
        for (int plume = 0; plume < 3; plume++)
        {
            var lean = Maths.Euler(0, 0, 24 * plume) * lying;
            mesh.At(new Vector3(0, 0, -0.5f * plume), lean, 1.5f - 0.25f * plume).Paint(Shining(plume == 1 ? White : Gold)).Extrude(Wing, 0.08f, 0.7f);
        }
        return mesh.At(Vector3.Zero).Mirror()
            .Paint(Shining(Gold)).Crystal(new(0, 0, -1.5f), new(0, 0, 2.6f), 0.45f, 6, 0.35f)
            .Build("Golden tracer");
    }
}
