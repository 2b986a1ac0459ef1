namespace Vorax.Content.Online;

/// <summary>
/// Another player, as he lies in the air: head towards z, back up. Arms and head turn about their own origin, see <see cref="FlyerLimbs"/>.
/// </summary>
internal static class FlyerMeshes
{
    private static readonly Vector2[] Wing = [new(0.14f, 0.4f), new(0.78f, 0.52f), new(0.55f, 0.05f), new(0.42f, -0.5f), new(0.12f, -0.42f)];

    public static readonly Mesh Torso = new MeshBuilder()
        .Paint(PlayerColors.Trim).Cone(new(0.11f, 0, -0.12f), new(0.14f, 0, -0.48f), 0.12f, 0.09f, 6)
        .Paint(PlayerColors.DarkMetal).Cone(new(0.14f, 0, -0.46f), new(0.15f, 0, -0.82f), 0.1f, 0.075f, 6)
        .Paint(PlayerColors.Glove).Box(new(0.15f, -0.05f, -0.84f), new(0.14f, 0.3f, 0.1f), 0.03f)
        .Mirror()
        .Paint(PlayerColors.Metal).Cone(new(0, 0, -0.18f), new(0, 0, 0.46f), 0.17f, 0.25f, 6)
        .Paint(PlayerColors.Trim).Box(new(0, 0, 0.45f), new(0.66f, 0.26f, 0.17f), 0.06f)
        .Paint(PlayerColors.DarkMetal).Box(new(0, 0.24f, 0.2f), new(0.36f, 0.2f, 0.46f), 0.06f)
        .Build("Flyer");

    public static readonly Mesh Jets = new MeshBuilder()
        .Cone(new(0.1f, 0.24f, -0.02f), new(0.1f, 0.24f, -0.12f), 0.07f, 0.04f, 6)
        .Mirror()
        .Build("Flyer's jets");

    public static readonly Mesh Arms = new MeshBuilder()
        .Paint(PlayerColors.Metal).Cone(new(0.37f, 0, -0.03f), new(0.35f, 0, 0.2f), 0.1f, 0.085f, 6)
        .Paint(PlayerColors.Glove).Cone(new(0.35f, 0, 0.18f), new(0.33f, 0, 0.42f), 0.08f, 0.06f, 6)
        .Paint(PlayerColors.DarkMetal).Box(new(0.33f, 0.03f, 0.52f), new(0.09f, 0.17f, 0.34f), 0.03f)
        .Paint(PlayerColors.Trim).Crystal(new(0.33f, 0.12f, 0.56f), new(0.33f, 0.06f, 0.86f), 0.03f, 4, 0.3f)
        .Crystal(new(0.33f, -0.04f, 0.62f), new(0.33f, 0.01f, 0.86f), 0.025f, 4, 0.3f)
        .Mirror()
        .Build("Flyer's arms");

    public static readonly Mesh Head = new MeshBuilder()
        .Paint(PlayerColors.Metal).Box(new(0, 0.02f, -0.02f), new(0.27f, 0.3f, 0.3f), 0.09f)
        .Paint(PlayerColors.Trim).Box(new(0, 0.15f, -0.05f), new(0.06f, 0.12f, 0.32f), 0.025f)
        .Build("Flyer's head");

    public static readonly Mesh Visor = new MeshBuilder()
        .Box(new(0, 0.03f, 0.1f), new(0.29f, 0.09f, 0.13f), 0.03f)
        .Build("Flyer's visor");

    /// <summary>Cloth between arms and legs.</summary>
    public static readonly Mesh Wings = new MeshBuilder()
        .Paint(PlayerColors.GlovePad).At(Vector3.Zero, Maths.Euler(90, 0, 0)).Extrude(Wing, 0.03f, 0.95f)
        .At(Vector3.Zero).Mirror()
        .Build("Flyer's wings");
}
