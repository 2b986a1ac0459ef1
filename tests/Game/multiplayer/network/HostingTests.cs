using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using Vorax.Scenarios.Cluster;

namespace Vorax.Tests;

public sealed class HostingTests : IDisposable
{
    private const string Freeroam = """{"matchmakingConfigurationArn":"a:matchmakingconfiguration/VoraxMatchmakingConfiguration-Freeroam-prod","players":[{"playerId":"ann"}]}""";
    private const string Name = "vorax-abc";
    private const string NoPlace = "no place";

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-hosting-").FullName;
    private readonly World world = new();
    private readonly LogRecorder log = new();
    private readonly ClusterKeys keys;
    private readonly ClusterStandIn cluster;
    private readonly Dictionary<string, string> answers = [];

    public HostingTests()
    {
        keys = new ClusterKeys(folder);
        cluster = new ClusterStandIn(keys);
        cluster.Store.Add(new GameServer(Name, 7021, GameServer.Scheduled));
    }

    private GameServer Known => cluster.Store.Find(Name)!;

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
        cluster.Dispose();
        keys.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void From_ready_to_shutdown_the_sidecar_hears_each_call_once_and_in_order()
    {
        var (sidecar, port) = cluster.AddSidecar(Name);
        sidecar.IsDown = true;
        string? scene = null;
        var (session, hosting) = Begin(port);
        session.OnSessionData += name => scene = name;
        Thread.Sleep(200);
        sidecar.IsDown = false;
        Until(session, () => Known.State == GameServer.Ready && Known.Labels.GetValueOrDefault("agones.dev/sdk-address") == "127.0.0.1_7021");
        string ann = Issue(Name, seconds: 30, "w1");
        string bob = Issue(Name, seconds: 30, "w2");
        // He is faster than the news that this server is his.
        string? placeOfAnn = Ask(session, ann);
        cluster.Store.Change(Name, static server => server.With(["w1"]) with
        {
            State = GameServer.Allocated, Annotations = server.Annotations.Add("vorax/matchmaker-data", Freeroam),
        });
        Until(session, () => scene is not null && (placeOfAnn = answers.GetValueOrDefault(ann)) is not null);
        Assert.Equal(("VoraxMatchmakingConfiguration-Freeroam-prod", "w1"), (scene, placeOfAnn));
        Assert.Equal(NoPlace, AskUntilAnswered(session, ann));
        Assert.Equal("w2", AskUntilAnswered(session, bob));
        Assert.Equal(["w1", "w2"], Known.Players);

        // Somebody is there, so it stays open.
        Assert.False(Close(session));
        Until(session, () => Known.Labels["agones.dev/sdk-open"] == "yes");
        Assert.True(session.RemovePlayerSession(ann, "ann", mayReturn: false));
        Assert.True(session.RemovePlayerSession(bob, "bob", mayReturn: false));
        Until(session, () => Known.Players.IsEmpty);
        Assert.True(Close(session));
        session.EndSession();
        session.EndSession();
        hosting.Dispose();
        Assert.Equal(
        [
            "POST /ready {}", """PUT /metadata/label {"key":"address","value":"127.0.0.1_7021"}""", """POST /v1beta1/lists/players:addValue {"value":"w2"}""",
            """PUT /metadata/label {"key":"open","value":"no"}""", """PUT /metadata/label {"key":"open","value":"yes"}""",
            """POST /v1beta1/lists/players:removeValue {"value":"w1"}""", """POST /v1beta1/lists/players:removeValue {"value":"w2"}""",
            """PUT /metadata/label {"key":"open","value":"no"}""", "POST /shutdown {}",
        ], sidecar.Heard);
        Assert.True(sidecar.HealthReports > 0);
        Assert.DoesNotContain(log.Lines, line => line.Contains(ann));
    }

    [Fact]
    public void A_full_server_sends_on_whoever_has_no_place_and_can_still_end()
    {
        cluster.Store.Change(Name, static server => server.With(Enumerable.Range(0, GameServer.Capacity).Select(static i => $"w{i}")) with { State = GameServer.Allocated });
        var (sidecar, port) = cluster.AddSidecar(Name);
        var (session, hosting) = Begin(port);
        Assert.Equal(NoPlace, AskUntilAnswered(session, Issue(Name, 30, "one more")));
        session.EndSession();
        hosting.Dispose();
        Assert.Equal("POST /shutdown {}", sidecar.Heard.Last());
    }

    [Fact]
    public void An_empty_place_is_free_again_after_a_minute()
    {
        const long minute = 60_000;
        var places = new PlayerPlaces();
        places.Learn(new HashSet<string> { "never comes", "comes", "loses his connection" }, now: 0);
        Assert.True(places.Take("comes", "a") && places.Take("loses his connection", "b"));
        Assert.Null(places.GiveUpOne(minute - 1));
        Assert.Equal("never comes", places.GiveUpOne(minute));
        Assert.Null(places.GiveUpOne(minute));
        Assert.False(places.Take("never comes", "c"));
        places.Learn(new HashSet<string> { "comes", "loses his connection" }, minute);

        Assert.True(places.Leave("b", mayReturn: true, minute));
        Assert.True(places.Take("loses his connection", "b again"));
        Assert.False(places.Leave("b", mayReturn: true, minute));
        Assert.Null(places.GiveUpOne(3 * minute));
        Assert.True(places.Leave("a", mayReturn: false, 3 * minute));
        Assert.Equal("comes", places.GiveUpOne(3 * minute));
        places.Learn(new HashSet<string>(), 3 * minute);
        Assert.True(places.isEmpty);
    }

    [Fact]
    public void A_new_ticket_keeps_the_place_of_somebody_who_was_there_and_of_nobody_else()
    {
        const long minute = 60_000;
        var places = new PlayerPlaces();
        places.Learn(new HashSet<string> { "ann", "bob" }, now: 0);
        Assert.True(places.Take("ann", "a") && places.Leave("a", mayReturn: true, now: 0));
        places.Promise("ann", minute - 1);
        places.Promise("bob", minute - 1);
        places.Promise("nobody", minute - 1);
        Assert.Equal("bob", places.GiveUpOne(minute));
        places.Learn(new HashSet<string> { "ann" }, minute);
        Assert.Null(places.GiveUpOne(2 * minute - 2));
        // He only asks, and never comes.
        places.Promise("ann", 2 * minute - 2);
        Assert.Equal("ann", places.GiveUpOne(2 * minute));
    }

    [Fact]
    public void Only_a_fresh_ticket_of_the_broker_for_this_server_counts()
    {
        var tickets = new SessionTickets(keys.Ticket);
        using var stranger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        string good = Issue("here", 30, "w");
        foreach (string bad in (string[])["", ".", "x.y", good + "A", good[1..], Issue("there", 30, "a"), Issue("here", -1, "b"), Issue("here", 3600, "c"), Issue("here", 30, "d", stranger)])
            Assert.Null(tickets.Redeem(bad, "here", DateTimeOffset.UtcNow));
        Assert.Equal("w", tickets.Redeem(good, "here", DateTimeOffset.UtcNow));
        Assert.Null(tickets.Redeem(good, "here", DateTimeOffset.UtcNow));
    }

    [Fact]
    public void Places_are_offered_as_long_as_somebody_plays_and_the_server_lives()
    {
        var service = new Service();
        var session = HostedSessionServer.Instance;
        session.service = service;
        session.StartBackfill();
        session.InitServer(7001);
        service.Process!.onStartGameSession(new GameSession("s1", Freeroam.Replace("]", """,{"playerId":"bob"}]""")));
        Assert.Equal(2, service.Started[0].Players.Length);
        service.Process.onUpdateGameSession(new GameSession("s1", "{}"), UpdateReason.BACKFILL_TIMED_OUT, "");
        Assert.Equal(2, service.Started.Count);
        session.RemovePlayerSession("p1", "ann", mayReturn: false);
        Assert.Equal("bob", Assert.Single(service.Started[^1].Players).playerId);
        session.RemovePlayerSession("p2", "bob", mayReturn: false);
        session.EndSession();
        session.EndSession();
        session.StartBackfill();
        Assert.Equal(3, service.Started.Count);
        Assert.Equal(service.Started[^1].TicketId, Assert.Single(service.Stopped).TicketId);
        Assert.Equal(1, service.Endings);
        Assert.Equal(
            ["Can't start backfill - missing session information", "Backfill with 0 players doesn't work", "Can't start backfill after cleanup"], log.Warnings);
    }

    private (HostedSessionServer Session, AgonesHosting Hosting) Begin(int sidecarPort)
    {
        var hosting = new AgonesHosting(new Uri($"http://localhost:{sidecarPort}"), new SessionTickets(keys.Ticket));
        var session = HostedSessionServer.Instance;
        session.service = hosting;
        session.InitServer(7001);
        return (session, hosting);
    }

    private string? Ask(HostedSessionServer session, string ticket)
    {
        answers.Remove(ticket);
        session.AcceptPlayerSession(ticket, place => answers[ticket] = place ?? NoPlace);
        return answers.GetValueOrDefault(ticket);
    }

    private string AskUntilAnswered(HostedSessionServer session, string ticket)
    {
        Ask(session, ticket);
        Until(session, () => answers.ContainsKey(ticket));
        return answers[ticket];
    }

    private static bool Close(HostedSessionServer session)
    {
        bool? isFree = null;
        session.Close(answer => isFree = answer);
        Until(session, () => isFree is not null);
        return isFree!.Value;
    }

    private static void Until(HostedSessionServer session, Func<bool> condition)
    {
        for (int i = 0; i < 1000 && !condition(); i++)
        {
            session.Update();
            Thread.Sleep(10);
        }
        Assert.True(condition());
    }

    private string Issue(string server, int seconds, string word, ECDsa? key = null)
    {
        byte[] text = Encoding.UTF8.GetBytes($"{server}|{DateTimeOffset.UtcNow.ToUnixTimeSeconds() + seconds}|{word}|{Guid.NewGuid()}");
        return $"{Base64Url.EncodeToString(text)}.{Base64Url.EncodeToString((key ?? keys.Ticket).SignData(text, HashAlgorithmName.SHA256))}";
    }

    private sealed class Service : IHosting
    {
        public ServerProcess? Process;
        public readonly List<BackfillRequest> Started = [];
        public readonly List<BackfillRequest> Stopped = [];
        public int Endings;

        public string? Initialize() => null;

        public void ReportReady(ServerProcess process) => Process = process;

        public void ActivateGameSession() { }

        public bool awaitsPlayers => false;

        public bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer)
        {
            onAnswer("place");
            return true;
        }

        public bool RemovePlayerSession(string playerSessionId, bool mayReturn) => true;

        public void Close(Action<bool> onAnswer) => onAnswer(true);

        public void StartMatchBackfill(BackfillRequest request) => Started.Add(request);

        public void StopMatchBackfill(BackfillRequest request) => Stopped.Add(request);

        public void ReportEnding() => Endings++;

        public void Update() { }
    }
}
