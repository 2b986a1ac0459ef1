namespace Vorax;

/// <summary>Starts a piece of music.</summary>
public sealed class MusicEvent : SoundHandlerBase
{
    public AudioManager.MusicEvents music;

    public override void TriggerSound() => AudioManager.Instance?.PlayMusic(music);
}
