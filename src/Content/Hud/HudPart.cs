namespace Vorax.Content.Hud;

/// <summary>Something that stands still in the picture, measured from one of its edges or from its middle.</summary>
internal abstract class HudPart : Component
{
    public enum Anchors
    {
        Middle,
        Top,
        Bottom,
    }

    private HudPresence? presence;

    public Anchors Anchor;

    /// <summary>In units of the canvas, y down.</summary>
    public Vector2 Place;

    protected HudPresence Presence => presence ??= World.Shared<HudPresence>();

    /// <summary>The line in the middle has a presence of its own.</summary>
    protected virtual float Shown => Presence.Figures;

    protected override void OnLateFrame()
    {
        if (Shown <= 0.01f)
            return;
        var canvas = World.Overlay.Hud;
        float y = Anchor switch
        {
            Anchors.Top => 0,
            Anchors.Bottom => Canvas.Height,
            _ => Canvas.Height / 2,
        };
        using var here = canvas.Move(new Vector2(canvas.Width / 2, y) + Place, alpha: Shown);
        Draw(canvas);
    }

    protected abstract void Draw(Canvas canvas);
}
