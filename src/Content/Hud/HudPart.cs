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
        using var here = canvas.Move(PlaceOn(canvas), alpha: Shown);
        Draw(canvas);
    }

    /// <summary>Nothing that moves with the world is written there, as far as it is at the upper edge: in the middle the world comes first.</summary>
    protected void KeepRoom(Canvas canvas, float width, float height)
    {
        if (Anchor == Anchors.Top)
            World.Shared<LabelRoom>().Keep(World, Rect.Around(PlaceOn(canvas), width, height));
    }

    private Vector2 PlaceOn(Canvas canvas)
    {
        float y = Anchor switch
        {
            Anchors.Top => 0,
            Anchors.Bottom => Canvas.Height,
            _ => Canvas.Height / 2,
        };
        return new Vector2(canvas.Width / 2, y) + Place;
    }

    protected abstract void Draw(Canvas canvas);
}
