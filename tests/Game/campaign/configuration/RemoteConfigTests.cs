using System.Net;
using Vorax.Scenarios.Cluster;
using static Vorax.Campaign.RemoteConfigResponse;

namespace Vorax.Tests;

public sealed class RemoteConfigTests
{
    private static readonly string Document = """
        { "Weekly Level": {"seed": 7, "levelEnvironment": 1, "leaderboardName": "Ours"}, "Weekly Level End Date": "2030-01-02T03:04:05",
          "Weekly Level Challenge ID": 9000000000, "Updates Menu Text": "News" }
        """;

    [Theory]
    [InlineData("2026-12-20T23:59:59", "2026-12-21")]
    [InlineData("2026-12-21T00:00:00", "2026-12-28")]
    [InlineData("2026-12-27T12:00:00", "2026-12-28")]
    public void Without_an_address_the_calendar_tells_the_week(string now, string end)
    {
        Assert.Equal(DateTime.Parse(end), WeeklyCalendar.EndOf(DateTime.Parse(now)));
        var (week, next) = (WeeklyCalendar.LevelOf(DateTime.Parse(now)), WeeklyCalendar.LevelOf(DateTime.Parse(now).AddDays(7)));
        Assert.True(next.seed == week.seed + 1 && next.leaderboardName != week.leaderboardName);
    }

    [Fact]
    public void The_last_known_document_holds_while_the_address_is_silent()
    {
        var disk = new MemoryStorage();
        using (var server = new Page(Document))
        {
            var config = Fetch(disk, server.Address);
            Assert.Equal((ConfigOrigin.Remote, ConfigRequestStatus.Success), (config.configResponse.requestOrigin, config.configResponse.status));
            Assert.Equal((7, "Ours", 9_000_000_000, "News"), (config.weeklyLevelData.seed, config.weeklyLevelData.leaderboardName, config.weeklyLevelChallengeId, config.updatesMenuText));
            Assert.Equal(new DateTime(2030, 1, 2, 3, 4, 5), config.weeklyLevelEndDate);
            Assert.StartsWith("Endless_Week_", config.lastWeeklyLevelData.leaderboardName);
        }
        var offline = Fetch(disk, "http://localhost:9/");
        Assert.Equal((ConfigOrigin.Cached, 7), (offline.configResponse.requestOrigin, offline.weeklyLevelData.seed));
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("no JSON")]
    [InlineData("""{ "Weekly Level": "x", "Weekly Level End Date": "soon", "Weekly Level Challenge ID": {} }""")]
    public void Nobody_waits_for_ever_for_a_document_that_makes_no_sense(string document)
    {
        using var server = new Page(document);
        var config = Fetch(new MemoryStorage(), server.Address);
        Assert.True(config.weeklyLevelEndDate > DateTime.UtcNow);
        Assert.StartsWith("Endless_Week_", config.weeklyLevelData.leaderboardName);
    }

    [Theory]
    [InlineData(1, "Ours")]
    [InlineData(20, "Endless_Week_")]
    public void A_document_whose_week_has_ended_gives_way_to_the_calendar(int daysAgo, string lastBoard)
    {
        using var world = new World();
        var config = RemoteConfigData.Instance;
        config.builtInValues = Ending(DateTime.UtcNow.AddDays(-daysAgo));
        config.Fetch();
        Assert.Equal(WeeklyCalendar.LevelOf(DateTime.UtcNow).leaderboardName, config.weeklyLevelData.leaderboardName);
        Assert.StartsWith(lastBoard, config.lastWeeklyLevelData.leaderboardName);
        Assert.True(config.weeklyLevelEndDate > DateTime.UtcNow);
    }

    [Fact]
    public void A_game_that_is_left_open_learns_of_the_next_week()
    {
        using var world = new World();
        var config = RemoteConfigData.Instance;
        config.builtInValues = Ending(DateTime.UtcNow.AddSeconds(2));
        config.Fetch();
        Assert.Equal((false, "Ours"), (config.FetchNextWeek(), config.weeklyLevelData.leaderboardName));
        Assert.True(SpinWait.SpinUntil(config.FetchNextWeek, TimeSpan.FromSeconds(10)));
        Assert.Equal(("Ours", false), (config.lastWeeklyLevelData.leaderboardName, config.FetchNextWeek()));
    }

    private static string Ending(DateTime end) => Document.Replace("2030-01-02T03:04:05", end.ToString("O"));

    private static RemoteConfigData Fetch(MemoryStorage disk, string address)
    {
        disk.Write("Services.json", $$"""{ "configuration": "{{address}}" }""");
        using var world = new World { Storage = disk };
        world.Create("Platform").Add<PlatformManager>();
        var config = RemoteConfigData.Instance;
        for (int i = 0; i < 1000 && !config.isDataFetched; i++)
        {
            Thread.Sleep(10);
            world.Frame(0.01f);
        }
        Assert.True(config.isDataFetched);
        return config;
    }

    private sealed class Page : IDisposable
    {
        private readonly HttpListener listener = new();

        public Page(string text)
        {
            Address = $"http://localhost:{FreePort.Find()}/";
            listener.Prefixes.Add(Address);
            listener.Start();
            listener.GetContextAsync().ContinueWith(request => request.Result.Response.Close(System.Text.Encoding.UTF8.GetBytes(text), willBlock: false));
        }

        public string Address { get; }

        public void Dispose() => listener.Close();
    }
}
