namespace Vorax.Engine;

/// <summary>Plays sounds of its own on its object, outside the banks.</summary>
public sealed class SoundSource : Component, IPlayback
{
    private uint playingId;

    public SoundCue? Sound { get; set; }

    public bool IsPlaying => World.Sound.IsPlaying(playingId);

    public double PlaySeconds => Math.Max(0, World.Sound.PositionOf(playingId) / 1000.0);

    /// <summary>Plays its sound from the start.</summary>
    public void Play()
    {
        Stop();
        if (Sound is not null)
            playingId = World.Sound.Play(Sound, Object);
    }

    public void Stop() => World.Sound.Stop(playingId);
}
