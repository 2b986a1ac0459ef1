using System.Globalization;

namespace Vorax.Campaign;

/// <summary>How a run in the weekly challenge is told.</summary>
internal static class WeeklyTexts
{
    public static LocalizableString Rank(string id, LeaderboardPage.Entry own, LeaderboardPage page) =>
        Text(id, ("RANK", NumberFormatUtility.Rank(own.Rank)), ("TOTAL_PLAYERS", page.TotalCount.ToString(CultureInfo.InvariantCulture)));

    public static LocalizableString Waves(LeaderboardPage.Entry own)
    {
        int waves = LeaderboardExtraData.Deserialize(own.ExtraData).waves;
        return Text("endless_wave_count", ("WAVE_COUNT", waves.ToString(CultureInfo.InvariantCulture)));
    }

    private static LocalizableString Text(string id, params ReadOnlySpan<(string Key, string Value)> variables)
    {
        var text = new LocalizableString(id);
        foreach (var (key, value) in variables)
            text.variables.Add(new LocalizableString.Variable(key, value));
        return text;
    }
}
