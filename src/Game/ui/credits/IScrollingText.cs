namespace Vorax.UI;

/// <summary>A text on a flat canvas that somebody else moves along.</summary>
public interface IScrollingText : ITextElement
{
    /// <summary>Where its end stands, in units of the canvas from the middle, up.</summary>
    Vector2 anchoredPosition { get; set; }
}
