namespace Vorax;

/// <summary>Walks along a track of subtitles as its source plays, and hands each line to the display when it is due.</summary>
public abstract class SubtitlesTrigger : Component
{
    public SubtitlesDisplayController displayController = null!;
    public SubtitlesData? data;

    private int nextSubtitleIndex;

    /// <summary>Where the source is, in milliseconds; negative while it does not play.</summary>
    protected abstract int GetPlayPositionMS();

    protected override void OnFrame()
    {
        if (data is null || nextSubtitleIndex >= data.subtitles.Count)
            return;
        int position = GetPlayPositionMS();
        if (position < 0)
        {
            displayController.Stop();
            return;
        }
        var line = data.subtitles[nextSubtitleIndex];
        if ((line.time + data.timeOffset) * 1000 > position)
            return;
        nextSubtitleIndex++;
        if (IsWanted(data.displayType))
            displayController.Show(new LocalizableString(line.stringId).GetValue(), line.timeOut - line.time, line.color);
    }

    /// <summary>Back to the first line, with nothing on show.</summary>
    public void Reset()
    {
        nextSubtitleIndex = 0;
        displayController.Stop();
    }

    public void Stop() => displayController.Stop();

    private static bool IsWanted(SubtitlesData.SubtitlesDisplayType type) =>
        type == SubtitlesData.SubtitlesDisplayType.Story ? GameSettingsManager.storySubtitles : GameSettingsManager.gameplaySubtitles;
}
