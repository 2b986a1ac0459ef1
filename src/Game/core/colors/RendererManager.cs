namespace Vorax;

/// <summary>Renderers that are shown and hidden together.</summary>
public sealed class RendererManager
{
    public List<MeshRenderer> renderers { get; set; } = [];

    public bool shouldRender { get; private set; } = true;

    public void SetRenderersEnabled(bool shouldRender)
    {
        foreach (var renderer in renderers)
            renderer.Enabled = shouldRender;
        this.shouldRender = shouldRender;
    }
}
