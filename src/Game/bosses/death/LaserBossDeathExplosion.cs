namespace Vorax.Bosses;

/// <summary>How the laser boss and the disco boss die.</summary>
public sealed class LaserBossDeathExplosion : BossDeathExplosion
{
    private const float Priority = 1;

    // Moved by the clip.
    public Color overlayColor;
    public Color outlineColor;
    public float outlineWidth;

    /// <summary>Of the boss that dies.</summary>
    public RendererColorManager? rendererColorManager { get; set; }

    public override void Cleanup()
    {
        base.Cleanup();
        rendererColorManager = null;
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
