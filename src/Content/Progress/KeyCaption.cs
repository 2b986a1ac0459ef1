/*
 * Shows one localized text whose keys stand out in bold and in the light menu colour. Say only
 * stores the text, or drops it for an empty id; Draw asks for its value anew each time, so a
 * changed value appears without another Say.
 */
using Vorax.Content.Menus;

namespace Vorax.Content.Progress;

/// <summary>Words that name keys, on a panel that comes and goes.</summary>
internal sealed class KeyCaption : Appearing
{
    private static readonly string KeyColor = $"<b><color=#{MenuColors.Light.ToHex()}>";

    private KeyText? text;
    private MenuText words = null!;

    public static KeyCaption Add(GameObject parent, Vector2 place, TextStyle style, Vector2 room)
    {
        var caption = Add<KeyCaption>(parent, "Keys", place);
        caption.words = MenuText.Write(caption.Face, "Words", Vector2.Zero, style, room);
        return caption;
    }

    public void Say(string textId) => text = textId == "" ? null : new KeyText(textId, KeyColor, "</color></b>");

    protected override void Draw(Canvas canvas)
    {
        words.Text.Alpha = Shown;
        words.Text.Text = text?.GetValue() ?? "";
    }
}
