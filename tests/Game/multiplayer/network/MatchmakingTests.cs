using System.Net;
using State = Vorax.Multiplayer.MatchmakingManager.MatchmakingClientState;

namespace Vorax.Tests;

public sealed class MatchmakingTests : IDisposable
{
    private readonly World world = new();
    private readonly Service service = new();
    private readonly MatchmakingManager manager = MatchmakingManager.Instance;
    private readonly List<State> states = [];
    private readonly List<string> ends = [];
    private readonly Component host;

    public MatchmakingTests()
    {
        manager.service = service;
        manager.OnMatchmakingStateChange += states.Add;
        host = world.Create("Lobby").Add<MusicEvent>();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_ticket_is_followed_to_its_server()
    {
        service.Answers = ["QUEUED", "SEARCHING", "PLACING", "SEARCHING", "COMPLETED"];
        Search();
        Search();
        Run(23);
        Assert.Equal([State.LatencyCheck, State.Matchmaking, State.Searching, State.Placing, State.Searching, State.Completed], states);
        Assert.Equal(["1.2.3.4:7001"], ends);
        Assert.Equal("p1", manager.playerSessionId);
        Assert.Equal(1, service.Starts);
        Search();
        Assert.Equal(2, service.Starts);
    }

    [Theory]
    [InlineData("REQUIRES_ACCEPTANCE", "Matchmaking failed with status: REQUIRES_ACCEPTANCE why")]
    [InlineData("TIMED_OUT", "Matchmaking failed with status: TIMED_OUT why")]
    [InlineData("throw", "no line")]
    public void A_search_without_success_says_why(string status, string message)
    {
        service.Answers = [status];
        Search();
        Run(1);
        Assert.Equal([message], ends);
        Assert.Equal(State.Failed, manager.matchmakingState);
    }

    [Fact]
    public void Who_lost_his_connection_is_led_back_by_the_same_ticket()
    {
        service.Answers = ["COMPLETED"];
        Search();
        Run(1);
        manager.KeepPlace();
        manager.Reload();
        Search();
        Run(1);
        Assert.Equal((1, 2), (service.Starts, ends.Count));
        Search();
        Run(1);
        Assert.Equal(2, service.Starts);
    }

    [Theory]
    [InlineData("FULL", DisconnectReason.Full, null)]
    [InlineData("UPDATE", DisconnectReason.WrongVersion, null)]
    [InlineData("UNKNOWN", null, "10.0.0.7:7001")]
    public void Who_wants_one_server_reads_why_not_or_goes_there_by_himself(string message, DisconnectReason? why, string? server)
    {
        GameSettingsManager.serverAddress = new ServerAddress("10.0.0.7", 7001);
        manager.useMatchmaking = false;
        service.Answers = ["FAILED"];
        service.Message = message;
        Search();
        Run(1);
        Assert.Equal("10.0.0.7:7001", service.Request!.address);
        Assert.Equal(why, manager.refusal);
        Assert.Equal(server ?? $"Matchmaking failed with status: FAILED {message}", Assert.Single(ends));
    }

    [Fact]
    public void Who_roams_freely_is_somebody_else_each_time()
    {
        service.Answers = ["FAILED"];
        var seen = new HashSet<string?>();
        foreach (var configuration in (MatchmakingManager.MatchmakingConfigurations[])[MatchmakingManager.MatchmakingConfigurations.Freeroam, MatchmakingManager.MatchmakingConfigurations.PVP])
        {
            manager.matchmakingConfiguration = configuration;
            for (int i = 0; i < 2; i++)
            {
                Search();
                Run(0.1f);
                seen.Add(manager.playerId);
            }
        }
        Assert.Equal(3, seen.Count);
    }

    [Theory]
    [InlineData("arena.example", "arena.example:7777")]
    [InlineData(" 10.0.0.7:7001 ", "10.0.0.7:7001")]
    [InlineData("[::1]:80", "[::1]:80")]
    [InlineData("fe80::1", "[fe80::1]:7777")]
    [InlineData("", null)]
    [InlineData(":7777", null)]
    [InlineData("host:0", null)]
    [InlineData("host:65536", null)]
    [InlineData("host:-1", null)]
    [InlineData("two words", null)]
    public void Addresses_are_read_as_players_write_them(string text, string? read) =>
        Assert.Equal(read, ServerAddress.Parse(text)?.ToString());

    [Theory]
    [InlineData(MatchmakingManager.MatchmakingConfigurations.Freeroam, "localhost:7777")]
    [InlineData(MatchmakingManager.MatchmakingConfigurations.PVP, "localhost:7778")]
    public void Without_a_service_each_hub_has_a_place_on_this_machine(MatchmakingManager.MatchmakingConfigurations wanted, string server)
    {
        manager.service = null;
        manager.matchmakingConfiguration = wanted;
        Search();
        Assert.True(SpinWait.SpinUntil(() => { Run(0.05f); return ends.Count > 0; }, TimeSpan.FromSeconds(10)));
        Assert.Equal([server], ends);
        Assert.Equal("", manager.playerSessionId);
    }

    [Theory]
    [InlineData("localhost", true)]
    [InlineData("127.0.0.1", true)]
    [InlineData("10.0.0.7", false)]
    [InlineData("arena.example", false)]
    public void Friends_type_the_number_that_a_machine_has_in_its_network(string host, bool isThisMachine)
    {
        var shown = new ServerAddress(host, 7001).ForFriends();
        Assert.Equal(7001, shown.Port);
        // Without any network the game knows no better one.
        Assert.Equal(isThisMachine && ServerAddress.ThisMachine.ForFriends() != ServerAddress.ThisMachine, shown.Host != host);
    }

    [Fact]
    public async Task A_region_is_as_far_as_its_pings_say_on_average()
    {
        var service = new Pings(10, 11, 13, 1, 2, 3);
        Assert.Equal(new() { ["near"] = 11 }, await service.GetLatencies(["near", "near"]));
        await Assert.ThrowsAsync<ArgumentException>(() => service.GetLatencies([]));
        Assert.Equal([5, 5, 4], new[] { 0, -2, 4 }.Select(static count => new LatencyService(count, "").pingCount));
    }

    private void Search() => host.StartRoutine(manager.StartMatchmaking(
        info => ends.Add($"{info.ipAddress}:{info.port}"), fault => ends.Add(fault.Message)));

    private void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.05f)
            world.Frame(0.05f);
    }

    private sealed class Service : IMatchmaker
    {
        private int asked;

        public string[] Answers = [];
        public string Message = "why";
        public int Starts;
        public MatchmakingRequest? Request;

        public Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request)
        {
            Starts++;
            Request = request;
            return Task.FromResult(("t", HttpStatusCode.OK));
        }

        public Task<MatchmakingTicket> DescribeMatchmaking(string ticketId)
        {
            string status = Answers[asked++ % Answers.Length];
            return status == "throw"
                ? Task.FromException<MatchmakingTicket>(new IOException("no line"))
                : Task.FromResult(new MatchmakingTicket
                {
                    status = status, statusMessage = Message, gameSessionConnectionInfo = new() { ipAddress = "1.2.3.4", port = 7001, playerSessionId = "p1" },
                });
        }
    }

    private sealed class Pings(params int[] times) : LatencyService(3, "{0}.example")
    {
        private int sent;

        public override Task<PingResult> SendPingAsync(string hostNameOrAddress) => Task.FromResult(new PingResult(times[sent++]));
    }
}
