namespace Vorax.Engine;

/// <summary>How a text is set. Lengths are in the units of the size: metres in the world, canvas units on the screen.</summary>
public record struct TextStyle(float Size, Color Color)
{
    public TextStyle(float size) : this(size, Color.White) { }

    /// <summary>Stroke width, see <see cref="TextWeight"/>.</summary>
    public float Weight { get; set; } = TextWeight.Regular;

    public TextAlign Align { get; set; } = TextAlign.Left;

    public TextAnchor Anchor { get; set; } = TextAnchor.Baseline;

    /// <summary>Longest line; 0 breaks only where the text does.</summary>
    public float WrapWidth { get; set; }

    /// <summary>Factor on the distance from line to line.</summary>
    public float LineSpacing { get; set; } = 1;

    /// <summary>Extra room between letters, as a share of the size. Headlines in capitals like 0.05 to 0.2.</summary>
    public float Tracking { get; set; }

    /// <summary>A line around every letter; its alpha 0 draws none.</summary>
    public Color Outline { get; set; }

    /// <summary>Width of the outline as a share of the size.</summary>
    public float OutlineWidth { get; set; } = 0.04f;

    /// <summary>Light that the letters shed; its alpha 0 sheds none.</summary>
    public Color Glow { get; set; }

    /// <summary>Reads tags: color=#RRGGBBAA or grey, alpha=#AA, size=120%, pos=50%, b, br. Switch it off for what players typed.</summary>
    public bool HasTags { get; set; } = true;
}
