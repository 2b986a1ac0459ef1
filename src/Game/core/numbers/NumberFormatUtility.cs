using System.Globalization;

namespace Vorax;

/// <summary>Numbers as the game shows them, the same in every language.</summary>
public static class NumberFormatUtility
{
    private const string Grouped = "#,##0";

    private static readonly NumberFormatInfo commaSeparatedFormat = SeparatedBy(",");
    private static readonly NumberFormatInfo spaceSeparatedFormat = SeparatedBy("\u00A0");
    private static readonly NumberFormatInfo nonSeparatedFormat = SeparatedBy("");

    public static string Score(long score) => GetSpaceSeparatedNumber(score);

    /// <summary>The same, for points that grow in every frame.</summary>
    public static void WriteScore(ITextElement display, long score) => display.Write(Score(score, stackalloc char[32]));

    /// <summary>The same without making a text.</summary>
    public static ReadOnlySpan<char> Score(long score, Span<char> room)
    {
        score.TryFormat(room, out int count, Grouped, spaceSeparatedFormat);
        return room[..count];
    }

    public static string Rank(int rank) => GetNonSeparatedNumber(rank);

    public static string Credits(ulong credits) => GetSpaceSeparatedNumber(credits);

    public static string XP(ulong xp) => GetCommaSeparatedNumber(xp);

    public static string Level(ulong level) => GetNonSeparatedNumber(level);

    public static string GetSpaceSeparatedNumber(long number) => number.ToString(Grouped, spaceSeparatedFormat);

    public static string GetSpaceSeparatedNumber(ulong number) => number.ToString(Grouped, spaceSeparatedFormat);

    public static string GetNonSeparatedNumber(long number) => number.ToString(Grouped, nonSeparatedFormat);

    public static string GetNonSeparatedNumber(ulong number) => number.ToString(Grouped, nonSeparatedFormat);

    public static string GetCommaSeparatedNumber(long number) => number.ToString(Grouped, commaSeparatedFormat);

    public static string GetCommaSeparatedNumber(ulong number) => number.ToString(Grouped, commaSeparatedFormat);

    private static NumberFormatInfo SeparatedBy(string separator)
    {
        var format = (NumberFormatInfo)NumberFormatInfo.InvariantInfo.Clone();
        format.NumberGroupSeparator = separator;
        return format;
    }
}
