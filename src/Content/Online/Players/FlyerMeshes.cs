using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Online;

/// <summary>Another player in flight: head first, a gun in each hand, wings of cloth between arms and legs.</summary>
internal static class FlyerMeshes
{
    private static readonly Vector2[] Wing = [new(0.12f, 0.42f), new(0.95f, 0.62f), new(0.62f, 0.05f), new(0.7f, -0.75f), new(0.16f, -0.55f)];

    // Lies along z with the face ahead; its middle is where it turns.
    public static readonly Mesh Body = new MeshBuilder()
        .Paint(PlayerColors.Glove).At(Vector3.Zero, Maths.Euler(90, 0, 0)).Extrude(Wing, 0.04f, 0.9f)
        .At(Vector3.Zero)
        .Paint(PlayerColors.Trim).Cone(new(0.24f, 0, 0.4f), new(0.6f, -0.05f, 0.95f), 0.1f, 0.07f, 6)
        .Paint(PlayerColors.DarkMetal).Box(new(0.62f, -0.05f, 1.15f), new(0.12f, 0.14f, 0.5f), 0.03f)
        .Paint(PlayerColors.Trim).Cone(new(0.14f, 0, -0.35f), new(0.24f, 0, -1.15f), 0.13f, 0.08f, 6)
        .Paint(PlayerColors.DarkMetal).Cone(new(0.24f, 0, -1.1f), new(0.25f, -0.02f, -1.4f), 0.12f, 0.09f, 6)
        .Mirror()
        .Paint(PlayerColors.Metal).Crystal(new(0, 0, -0.55f), new(0, 0, 0.62f), 0.3f, 6, 0.65f)
        .Paint(PlayerColors.Trim).Sphere(new(0, 0.05f, 0.78f), 0.2f, 1)
        .Paint(PlayerColors.DarkMetal).Box(new(0, 0.2f, -0.05f), new(0.34f, 0.2f, 0.5f), 0.06f)
        .Build("Flyer");

    /// <summary>What shines on it: the visor and the jets.</summary>
    public static readonly Mesh Lights = new MeshBuilder()
        .Cone(new(0.09f, 0.2f, -0.3f), new(0.09f, 0.2f, -0.38f), 0.07f, 0.04f, 6)
        .Mirror()
        .Box(new(0, 0.07f, 0.92f), new(0.28f, 0.09f, 0.14f), 0.03f)
        .Build("Flyer's lights");
}
