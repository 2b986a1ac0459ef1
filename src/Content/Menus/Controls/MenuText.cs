namespace Vorax.Content.Menus;

/// <summary>
/// A text with a place of its own on a menu. A long translation grows a little smaller; more than that would be seen, and
/// counts as a fault.
/// </summary>
internal sealed class MenuText : Component
{
    private const float Smallest = 0.78f;

    private TextRenderer text = null!;

    /// <summary>Metres across and up that it may take.</summary>
    public Vector2 Room { get; private set; }

    public TextRenderer Text => text;

    /// <summary>Even at its smallest it does not fit.</summary>
    public bool Overflows => Fit() < Smallest;

    /// <summary>Texts that change.</summary>
    public static MenuText Write(GameObject parent, string name, Vector2 place, TextStyle style, Vector2 room)
    {
        var made = new GameObject(name, parent) { LocalPosition = new Vector3(place, 0) }.Add<MenuText>();
        made.Room = room;
        made.text = made.Object.Add<TextRenderer>();
        made.text.IsOnTop = true;
        // Not seen before the glass that it stands on: that is drawn in the late step, which it has missed in its first frame.
        made.Object.LocalScale = Vector3.Zero;
        made.text.Style = style with { Anchor = TextAnchor.Middle, WrapWidth = room.Y > style.Size * 1.5f ? room.X : 0 };
        return made;
    }

    /// <summary>A text by its id, in the player's language.</summary>
    public static MenuText Say(GameObject parent, string id, Vector2 place, TextStyle style, Vector2 room)
    {
        var made = Write(parent, id, place, style, room);
        made.Object.Add<TextLocalizationController>().localizableString = new LocalizableString(id);
        return made;
    }

    /// <summary>A text by its id, or words that stand as they are: only ids have an underscore.</summary>
    public static MenuText SayOrWrite(GameObject parent, string idOrText, Vector2 place, TextStyle style, Vector2 room)
    {
        if (idOrText.Contains('_'))
            return Say(parent, idOrText, place, style, room);
        var made = Write(parent, idOrText, place, style, room);
        made.Text.Text = idOrText;
        return made;
    }

    protected override void OnLateFrame() => Object.LocalScale = new Vector3(Math.Clamp(Fit(), Smallest, 1));

    private float Fit()
    {
        var size = text.Extent;
        return Math.Min(size.X > 0 ? Room.X / size.X : 1, size.Y > 0 ? Room.Y / size.Y : 1);
    }
}
