/*
 * Turns a string with optional tags into placed letters, broken into lines, aligned and anchored.
 * Lay walks the text once: tags change the running TagState, the pen or the line, and letters go
 * through Place, which calls Wrap when the line is full. Letters of an open line hold only their
 * unaligned x; CloseLine adds alignment and base line, and Anchor at last moves the whole text up
 * or down. The fields are working state for one text at a time.
 */
using System.Text;

namespace Vorax.Engine;

/// <summary>
/// A text broken into lines, each letter with its place. The same in a window and without one: Latin letters have the
/// widths of our own typeface, Japanese signs fill a square and Korean ones nearly, whatever font draws them. Lay another
/// text with the same object and nothing is allocated.
/// </summary>
public sealed class TextLayout
{
    private const int SmallestStore = 32;
    private const float LineHeight = 1.35f;

    private PlacedLetter[] letters = new PlacedLetter[SmallestStore];
    private int count;
    private int line;
    private int lineStart;
    /// <summary>
    /// Index of the first letter that a wrap would carry down. While it equals lineStart, the line
    /// has no good place for a break.
    /// </summary>
    private int breakAt;
    private float pen;
    private float baseline;
    /// <summary>
    /// Size of the biggest letter on the open line. 0 means none yet; CloseLine then takes the
    /// style's size, so that an empty line still has height.
    /// </summary>
    private float lineSize;

    /// <summary>
    /// A view into the reused store, good until the next Lay, which overwrites it and may swap the
    /// array for a bigger one.
    /// </summary>
    public Span<PlacedLetter> Letters => letters.AsSpan(0, count);

    /// <summary>Of the longest line.</summary>
    public float Width { get; private set; }

    /// <summary>From the top of the first line's capitals to the last base line.</summary>
    public float Height { get; private set; }

    public void Lay(ReadOnlySpan<char> text, in TextStyle style)
    {
        count = line = lineStart = breakAt = 0;
        pen = baseline = lineSize = 0;
        Width = 0;
        var state = new TagState(style);
        while (!text.IsEmpty)
        {
            if (text[0] == '<' && style.HasTags && TextTag.TryRead(text, out var tag, out int length))
            {
                text = text[length..];
                Apply(tag, ref state, style);
                continue;
            }
            // A broken surrogate decodes to the replacement character and still uses up input, so
            // the loop moves on.
            Rune.DecodeFromUtf16(text, out var letter, out int used);
            text = text[used..];
            if (letter.Value == '\n')
                EndLine(style);
            else if (letter.Value != '\r')
                Place(letter.Value, state, style);
        }
        CloseLine(style);
        Anchor(style);
    }

    private void Apply(in TextTag tag, ref TagState state, in TextStyle style)
    {
        switch (tag.What)
        {
            case TextTag.Kind.Break:
                EndLine(style);
                break;
            case TextTag.Kind.Position:
                // A share of the wrap width, so without one the pen goes to 0. The break place set
                // here keeps a later wrap from pulling down letters placed before the jump.
                pen = tag.Value * style.WrapWidth;
                breakAt = count;
                break;
            default:
                state.Apply(tag, style);
                break;
        }
    }

    private void Place(int code, in TagState state, in TextStyle style)
    {
        float spacing = 0;
        if (count > lineStart)
        {
            ref readonly var before = ref letters[count - 1];
            if (LineBreaks.Allowed(before.Code, code))
                breakAt = count;
            if (before.Size == state.Size)
                spacing = Typeface.Kerning(before.Code, code) * state.Size;
        }
        float advance = (Typeface.Advance(code, state.Weight) + style.Tracking) * state.Size;
        // A space may hang over the edge, as WidthOfLine ignores it at the end. Tracking behind
        // the letter does not count either: at size 1 and wrap width 10, pen 9, advance 1.05 and
        // tracking 0.1 end at 9.95 and fit. The first letter of a line stays however wide it is,
        // or it would leave an empty line behind.
        if (style.WrapWidth > 0 && code != ' ' && count > lineStart && pen + spacing + advance - style.Tracking * state.Size > style.WrapWidth)
        {
            Wrap(style);
            spacing = 0;
        }
        if (count == letters.Length)
            Array.Resize(ref letters, count * 2);
        letters[count++] = new PlacedLetter
        {
            Code = code,
            Position = new Vector2(pen + spacing, 0),
            Size = state.Size,
            Weight = state.Weight,
            Color = state.Color,
            Advance = advance,
            Line = line,
        };
        pen += spacing + advance;
        lineSize = Math.Max(lineSize, state.Size);
    }

    // Takes what stands after the last good place for a break down to a new line; a word too long for any line is cut.
    private void Wrap(in TextStyle style)
    {
        int from = breakAt > lineStart ? breakAt : count;
        int end = count;
        float start = from < end ? letters[from].Position.X : pen;
        float penBefore = pen;
        // Hides the carried letters while EndLine closes the old line, so that they are not
        // aligned with it and the new lineStart falls on the first of them.
        count = from;
        EndLine(style);
        count = end;
        for (int i = from; i < end; i++)
        {
            letters[i].Position.X -= start;
            letters[i].Position.Y = 0;
            letters[i].Line = line;
            lineSize = Math.Max(lineSize, letters[i].Size);
        }
        // A carried word that began at 7 with the pen at 9.5 leaves the pen at 2.5. With nothing
        // carried, start is the pen itself and this gives 0.
        pen = penBefore - start;
    }

    private void EndLine(in TextStyle style)
    {
        CloseLine(style);
        line++;
        lineStart = breakAt = count;
        pen = lineSize = 0;
    }

    private void CloseLine(in TextStyle style)
    {
        if (lineSize == 0)
            lineSize = style.Size;
        if (line > 0)
            baseline += lineSize * LineHeight * style.LineSpacing;
        else
            Height = lineSize * Typeface.CapHeight;
        float width = WidthOfLine(style);
        Width = Math.Max(Width, width);
        float shift = style.Align switch
        {
            TextAlign.Center => -width / 2,
            TextAlign.Right => -width,
            _ => 0,
        };
        for (int i = lineStart; i < count; i++)
            letters[i].Position += new Vector2(shift, baseline);
    }

    private float WidthOfLine(in TextStyle style)
    {
        int last = count - 1;
        while (last >= lineStart && letters[last].Code == ' ')
            last--;
        if (last < lineStart)
            return 0;
        ref readonly var letter = ref letters[last];
        return letter.Position.X + letter.Advance - style.Tracking * letter.Size;
    }

    /// <summary>
    /// Must run once, after the last CloseLine. If capitals were 0.7 high, two lines of size 1 at
    /// normal spacing would give a Height of 2.05 and shifts of 0.7 for Top, -0.325 for Middle and
    /// -1.35 for Bottom.
    /// </summary>
    private void Anchor(in TextStyle style)
    {
        float top = Height;
        Height += baseline;
        float shift = style.Anchor switch
        {
            TextAnchor.Top => top,
            TextAnchor.Middle => top - Height / 2,
            TextAnchor.Bottom => top - Height,
            _ => 0,
        };
        for (int i = 0; i < count; i++)
            letters[i].Position.Y += shift;
    }

    private struct TagState
    {
        public float Size;
        public float Weight;
        public Color Color;
        /// <summary>
        /// Lets two nested colours unwind: after red and then blue, the first end tag returns to
        /// red and the second to the style's colour.
        /// </summary>
        private Color colorBefore;

        public TagState(in TextStyle style)
        {
            Size = style.Size;
            Weight = style.Weight;
            Color = colorBefore = style.Color;
        }

        public void Apply(in TextTag tag, in TextStyle style)
        {
            switch (tag.What)
            {
                case TextTag.Kind.Color:
                    colorBefore = Color;
                    Color = tag.Color with { A = tag.Color.A * style.Color.A };
                    break;
                case TextTag.Kind.EndColor:
                    Color = colorBefore;
                    colorBefore = style.Color;
                    break;
                case TextTag.Kind.Alpha:
                    Color.A = tag.Value * style.Color.A;
                    break;
                case TextTag.Kind.Size:
                    // Relative to the style, not to the size in force: 150% inside 200% gives 1.5
                    // times the style's size.
                    Size = style.Size * tag.Value;
                    break;
                case TextTag.Kind.EndSize:
                    Size = style.Size;
                    break;
                case TextTag.Kind.Bold:
                    Weight = Math.Max(style.Weight, TextWeight.Bold);
                    break;
                case TextTag.Kind.EndBold:
                    Weight = style.Weight;
                    break;
            }
        }
    }
}
