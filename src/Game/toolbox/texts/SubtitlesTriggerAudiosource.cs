namespace Vorax.Toolbox;

/// <summary>Subtitles of the sound source on the same object.</summary>
public sealed class SubtitlesTriggerAudiosource : SubtitlesTrigger
{
    private IPlayback? source;

    protected override void OnStart() => source = Get<SoundSource>();

    protected override int GetPlayPositionMS() =>
        source is { IsPlaying: true } ? (int)Math.Round(source.PlaySeconds * 1000) : -1;
}
