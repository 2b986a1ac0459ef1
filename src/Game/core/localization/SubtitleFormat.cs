namespace Vorax;

/// <summary>How a spoken line is laid out: in colour, and on two lines when it is long.</summary>
public static class SubtitleFormat
{
    private const int LongestSingleLine = 30;
    private const float READING_SPEED_WORDS_PER_SECOND = 2;
    private const float SecondsToNotice = 0.25f;
    private const float ShortestSeconds = 1.5f;

    /// <summary>The text as the element shows it. The default colour marks words that belong to no speaker.</summary>
    public static string Lay(string text, Color speaker, Color normal)
    {
        bool isBroken = text.Contains("<br>");
        text = text.Replace("<br>", "\n")
            .Replace("[COLOR_DEFAULT_BEGIN]", $"<color=#{normal.ToHex()}>")
            .Replace("[COLOR_DEFAULT_END]", "</color>");
        if (!isBroken && text.Length > LongestSingleLine)
            text = BreakInTwo(text);
        return $"<color=#{speaker.ToHex()}>{text}</color>";
    }

    /// <summary>Time that a reader needs, for lines without an end of their own.</summary>
    public static float ReadingSeconds(string text) =>
        Math.Max(text.Split(' ').Length / READING_SPEED_WORDS_PER_SECOND + SecondsToNotice, ShortestSeconds);

    private static string BreakInTwo(string text)
    {
        string[] words = text.Split(' ');
        if (words.Length < 2)
            return text;
        int split = NearestBlank(text, text.Length / 2);
        string first = words[0];
        int taken = 1;
        while (taken < words.Length && first.Length < split)
            first += " " + words[taken++];
        return taken == words.Length ? first : $"{first}\n{string.Join(' ', words[taken..])}";
    }

    private static int NearestBlank(string text, int middle)
    {
        int nearest = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ' && Math.Abs(i - middle) < Math.Abs(nearest - middle))
                nearest = i;
        }
        return nearest;
    }
}
