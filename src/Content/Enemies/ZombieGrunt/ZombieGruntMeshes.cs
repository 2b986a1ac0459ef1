/*
 * Builds the zombie grunt's body and the bits for its death effect once, as static meshes that
 * ZombieGruntTemplate hands on to its look and its death effect.
 */
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A skull under a broken ring.</summary>
internal static class ZombieGruntMeshes
{
    public static readonly Mesh Whole = Build();
    public static readonly Mesh[] Pieces = Splinters(Moss, Bone, Acid);
    public static readonly Mesh[] Crumbs = [Crumb(Bone)];

    private static Mesh Build()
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
            // Runs from -40 to 220 degrees, which leaves a gap of 100 degrees centred at the
            // bottom. Dividing by one less than the number of points puts the last one at 220
            // exactly.
            var (sin, cos) = MathF.SinCos((-40 + i * 260f / (arc.Length - 1)) * Maths.DegreesToRadians);
            arc[i] = new Vector3(cos * 1.75f, sin * 1.75f + 0.1f, -0.25f);
        }
        mesh.Paint(Bone).Tube(arc, 0.15f, 5);
        // Glowing knobs sit on both open ends of the tube, so they follow when the arc is changed.
        mesh.Paint(Shining(Acid)).Sphere(arc[0], 0.2f, 0).Sphere(arc[^1], 0.2f, 0);

        // What hangs below is never the same length twice.
        ReadOnlySpan<(float X, float Z, float Length)> ribs =
            [(-0.55f, 0.1f, 1.3f), (-0.2f, -0.3f, 1.9f), (0.15f, 0.2f, 1.5f), (0.5f, -0.1f, 2.2f), (0.75f, 0.25f, 0.9f)];
        // Ribs spread outwards and lean back as they hang: the one at x 0.5 with length 2.2 goes
        // from (0.5, -0.3, -0.1) to (0.75, -2.5, -0.6).
        foreach (var (x, z, length) in ribs)
            mesh.Paint(Bone).Crystal(new(x, -0.3f, z), new(x * 1.5f, -0.3f - length, z - 0.5f), 0.16f, 4, 0.25f);
        return mesh.Build("Zombie");
    }
}
