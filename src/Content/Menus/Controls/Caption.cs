namespace Vorax.Content.Menus;

/// <summary>Words on a menu that come and go with what they belong to.</summary>
internal sealed class Caption : Appearing
{
    public MenuText Words { get; private set; } = null!;

    /// <summary>A text by its id.</summary>
    public static Caption Say(GameObject parent, string textId, Vector2 place, TextStyle style, Vector2 room)
    {
        var caption = Add<Caption>(parent, textId, place);
        caption.Words = MenuText.Say(caption.Face, textId, Vector2.Zero, style, room);
        return caption;
    }

    /// <summary>Words that somebody else fills in.</summary>
    public static Caption Write(GameObject parent, string name, Vector2 place, TextStyle style, Vector2 room)
    {
        var caption = Add<Caption>(parent, name, place);
        caption.Words = MenuText.Write(caption.Face, name, Vector2.Zero, style, room);
        return caption;
    }

    protected override void Draw(Canvas canvas) => Words.Text.Alpha = Shown;
}
