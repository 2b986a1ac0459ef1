namespace Vorax;

/// <summary>What is said, line by line, with the time and the colour of the speaker.</summary>
public sealed class SubtitlesData
{
    public SubtitlesDisplayType displayType = SubtitlesDisplayType.Gameplay;

    /// <summary>Seconds added to the start of every line.</summary>
    public float timeOffset;

    /// <summary>In the order of time.</summary>
    public List<SubtitleElement> subtitles = [];

    /// <summary>A single line, on show for so long or as long as reading it takes.</summary>
    public static SubtitlesData Of(string textId, float seconds = 0) => new()
    {
        subtitles = [new SubtitleElement { stringId = textId, timeOut = seconds }],
    };

    /// <summary>Each kind has a switch of its own in the settings.</summary>
    public enum SubtitlesDisplayType
    {
        Story,
        Gameplay,
    }

    public sealed class SubtitleElement
    {
        public float time;
        public float timeOut;
        public string stringId = "";
        public ColorValue color;

        /// <summary>The speaker whose colour the line takes.</summary>
        public enum ColorValue
        {
            None,
            Corvin,
            Tessaly,
            HiveMind,
        }
    }
}
