namespace Vorax;

/// <summary>Subtitles of a voice line that was posted as a sound event.</summary>
public sealed class SubtitlesTriggerSoundEvent : SubtitlesTrigger
{
    public uint playingId;

    /// <summary>Begins the track of a line that has just started.</summary>
    public void Follow(uint playingId, SubtitlesData? data)
    {
        Reset();
        this.playingId = playingId;
        this.data = data;
    }

    protected override int GetPlayPositionMS() => World.Sound.PositionOf(playingId);
}
