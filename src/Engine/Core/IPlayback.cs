namespace Vorax.Engine;

/// <summary>A component that plays something with a length: a sound, a film.</summary>
public interface IPlayback
{
    bool IsPlaying { get; }

    /// <summary>Seconds from the beginning.</summary>
    double PlaySeconds { get; }
}
