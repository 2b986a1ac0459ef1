namespace Vorax.Enemies;

/// <summary>Ends one segment of a snake. Its clip first hides the segment in the blast and then takes it away.</summary>
public sealed class SnakeBossDeathSegmentExplosion : Component, ISegmentExplosion
{
    private const float Priority = 1;

    // Moved by the clip.
    public Color overlayColor;
    public Color outlineColor;
    public float outlineWidth;

    public RendererColorManager? rendererColorManager { get; set; }

    public GameObject? segment { get; set; }

    public Action<GameObject>? segmentDestroyedCallback { get; set; }

    public void DisableSegmentRenderers() => rendererColorManager.OrNone()?.SetRenderersEnabled(false);

    public void DestroySegment()
    {
        var colors = rendererColorManager.OrNone();
        var (callback, ended) = (segmentDestroyedCallback, segment);
        (rendererColorManager, segmentDestroyedCallback, segment) = (null, null, null);
        Object.SetParent(null);
        if (ended is not null)
            callback?.Invoke(ended);
        // Its next life begins in sight.
        colors?.SetRenderersEnabled(true);
        SimplePool.Despawn(Object);
    }

    protected override void OnFrame()
    {
        if (rendererColorManager.OrNone() is not { } colors)
            return;
        colors.SetOverlayColor(overlayColor, Priority);
        colors.SetOutlineColor(outlineColor, Priority);
        colors.SetOutlineWidth(outlineWidth);
    }
}
