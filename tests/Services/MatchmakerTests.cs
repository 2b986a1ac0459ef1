using System.Buffers.Text;
using System.Globalization;
using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Vorax.Scenarios.Cluster;
using Vorax.Services.Matchmaking;

namespace Vorax.Tests;

/// <summary>The real program between players and a cluster that keeps all the inconvenient rules.</summary>
public sealed class MatchmakerTests(MatchmakerTests.Running running) : IClassFixture<MatchmakerTests.Running>
{
    private const string Freeroam = "VoraxMatchmakingConfiguration-Freeroam-prod";
    private const string Pvp = "VoraxMatchmakingConfiguration-PvP-prod";

    private static int lastPlayer;

    // Whoever asks has an address of his own, for each gets only so many places.
    private readonly HttpClient player = running.Connect($"127.0.1.{Interlocked.Increment(ref lastPlayer)}");

    [Fact]
    public async Task The_fullest_server_of_his_kind_and_version_comes_first_and_then_a_fresh_one()
    {
        string version = running.NewVersion();
        running.Add("few", version, "Freeroam", players: 3);
        running.Add("many", version, "Freeroam", players: 15);
        running.Add("full", version, "Freeroam", players: 16);
        running.Add("arena", version, "PvP", players: 10);
        running.Add("ending", version, "Freeroam", players: 12, open: "no");
        running.Add("other", running.NewVersion(), "Freeroam", players: 14);
        var names = new List<string>();
        for (int i = 0; i < 2; i++)
            names.Add(NameOn(await Ask(Freeroam, version)));
        Assert.Equal(["many", "few"], names);

        running.Add("fresh", running.NewVersion(), mode: null);
        string newest = running.Find("fresh").Labels["vorax/version"];
        Assert.Equal("fresh", NameOn(await Ask(Pvp, newest)));
        Assert.Equal("PvP", running.Find("fresh").Labels["vorax/mode"]);
        Assert.Contains($":matchmakingconfiguration/{Pvp}", running.Find("fresh").Annotations["vorax/matchmaker-data"]);
    }

    [Fact]
    public async Task Seventeen_who_come_at_once_never_share_sixteen_places()
    {
        string version = running.NewVersion();
        running.Add("popular", version, "Freeroam", players: 15);
        running.Add("spare", version, mode: null);
        var found = await Task.WhenAll(Enumerable.Range(0, 6).Select(_ => Ask(Freeroam, version)));
        Assert.Equal(1, found.Count(ticket => ticket.status == "COMPLETED" && NameOn(ticket) == "popular"));
        Assert.Equal(16, running.Find("popular").Players.Count);
        foreach (var ticket in found.Where(static ticket => ticket.status == "COMPLETED"))
            Assert.Contains(Read(ticket)[2], running.Find(NameOn(ticket)).Players);
    }

    [Fact]
    public async Task The_same_request_leads_back_to_the_place_that_is_kept()
    {
        string version = running.NewVersion();
        running.Add("home", version, "Freeroam", players: 15);
        running.Add("elsewhere", version, "Freeroam", players: 14);
        string id = running.Seal(new Wish("word 0", Freeroam, "ann", version, "", [], DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 4000));
        running.Change("home", static server => server with { Players = server.Players.Replace("w0", "word 0") });
        var first = await Describe(id);
        var second = await Describe(id);
        Assert.Equal(("home", "home"), (NameOn(first), NameOn(second)));
        Assert.NotEqual(first.gameSessionConnectionInfo.playerSessionId, second.gameSessionConnectionInfo.playerSessionId);
        Assert.Equal(15, running.Find("home").Players.Count);
    }

    [Fact]
    public async Task An_address_leads_to_that_server_or_says_why_not()
    {
        string version = running.NewVersion();
        running.Add("running", version, "PvP", players: 3, port: 7021);
        running.Add("full", version, "PvP", players: 16, port: 7022);
        running.Add("fresh", version, mode: null, port: 7023);
        Assert.Equal("running", NameOn(await Ask(Freeroam, version, "127.0.0.1:7021")));
        Assert.Equal("PvP", running.Find("running").Labels["vorax/mode"]);
        Assert.Equal("fresh", NameOn(await Ask(Freeroam, version, "127.0.0.1:7023")));
        Assert.Equal(("FAILED", "FULL"), Outcome(await Ask(Freeroam, version, "127.0.0.1:7022")));
        Assert.Equal(("FAILED", "UNKNOWN"), Outcome(await Ask(Freeroam, version, "127.0.0.1:7024")));
    }

    [Fact]
    public async Task Who_finds_nothing_waits_and_in_the_end_reads_why()
    {
        Assert.Equal(("FAILED", "UPDATE"), Outcome(await Ask(Freeroam, "0.9.0")));
        Assert.Equal(("SEARCHING", ""), Outcome(await Ask(Freeroam, running.NewVersion())));
        string longAgo = running.Seal(new Wish("w", Freeroam, "", running.NewVersion(), "", [], DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 300));
        Assert.Equal(("FAILED", "FULL"), Outcome(await Describe(longAgo)));
    }

    [Fact]
    public async Task One_address_is_promised_twenty_places_a_minute()
    {
        string version = running.NewVersion();
        for (int i = 0; i < 25; i++)
            running.Add($"crowd {i}", version, mode: null);
        var found = await Task.WhenAll(Enumerable.Range(0, 25).Select(_ => Ask(Freeroam, version)));
        Assert.Equal(20, found.Count(static ticket => ticket.status == "COMPLETED"));
        using var somebodyElse = running.Connect("127.0.2.1");
        Assert.Equal("COMPLETED", (await Ask(Freeroam, version, asker: somebodyElse)).status);
    }

    [Theory]
    [InlineData("""{"configurationName":"Other"}""")]
    [InlineData("""{"configurationName":"VoraxMatchmakingConfiguration-Freeroam-prod","version":"1 or 2"}""")]
    [InlineData("""{"configurationName":"VoraxMatchmakingConfiguration-Freeroam-prod","address":"a.b.example"}""")]
    [InlineData("""{"configurationName":null}""")]
    [InlineData("""{"configurationName":"VoraxMatchmakingConfiguration-Freeroam-prod","latencies":[null]}""")]
    [InlineData("{")]
    public async Task What_no_game_asks_is_refused(string request)
    {
        using var content = new StringContent(request, Encoding.UTF8, "application/json");
        Assert.Equal(HttpStatusCode.BadRequest, (await player.PostAsync("/tickets", content, TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public async Task A_request_that_was_not_sealed_here_is_unknown()
    {
        string own = running.Seal(new Wish("w", Freeroam, "", "1.0.0", "", [], 0));
        string foreign = new SealedWishes(RandomNumberGenerator.GetBytes(32)).Seal(new Wish("w", Freeroam, "", "1.0.0", "", [], 0));
        string altered = own[..^2] + (own[^2] == 'A' ? 'B' : 'A') + own[^1];
        foreach (string id in (string[])["x", "%20", foreign, altered, new('A', 5000)])
            Assert.Equal(HttpStatusCode.NotFound, (await player.GetAsync("/tickets/" + id, TestContext.Current.CancellationToken)).StatusCode);
    }

    private async Task<MatchmakingTicket> Ask(string configuration, string version, string address = "", HttpClient? asker = null)
    {
        var request = new MatchmakingRequest { configurationName = configuration, playerId = "ann", version = version, address = address };
        using var answer = await (asker ?? player).PostAsJsonAsync("/tickets", request, Running.Json);
        answer.EnsureSuccessStatusCode();
        return await Describe((await answer.Content.ReadFromJsonAsync<JsonElement>()).GetProperty("ticketId").GetString()!);
    }

    private async Task<MatchmakingTicket> Describe(string id) => (await player.GetFromJsonAsync<MatchmakingTicket>("/tickets/" + id, Running.Json))!;

    private static (string Status, string Message) Outcome(MatchmakingTicket ticket) => (ticket.status, ticket.statusMessage);

    private string NameOn(MatchmakingTicket ticket) => Read(ticket)[0];

    // As a game server reads it: whom it is for, until when it counts, the word on the list, and its own number.
    private string[] Read(MatchmakingTicket ticket)
    {
        Assert.Equal("COMPLETED", ticket.status);
        string[] parts = ticket.gameSessionConnectionInfo.playerSessionId.Split('.');
        byte[] text = Base64Url.DecodeFromChars(parts[0]);
        Assert.True(running.Keys.Ticket.VerifyData(text, Base64Url.DecodeFromChars(parts[1]), HashAlgorithmName.SHA256));
        string[] said = Encoding.UTF8.GetString(text).Split('|');
        Assert.Equal(4, said.Length);
        Assert.InRange(long.Parse(said[1], CultureInfo.InvariantCulture) - DateTimeOffset.UtcNow.ToUnixTimeSeconds(), 50, 60);
        return said;
    }

    /// <summary>One cluster and one matchmaker for all of these tests: each has a version of the game to itself.</summary>
    public sealed class Running : IDisposable
    {
        public static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { IncludeFields = true };

        private readonly string folder = Directory.CreateTempSubdirectory("vorax-matchmaker-").FullName;
        private readonly ClusterStandIn cluster;
        private readonly MatchmakerBeside matchmaker;
        private int lastVersion;

        public Running()
        {
            Keys = new ClusterKeys(Path.Combine(folder, "keys"));
            cluster = new ClusterStandIn(Keys, TimeSpan.FromSeconds(0.05));
            matchmaker = new MatchmakerBeside(cluster, Keys, Path.Combine(folder, "data"));
        }

        public ClusterKeys Keys { get; }

        public string NewVersion() => $"1.0.{Interlocked.Increment(ref lastVersion)}";

        public HttpClient Connect(string from) => matchmaker.Connect(from);

        internal string Seal(Wish wish) => new SealedWishes(File.ReadAllBytes(Keys.SealKey)).Seal(wish);

        public GameServer Find(string name) => cluster.Store.Find(name)!;

        public void Change(string name, Func<GameServer, GameServer> change) => cluster.Store.Change(name, change);

        /// <param name="mode">None for a server that nobody plays on yet.</param>
        public void Add(string name, string version, string? mode, int players = 0, string open = "yes", int port = 7000)
        {
            var server = new GameServer(name, port, mode is null ? GameServer.Ready : GameServer.Allocated);
            var labels = server.Labels.Add("vorax/version", version).Add("agones.dev/sdk-open", open).Add("agones.dev/sdk-address", $"127.0.0.1_{port}");
            cluster.Store.Add(server with
            {
                Labels = mode is null ? labels : labels.Add("vorax/mode", mode), Players = [.. Enumerable.Range(0, players).Select(static i => $"w{i}")],
            });
        }

        public void Dispose()
        {
            matchmaker.Dispose();
            cluster.Dispose();
            Keys.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }
}
