namespace Vorax.Engine;

/// <summary>One way of drawing the letters of a text: first their light, then their outline, then themselves.</summary>
public readonly record struct TextInk(float Spread, float Blur, Color? Color)
{
    public static TextInk Plain => default;

    /// <summary>Fades with the letter, so that tags reach its outline and light too.</summary>
    public Color ColorOf(in PlacedLetter letter) => Color is { } own ? own with { A = own.A * letter.Color.A } : letter.Color;
}

/// <summary>The inks that a style asks for, in the order of drawing. Letters never cover their neighbours' outlines.</summary>
public struct TextInks(in TextStyle style)
{
    private const float GlowBlur = 0.18f;

    private readonly Color glow = style.Glow;
    private readonly Color outline = style.Outline;
    private readonly float outlineWidth = style.OutlineWidth;
    private int next;

    public TextInk Current { get; private set; }

    public readonly TextInks GetEnumerator() => this;

    public bool MoveNext()
    {
        if (next == 0 && glow.A <= 0)
            next++;
        if (next == 1 && outline.A <= 0)
            next++;
        Current = next switch
        {
            0 => new TextInk(0, GlowBlur, glow),
            1 => new TextInk(outlineWidth * 2, 0, outline),
            _ => TextInk.Plain,
        };
        return next++ <= 2;
    }
}
