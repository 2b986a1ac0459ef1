namespace Vorax.Engine;

/// <summary>
/// A component that shows a text, on the screen or in the world. Line feeds break lines; &lt;color=#RRGGBBAA&gt; and
/// &lt;/color&gt; colour a stretch of it.
/// </summary>
public interface ITextElement
{
    string Text { get; set; }

    /// <summary>For what changes in every frame: those that can take it without a string do.</summary>
    void Write(ReadOnlySpan<char> text) => Text = text.ToString();
}
