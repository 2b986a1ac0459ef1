namespace Vorax;

/// <summary>A voice line: the sound to post and, if it has any, its subtitles.</summary>
public sealed class AudioData
{
    public string soundEventName = "";
    public SubtitlesData? subtitlesData;
    public bool playWithSubtitles = true;
}
