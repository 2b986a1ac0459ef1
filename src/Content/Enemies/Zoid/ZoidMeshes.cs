/*
 * Builds the zoid's body and the bits for its death effect once, as static meshes that
 * ZoidTemplate hands on to its look and its death effect.
 */
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A tall hourglass with two blades: in a squad they stand like a fence.</summary>
internal static class ZoidMeshes
{
    public static readonly Mesh Whole = Build();
    public static readonly Mesh[] Pieces = Splinters(Hull, Plate, Amber);
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    private static Mesh Build()
    {
        var mesh = new MeshBuilder();
        // The side turns only the heights about: the upper blade runs from 0.25 to 3, the lower
        // from -0.25 to -3. The depths stay the same, so both blades lean back alike.
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            mesh.Paint(Plate).Crystal(new(0, 0.25f * side, 0), new(0, 3 * side, -0.5f), 0.75f, 4, 0.62f)
                .Paint(Shining(Amber)).Crystal(new(0, 1.1f * side, 0.6f), new(0, 2.7f * side, 0), 0.16f, 4, 0.4f);
        }
        return mesh.Paint(Hull).Sphere(Vector3.Zero, 0.72f, 1)
            .Paint(Shining(Amber)).Torus(Vector3.Zero, Vector3.UnitY, 0.82f, 0.12f, 8, 4)
            .Paint(Shining(White)).Crystal(new(0, 0, 0.5f), new(0, 0, 1.2f), 0.26f, 6)
            .Build("Zoid");
    }
}
