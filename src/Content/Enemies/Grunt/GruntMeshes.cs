/*
 * Builds the grunt's meshes once, when the class is initialised: the whole body, and the pieces
 * and crumbs that its death throws about. The claw outline is shared by the body and the loose
 * claw. GruntTemplates takes Whole for the look and the other two for the death effect.
 */
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A pair of hooked claws about a burning eye.</summary>
internal static class GruntMeshes
{
    // Seen from above, the root at the left. Stands first: the meshes below are built from it.
    private static readonly Vector2[] Claw =
        [new(0.3f, 0.5f), new(1.1f, 0.25f), new(1.7f, 0.6f), new(2.05f, 1.75f), new(2.5f, 0.55f), new(2.15f, -0.5f), new(1.2f, -1.05f), new(0.3f, -0.8f)];

    public static readonly Mesh Whole = Build();

    public static readonly Mesh[] Pieces = [BuildClaw(), .. Splinters(Hull, Plate, Coral)];
    public static readonly Mesh[] Crumbs = [Crumb(Plate)];

    /// <summary>
    /// The outline runs from x 0.3 to 2.5, so shifting it by -1.3 puts it at -1.0 to 1.2, roughly
    /// about its own middle.
    /// </summary>
    private static Mesh BuildClaw() => new MeshBuilder()
        .At(new Vector3(-1.3f, 0, 0)).Paint(Plate).Extrude(Claw, 0.2f, 0.75f)
        .At(new Vector3(-1.3f, 0, -0.12f)).Paint(Shining(Coral)).Extrude([new(1.55f, -0.5f), new(2.1f, 0.1f), new(2.2f, 0.55f), new(1.95f, 0.2f)], 0.06f)
        .Build("Claw");

    private static Mesh Build()
    {
        // The claws lean forward and up, so that they show from every side.
        var leaning = Maths.Euler(0, 0, 10) * Maths.Euler(58, 0, 0);
        var mesh = new MeshBuilder();
        mesh.At(new Vector3(0.1f, 0.05f, 0), leaning)
            .Paint(Plate).Extrude(Claw, 0.26f, 0.8f);
        // The glowing strip's offset is turned by the same lean as the claw, so it stays on the
        // claw's face. Change the lean and both follow.
        mesh.At(new Vector3(0.1f, 0.05f, 0) + Vector3.Transform(new Vector3(0, 0, -0.16f), leaning), leaning)
            .Paint(Shining(Coral)).Extrude([new(1.5f, -0.5f), new(2.15f, 0.1f), new(2.2f, 0.75f), new(1.95f, 0.25f), new(1.4f, -0.25f)], 0.08f);
        mesh.At(Vector3.Zero)
            .Paint(Edge).Crystal(new(0.42f, -0.25f, 0.35f), new(0.62f, -1.0f, 1.45f), 0.17f, 4, 0.25f)
            .Paint(Hull).Cone(new(0.4f, -0.05f, -0.9f), new(0.5f, -0.05f, -1.7f), 0.3f, 0.19f, 6)
            .Paint(Shining(Amber)).Cone(new(0.5f, -0.05f, -1.7f), new(0.505f, -0.05f, -1.75f), 0.17f, 0.11f, 6);
        // Comes after the parts of one side and before those on the middle line, which would
        // otherwise be doubled in place.
        mesh.Mirror();

        mesh.Paint(Hull).Crystal(new(0, 0.05f, -1.45f), new(0, -0.1f, 1.35f), 0.82f, 6, 0.5f)
            .Paint(Edge).Crystal(new(0, 0.55f, -1.1f), new(0, 0.36f, 0.95f), 0.26f, 4, 0.4f)
            .Paint(Shining(Coral)).Crystal(new(0, 0.02f, 0.7f), new(0, -0.04f, 1.5f), 0.33f, 6, 0.4f)
            .Paint(Hull).Cone(new(0, -0.72f, -0.4f), new(0, -0.72f, 1.15f), 0.2f, 0.12f, 6);
        return mesh.Build("Grunt");
    }
}
