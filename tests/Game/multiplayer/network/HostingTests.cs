using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Vorax.Tests.Online;

public sealed class HostingTests : IDisposable
{
    private const string Freeroam = """{"matchmakingConfigurationArn":"a:matchmakingconfiguration/VoraxMatchmakingConfiguration-Freeroam-prod","players":[{"playerId":"ann"}]}""";

    private readonly World world = new();
    private readonly ECDsa broker = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    private readonly LogRecorder log = new();

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
        broker.Dispose();
    }

    [Fact]
    public void The_sidecar_hears_every_call_in_order_though_it_comes_up_late()
    {
        int port = Random.Shared.Next(20000, 60000);
        string? scene = null;
        var hosting = new AgonesHosting(new Uri($"http://localhost:{port}"), new SessionTickets(broker));
        var session = HostedSessionServer.Instance;
        session.service = hosting;
        session.OnSessionData += name => scene = name;
        session.InitServer(7001);
        Thread.Sleep(200);
        using var sidecar = new SidecarStandIn(port);
        sidecar.Tell("Ready", "");
        sidecar.Tell("Allocated", Freeroam);
        Until(session, () => scene is not null && sidecar.HealthReports > 0);
        Assert.Equal("VoraxMatchmakingConfiguration-Freeroam-prod", scene);

        string ticket = Issue("vorax-abc", seconds: 30, "w1");
        Assert.True(session.AcceptPlayerSession(ticket, "ann"));
        Assert.False(session.AcceptPlayerSession(ticket, "ann"));
        Assert.True(session.RemovePlayerSession(ticket, "ann"));
        session.EndSession();
        session.EndSession();
        hosting.Dispose();
        Assert.Equal(
            ["POST /ready {}", """POST /v1beta1/lists/players:addValue {"value":"w1"}""", """POST /v1beta1/lists/players:removeValue {"value":"w1"}""", "POST /shutdown {}"],
            sidecar.Heard);
        Assert.DoesNotContain(log.Lines, line => line.Contains(ticket));
    }

    [Fact]
    public void Only_a_fresh_ticket_of_the_broker_for_this_server_counts()
    {
        var tickets = new SessionTickets(broker);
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
        service.Process!.OnStartGameSession(new GameSession("s1", Freeroam.Replace("]", """,{"playerId":"bob"}]""")));
        Assert.Equal(2, service.Started[0].Players.Length);
        service.Process.OnUpdateGameSession(new GameSession("s1", "{}"), UpdateReason.BACKFILL_TIMED_OUT, "");
        Assert.Equal(2, service.Started.Count);
        session.RemovePlayerSession("p1", "ann");
        Assert.Equal("bob", Assert.Single(service.Started[^1].Players).playerId);
        session.RemovePlayerSession("p2", "bob");
        session.EndSession();
        session.EndSession();
        session.StartBackfill();
        Assert.Equal(3, service.Started.Count);
        Assert.Equal(service.Started[^1].TicketId, Assert.Single(service.Stopped).TicketId);
        Assert.Equal(1, service.Endings);
        Assert.Equal(
            ["Can't start backfill - missing session information", "Backfill with 0 players doesn't work", "Can't start backfill after cleanup"], log.Warnings);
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
        byte[] text = Encoding.UTF8.GetBytes($"{server}|{DateTimeOffset.UtcNow.ToUnixTimeSeconds() + seconds}|{word}");
        return $"{Base64Url.EncodeToString(text)}.{Base64Url.EncodeToString((key ?? broker).SignData(text, HashAlgorithmName.SHA256))}";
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

        public bool AcceptPlayerSession(string playerSessionId) => true;

        public bool RemovePlayerSession(string playerSessionId) => true;

        public void StartMatchBackfill(BackfillRequest request) => Started.Add(request);

        public void StopMatchBackfill(BackfillRequest request) => Stopped.Add(request);

        public void ReportEnding() => Endings++;

        public void Update() { }
    }
}
