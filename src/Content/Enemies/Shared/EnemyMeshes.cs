using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Enemies.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// Each kind has a silhouette of its own: the grunt a pair of hooked claws, the zombie a skull under a broken ring, the
/// target circles within circles.
/// </summary>
internal static class EnemyMeshes
{
    // Seen from above, the root at the left. Stands first: the meshes below are built from it.
    private static readonly Vector2[] Claw =
        [new(0.3f, 0.5f), new(1.1f, 0.25f), new(1.7f, 0.6f), new(2.05f, 1.75f), new(2.5f, 0.55f), new(2.15f, -0.5f), new(1.2f, -1.05f), new(0.3f, -0.8f)];

    public static readonly Mesh Grunt = BuildGrunt();
    public static readonly Mesh Zombie = BuildZombie();
    public static readonly Mesh Target = BuildTarget();
    public static readonly Mesh Bolt = new MeshBuilder().Paint(Color.White).Crystal(new(0, 0, -0.9f), new(0, 0, 0.7f), 0.16f, 4, 0.7f).Build("Bolt");
    public static readonly Mesh Beam = new MeshBuilder().Paint(Color.White).Cylinder(Vector3.Zero, new(0, 0, 10), 0.06f, 5).Build("Beam");

    public static readonly Material Skin = new(EnemyShaders.Body);

    /// <summary>What flies off when one bursts, and the same as it looks from afar.</summary>
    public static readonly Mesh[] GruntPieces = [BuildClaw(), .. Splinters(Hull, Plate, Coral)];
    public static readonly Mesh[] GruntCrumbs = [Crumb(Plate)];
    public static readonly Mesh[] ZombiePieces = Splinters(Moss, Bone, Acid);
    public static readonly Mesh[] ZombieCrumbs = [Crumb(Bone)];
    public static readonly Mesh[] TargetPieces = Splinters(Chalk, Tangerine, Tangerine);
    public static readonly Mesh[] TargetCrumbs = [Crumb(Chalk)];

    /// <summary>Paint that shines.</summary>
    private static Color Shining(Color color) => color.WithAlpha(0);

    private static Mesh BuildClaw() => new MeshBuilder()
        .At(new Vector3(-1.3f, 0, 0)).Paint(Plate).Extrude(Claw, 0.2f, 0.75f)
        .At(new Vector3(-1.3f, 0, -0.12f)).Paint(Shining(Coral)).Extrude([new(1.55f, -0.5f), new(2.1f, 0.1f), new(2.2f, 0.55f), new(1.95f, 0.2f)], 0.06f)
        .Build("Claw");

    private static Mesh[] Splinters(Color dark, Color light, Color ember) =>
    [
        new MeshBuilder().Paint(dark).Crystal(new(-0.1f, 0, -0.5f), new(0.1f, 0.1f, 0.5f), 0.3f, 4, 0.3f).Build("Splinter"),
        new MeshBuilder().Paint(light).Extrude([new(-0.5f, -0.3f), new(0.45f, -0.4f), new(0.2f, 0.45f)], 0.14f, 0.6f).Build("Splinter"),
        new MeshBuilder().Paint(dark).Extrude([new(-0.35f, -0.4f), new(0.3f, -0.35f), new(0.5f, 0.2f), new(-0.1f, 0.4f)], 0.2f, 0.5f)
            .Paint(Shining(ember)).Crystal(new(0, 0, -0.3f), new(0, 0, 0.3f), 0.14f, 4).Build("Ember"),
    ];

    private static Mesh Crumb(Color color) => new MeshBuilder().Paint(color).Crystal(new(0, 0, -0.45f), new(0, 0, 0.45f), 0.3f, 3).Build("Crumb");

    private static Mesh BuildGrunt()
    {
        // The claws lean forward and up, so that they show from every side.
        var leaning = Maths.Euler(0, 0, 10) * Maths.Euler(58, 0, 0);
        var mesh = new MeshBuilder();
        mesh.At(new Vector3(0.1f, 0.05f, 0), leaning)
            .Paint(Plate).Extrude(Claw, 0.26f, 0.8f);
        mesh.At(new Vector3(0.1f, 0.05f, 0) + Vector3.Transform(new Vector3(0, 0, -0.16f), leaning), leaning)
            .Paint(Shining(Coral)).Extrude([new(1.5f, -0.5f), new(2.15f, 0.1f), new(2.2f, 0.75f), new(1.95f, 0.25f), new(1.4f, -0.25f)], 0.08f);
        mesh.At(Vector3.Zero)
            .Paint(Edge).Crystal(new(0.42f, -0.25f, 0.35f), new(0.62f, -1.0f, 1.45f), 0.17f, 4, 0.25f)
            .Paint(Hull).Cone(new(0.4f, -0.05f, -0.9f), new(0.5f, -0.05f, -1.7f), 0.3f, 0.19f, 6)
            .Paint(Shining(Amber)).Cone(new(0.5f, -0.05f, -1.7f), new(0.505f, -0.05f, -1.75f), 0.17f, 0.11f, 6);
        mesh.Mirror();

        mesh.Paint(Hull).Crystal(new(0, 0.05f, -1.45f), new(0, -0.1f, 1.35f), 0.82f, 6, 0.5f)
            .Paint(Edge).Crystal(new(0, 0.55f, -1.1f), new(0, 0.36f, 0.95f), 0.26f, 4, 0.4f)
            .Paint(Shining(Coral)).Crystal(new(0, 0.02f, 0.7f), new(0, -0.04f, 1.5f), 0.33f, 6, 0.4f)
            .Paint(Hull).Cone(new(0, -0.72f, -0.4f), new(0, -0.72f, 1.15f), 0.2f, 0.12f, 6);
        return mesh.Build("Grunt");
    }

    private static Mesh BuildZombie()
    {
        var mesh = new MeshBuilder();
        mesh.Paint(Moss).Sphere(new(0, 0.1f, 0), 0.82f, 1)
            .Paint(Bone).Crystal(new(0, 1.15f, -0.2f), new(0, -0.55f, 0.25f), 0.72f, 5, 0.35f);

        // Two hollow eyes, one of them dying.
        mesh.Paint(Shining(Acid)).Crystal(new(0.3f, 0.22f, 0.55f), new(0.34f, 0.16f, 0.92f), 0.2f, 5)
            .Paint(Shining(Acid.Lit(0.35f))).Crystal(new(-0.32f, 0.16f, 0.5f), new(-0.36f, 0.1f, 0.84f), 0.13f, 5);

        // The ring that once went all the way round.
        var arc = new Vector3[15];
        for (int i = 0; i < arc.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((-40 + i * 260f / (arc.Length - 1)) * Maths.DegreesToRadians);
            arc[i] = new Vector3(cos * 1.75f, sin * 1.75f + 0.1f, -0.25f);
        }
        mesh.Paint(Bone).Tube(arc, 0.15f, 5);
        mesh.Paint(Shining(Acid)).Sphere(arc[0], 0.2f, 0).Sphere(arc[^1], 0.2f, 0);

        // What hangs below is never the same length twice.
        ReadOnlySpan<(float X, float Z, float Length)> ribs =
            [(-0.55f, 0.1f, 1.3f), (-0.2f, -0.3f, 1.9f), (0.15f, 0.2f, 1.5f), (0.5f, -0.1f, 2.2f), (0.75f, 0.25f, 0.9f)];
        foreach (var (x, z, length) in ribs)
            mesh.Paint(Bone).Crystal(new(x, -0.3f, z), new(x * 1.5f, -0.3f - length, z - 0.5f), 0.16f, 4, 0.25f);
        return mesh.Build("Zombie");
    }

    private static Mesh BuildTarget()
    {
        // Rings about every axis: it shows its circles to whoever flies past, from wherever.
        var mesh = new MeshBuilder();
        mesh.Paint(Chalk).Torus(Vector3.Zero, Vector3.UnitZ, 1.95f, 0.17f, 20, 5)
            .Paint(Tangerine).Torus(Vector3.Zero, Vector3.UnitY, 1.6f, 0.15f, 18, 5)
            .Paint(Chalk).Torus(Vector3.Zero, Vector3.UnitX, 1.27f, 0.13f, 16, 5)
            .Paint(Shining(Tangerine)).Sphere(Vector3.Zero, 0.6f, 1);
        return mesh.Build("Target");
    }
}
