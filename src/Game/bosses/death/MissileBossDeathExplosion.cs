namespace Vorax.Bosses;

/// <summary>How the missile launcher dies. It is made for one death and not used again.</summary>
public sealed class MissileBossDeathExplosion : BossDeathExplosion
{
    private const float Priority = 1;

    // Moved by the clip.
    public Color overlayColor;
    public Color outlineColor;
    public float outlineWidth;

    /// <summary>Of the boss that dies, then of its parts.</summary>
    public RendererColorManager[] rendererColorManagers { get; set; } = [];

    public override void CompleteSequence()
    {
        Object.Destroy();
        RaiseComplete();
    }

    protected override void OnFrame()
    {
        foreach (var colors in rendererColorManagers)
        {
            if (!colors.Exists())
                continue;
            colors.SetOverlayColor(overlayColor, Priority);
            colors.SetOutlineColor(outlineColor, Priority);
            colors.SetOutlineWidth(outlineWidth);
        }
    }
}
