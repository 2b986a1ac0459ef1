namespace Vorax.Engine;

/// <summary>What happens to the whole picture before it is shown.</summary>
public sealed class ScreenLook
{
    /// <summary>Brightness of everything, 1 as it is.</summary>
    public float Exposure { get; set; } = 1;

    /// <summary>How much bright things glow beyond their edges.</summary>
    public float Bloom { get; set; } = 0.35f;

    /// <summary>Nothing that goes off may light up the whole picture.</summary>
    public bool SoftensFlashes { get; set; }

    /// <summary>Darker corners, 0 to 1.</summary>
    public float Vignette { get; set; } = 0.25f;

    /// <summary>A colour that closes in from the edges by its opacity: damage, low health.</summary>
    public Color Edge { get; set; }

    /// <summary>Where the edge colour is strongest, x to the right and y up. Zero: all round; of length 1: on that side alone.</summary>
    public Vector2 EdgeSide { get; set; }

    /// <summary>How much of the way from the corners to the middle the edge's colour takes, 0 to 1.</summary>
    public float EdgeCoverage { get; set; } = 0.6f;

    /// <summary>Covers the picture by its opacity: fades between scenes.</summary>
    public Color Fade { get; set; }

    /// <summary>Strength of the streaks towards the edges that show speed, 0 to 1.</summary>
    public float Speed { get; set; }
}
