using Vorax.Content.Story;

namespace Vorax.Content.Sounds.Voices;

/// <summary>The lines of the story, each in the voice of who says it.</summary>
internal static class StoryVoices
{
    public readonly record struct Line(AudioData Data, float Seconds, SoundCue Cue);

    private static readonly Dictionary<string, Line> Lines =
        StoryCatalogue.All.SelectMany(static chapter => chapter.Moments).ToDictionary(static moment => moment.TextId, Make);

    public static IEnumerable<SoundCue> All => Lines.Values.Select(static line => line.Cue);

    public static Line LineOf(StoryMoment moment) => Lines[moment.TextId];

    private static Line Make(StoryMoment moment)
    {
        var clip = new ToldLine(moment.TextId);
        string name = $"Play_{moment.TextId}";
        var said = new SubtitlesData.SubtitleElement { stringId = moment.TextId, timeOut = clip.Seconds + VoiceLines.ReadsOn, color = moment.Speaker };
        var data = new AudioData
        {
            soundEventName = name,
            subtitlesData = new SubtitlesData { displayType = SubtitlesData.SubtitlesDisplayType.Story, subtitles = [said] },
        };
        return new Line(data, clip.Seconds, VoiceLines.Spoken(name, clip));
    }
}
