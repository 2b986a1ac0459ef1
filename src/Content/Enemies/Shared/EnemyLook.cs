namespace Vorax.Content.Enemies;

/// <summary>How a kind shows itself: by its outline, and by one colour that its state changes.</summary>
internal sealed class EnemyLook(Mesh form, Color color)
{
    public Mesh Form => form;

    public Color Color => color;

    public RendererColorData Colors { get; } = EnemyColors.Of(color);

    /// <summary>Whoever flies fast must find it against every background.</summary>
    public Material Glow { get; } = Halo.Of(color.Lit(1.7f), 4, 0.03f, isBehind: true, isShaded: true);
}
