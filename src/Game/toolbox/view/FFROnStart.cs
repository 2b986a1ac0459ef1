namespace Vorax.Toolbox;

/// <summary>Says how much coarser the edges of the view may be drawn in this scene.</summary>
public sealed class FFROnStart : Component
{
    public int ffr;

    protected override void OnStart() => GraphicsManager.ffr = ffr;
}
