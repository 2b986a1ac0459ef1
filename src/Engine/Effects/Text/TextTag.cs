/*
 * Recognises a single tag at the start of a text and turns it into a kind with a number or a
 * colour. The public TryRead cuts out name and value and the private one matches them; names must
 * match in case. A known name with an unreadable value fails like an unknown one, and TextLayout
 * then sets the characters as plain letters.
 */
using System.Globalization;

namespace Vorax.Engine;

/// <summary>One tag of a rich text.</summary>
internal readonly record struct TextTag(TextTag.Kind What, float Value = 0, Color Color = default)
{
    private const int LongestTag = 32;

    private static readonly Color Grey = Color.Hex("#808080");

    public enum Kind
    {
        Color,
        EndColor,
        Alpha,
        Size,
        EndSize,
        Position,
        /// <summary>
        /// Read so that the tag does not show up as text; TextLayout changes nothing for it.
        /// </summary>
        EndPosition,
        Bold,
        EndBold,
        Break,
    }

    /// <summary>Reads the tag at the beginning of the text. What is no known tag stays text.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out TextTag tag, out int length)
    {
        tag = default;
        // Counts both brackets. Without a closing one among the first 32 characters this is 0, and
        // an empty pair gives 2, so both fail the check below; a bold tag just passes with 3.
        length = text[..Math.Min(text.Length, LongestTag)].IndexOf('>') + 1;
        if (length < 3)
            return false;
        var inner = text[1..(length - 1)];
        int equals = inner.IndexOf('=');
        var name = equals < 0 ? inner : inner[..equals];
        var value = equals < 0 ? default : inner[(equals + 1)..].Trim('"');
        return TryRead(name, value, out tag);
    }

    private static bool TryRead(ReadOnlySpan<char> name, ReadOnlySpan<char> value, out TextTag tag)
    {
        tag = default;
        switch (name)
        {
            case "color" when value is "grey":
                tag = new TextTag(Kind.Color, Color: Grey);
                return true;
            case "color" when Color.TryHex(value, out var color):
                tag = new TextTag(Kind.Color, Color: color);
                return true;
            // "#80" gives 128 / 255, about 0.5. A number above FF does not fit the byte, so the
            // tag is refused.
            case "alpha" when byte.TryParse(value.TrimStart('#'), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out byte alpha):
                tag = new TextTag(Kind.Alpha, alpha / 255f);
                return true;
            case "size" when TryReadShare(value, out float size):
                tag = new TextTag(Kind.Size, size);
                return true;
            case "pos" when TryReadShare(value, out float position):
                tag = new TextTag(Kind.Position, position);
                return true;
            default:
                Kind? plain = name switch
                {
                    "/color" => Kind.EndColor,
                    "/size" => Kind.EndSize,
                    "/pos" => Kind.EndPosition,
                    "b" => Kind.Bold,
                    "/b" => Kind.EndBold,
                    "br" => Kind.Break,
                    _ => null,
                };
                // For an unknown name this holds the enum's first kind, which means nothing; only
                // the returned false counts.
                tag = new TextTag(plain.GetValueOrDefault());
                return plain is not null;
        }
    }

    /// <summary>
    /// The percent sign is required: "120%" gives 1.2, while "120" fails.
    /// </summary>
    private static bool TryReadShare(ReadOnlySpan<char> value, out float share)
    {
        share = 0;
        if (!value.EndsWith("%") || !float.TryParse(value[..^1], NumberStyles.Float, CultureInfo.InvariantCulture, out float percent))
            return false;
        share = percent / 100;
        return true;
    }
}
