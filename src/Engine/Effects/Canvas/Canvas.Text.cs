/*
 * Turns texts and icons into letter items on the sheet. A text is laid out once in a layout that
 * all calls share, then written whole for each ink, so later inks lie over earlier ones.
 */
namespace Vorax.Engine;

public sealed partial class Canvas
{
    private readonly TextLayout layout = new();

    /// <summary>Writes a text and returns its width and height.</summary>
    public Vector2 Text(ReadOnlySpan<char> text, Vector2 place, in TextStyle style)
    {
        layout.Lay(text, style);
        foreach (var ink in new TextInks(style))
        {
            foreach (ref readonly var letter in layout.Letters)
                Write(letter, place, ink);
        }
        return new Vector2(layout.Width, layout.Height);
    }

    /// <summary>As the other, for <c>$"..."</c> without making a string.</summary>
    public Vector2 Text(ref TextInput text, Vector2 place, in TextStyle style)
    {
        var size = Text(text.Text, place, style);
        // Only now: the span just drawn points into the buffer that this gives back.
        text.Clear();
        return size;
    }

    /// <summary>An icon around a place.</summary>
    public void Icon(Icon icon, Vector2 center, float size, Color color, float weight = TextWeight.Regular)
    {
        var letter = new PlacedLetter { Code = icon.Code, Size = size, Weight = weight, Color = color };
        // A letter's place is its left end on the base line, so half the width left and, as y runs
        // down, half the height down centres it.
        Write(letter, center + new Vector2(-Typeface.IconWidth, Typeface.CapHeight) * (size / 2), TextInk.Plain);
    }

    private void Write(in PlacedLetter letter, Vector2 place, in TextInk ink)
    {
        ref var item = ref Add(CanvasForm.Letter, place + letter.Position, Vector2.UnitX, new Vector2(letter.Size), ink.ColorOf(letter));
        // After Add, which overwrites the whole item.
        item.SetLetter(letter, ink);
    }
}
