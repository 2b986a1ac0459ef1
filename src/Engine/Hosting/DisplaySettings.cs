namespace Vorax.Engine;

/// <summary>What the game asks of whoever shows it. A change counts from the next frame on.</summary>
public sealed class DisplaySettings
{
    /// <summary>Frames a second at most; 0 leaves it to the display.</summary>
    public float FrameCap { get; set; }

    /// <summary>Samples that smooth each pixel's edges; below 2 they stay rough.</summary>
    public int Samples { get; set; } = 4;

    /// <summary>How many times farther than usual things keep their finer shapes.</summary>
    public float DetailBias { get; set; } = 1;
}
