namespace Vorax.Engine;

/// <summary>Room that a text takes, without drawing it.</summary>
public static class TextMetrics
{
    [ThreadStatic]
    private static TextLayout? layout;

    /// <summary>Width of the longest line, and height from the top of the first capitals to the last base line.</summary>
    public static Vector2 Measure(ReadOnlySpan<char> text, in TextStyle style)
    {
        layout ??= new TextLayout();
        layout.Lay(text, style);
        return new Vector2(layout.Width, layout.Height);
    }
}
