namespace Vorax.Engine;

/// <summary>Many particles at once, at a time within each round of emission.</summary>
public sealed class ParticleBurst(int least, int most, float time = 0)
{
    public ParticleBurst(int count, float time = 0) : this(count, count, time) { }

    public float Time { get; set; } = time;

    public int MinCount { get; set; } = least;

    /// <summary>Included.</summary>
    public int MaxCount { get; set; } = most;

    /// <summary>How often it comes in a round.</summary>
    public int Repeats { get; set; } = 1;

    /// <summary>Seconds between two of them.</summary>
    public float Interval { get; set; } = 0.1f;
}
