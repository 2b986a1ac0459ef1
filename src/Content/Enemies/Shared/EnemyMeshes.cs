namespace Vorax.Content.Enemies;

/// <summary>What the meshes of all enemies have in common. Each kind has a silhouette of its own.</summary>
internal static class EnemyMeshes
{
    public static readonly Material Skin = new(EnemyShaders.Body);

    /// <summary>Paint that shines.</summary>
    public static Color Shining(Color color) => color.WithAlpha(0);

    /// <summary>What flies off when one bursts.</summary>
    public static Mesh[] Splinters(Color dark, Color light, Color ember) =>
    [
        new MeshBuilder().Paint(dark).Crystal(new(-0.1f, 0, -0.5f), new(0.1f, 0.1f, 0.5f), 0.3f, 4, 0.3f).Build("Splinter"),
        new MeshBuilder().Paint(light).Extrude([new(-0.5f, -0.3f), new(0.45f, -0.4f), new(0.2f, 0.45f)], 0.14f, 0.6f).Build("Splinter"),
        new MeshBuilder().Paint(dark).Extrude([new(-0.35f, -0.4f), new(0.3f, -0.35f), new(0.5f, 0.2f), new(-0.1f, 0.4f)], 0.2f, 0.5f)
            .Paint(Shining(ember)).Crystal(new(0, 0, -0.3f), new(0, 0, 0.3f), 0.14f, 4).Build("Ember"),
    ];

    /// <summary>A splinter as it looks from afar.</summary>
    public static Mesh Crumb(Color color) => new MeshBuilder().Paint(color).Crystal(new(0, 0, -0.45f), new(0, 0, 0.45f), 0.3f, 3).Build("Crumb");
}
