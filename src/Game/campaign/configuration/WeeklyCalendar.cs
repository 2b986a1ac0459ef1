namespace Vorax.Campaign;

/// <summary>The weekly challenge where nobody sets one: it changes on Mondays at midnight, universal time, for everybody.</summary>
public static class WeeklyCalendar
{
    public const int Days = 7;

    private static readonly DateTime FirstMonday = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static SerializableEndlessLevelData LevelOf(DateTime day)
    {
        int week = WeekOf(day);
        return new SerializableEndlessLevelData { seed = week, randomLevelEnvironment = true, leaderboardName = $"Endless_Week_{week}" };
    }

    public static DateTime EndOf(DateTime day) => FirstMonday.AddDays(Days * (WeekOf(day) + 1));

    private static int WeekOf(DateTime day) => (int)Math.Floor((day - FirstMonday).TotalDays / Days);
}
