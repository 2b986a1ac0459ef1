namespace Vorax.Tests;

public class ReportTests
{
    [Fact]
    public void A_crash_tells_where_in_the_game_and_names_nobody()
    {
        using var reporter = new CrashReporter(new MemoryStorage());
        reporter.SetUserMetadata("level", "Level_1-1");
        string report = reporter.Describe(
            "System.IO.IOException: /home/anna/.local/share/Vorax/Boards.db\n   at Vorax.Game.Run() in C:\\Users\\anna\\src\\Game.cs:line 12");
        Assert.Contains("level: Level_1-1", report);
        Assert.Contains("IOException: Boards.db", report);
        Assert.Contains("in Game.cs:line 12", report);
        Assert.DoesNotContain("anna", report);
    }

    [Fact]
    public void Nothing_is_reported_until_the_player_wants_it()
    {
        var disk = new MemoryStorage();
        disk.Write("Services.json", """{ "usageReports": "http://localhost:9/", "engineReports": "http://localhost:9/" }""");
        using var world = new World { Storage = disk };
        var systems = world.Create("Systems");
        systems.Add<PlatformManager>();
        var analytics = systems.Add<AnalyticsManager>();
        world.Frame(0.01f);
        Assert.True(analytics is { webAnalytics: null, engineAnalytics: null });
        SettingsList.reports.Single().write(1);
        Assert.True(analytics is { webAnalytics: not null, engineAnalytics: not null });
        var sink = new Sink();
        (analytics.webAnalytics, analytics.engineAnalytics) = (sink, sink);
        analytics.SettingsDisplayRefreshRateChanged(GameSettings.DisplayRefreshRate.HZ_72, GameSettings.DisplayRefreshRate.HZ_90);
        Assert.Equal([2, 5], sink.Events.Select(static report => report.Count));
        Assert.Contains("\"display_refresh_rate_new\":\"HZ_90\"", AnalyticsService.ToJson(sink.Events[1]));
    }

    private sealed class Sink : IAnalyticsSink
    {
        public readonly List<IReadOnlyDictionary<string, object>> Events = [];

        public void Log(string name, IReadOnlyDictionary<string, object> properties) => Events.Add(properties);
    }
}
