namespace Vorax.Engine;

/// <summary>One channel of sound from the player's own place, <see cref="SpeechFormat.Rate"/> samples a second.</summary>
public interface IMicrophone
{
    /// <summary>Whether somebody listens to it. Closed it hears nothing, and the system says so.</summary>
    bool IsOpen { get; set; }

    /// <summary>Fills in what it has heard since it was last asked, and returns how much that is. It never waits.</summary>
    int Read(Span<short> samples);
}
