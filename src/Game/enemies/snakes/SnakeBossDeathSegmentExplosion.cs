namespace Vorax.Enemies;

/// <summary>
/// Ends one segment of a snake. Its clip first hides the segment in the blast and then takes it away. The fire burns on where it is, also
/// when the snake has gone before.
/// </summary>
public sealed class SnakeBossDeathSegmentExplosion : Component, ISegmentExplosion
{
    private const float Priority = 1;

    // Moved by the clip.
    public Color overlayColor;
    public Color outlineColor;
    public float outlineWidth;

    private int life;

    public RendererColorManager? rendererColorManager { get; set; }

    public GameObject? segment
    {
        get;
        set
        {
            field = value;
            life = value is null ? 0 : SimplePool.UseOf(value);
        }
    }

    public Action<GameObject>? segmentDestroyedCallback { get; set; }

    public void DisableSegmentRenderers()
    {
        rendererColorManager.OrNone()?.SetRenderersEnabled(false);
        rendererColorManager = null;
        Object.SetParent(null);
    }

    public void DestroySegment()
    {
        // By now it may be part of another snake.
        if (segment is { } ended && SimplePool.UseOf(ended) == life)
            segmentDestroyedCallback?.Invoke(ended);
        (segmentDestroyedCallback, segment) = (null, null);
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
