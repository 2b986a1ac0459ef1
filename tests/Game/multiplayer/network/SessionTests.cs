using Vorax.Content.Online;
using Vorax.Scenarios.Cluster;
using Code = Vorax.Multiplayer.HostedSessionAuthenticator.AuthResponseCode;

namespace Vorax.Tests;

public sealed class SessionTests : IDisposable
{
    private const float FrameSeconds = 1 / 80f;

    private readonly MemoryNetwork network = new() { Delay = 0.02f };
    private readonly List<World> worlds = [];
    private readonly LogRecorder log = new();

    public void Dispose()
    {
        worlds.ForEach(static world => world.Dispose());
        log.Dispose();
    }

    [Fact]
    public void An_old_version_is_told_and_sent_away_a_second_later()
    {
        Serve("-hosted");
        var client = Visit(new AuthRequestMessage(11, "some-secret-session-id", "ann\nfake line"));
        Run(0.5f);
        Assert.Equal([(Code.VersionMismatch, "Client-Server Version Mismatch - server version is 12 but client version is 11")], client.Answers);
        Assert.True(client.IsThere);
        Run(0.8f);
        Assert.False(client.IsThere);
        Assert.Contains("Authentication Request for playerSessionId: some... playerId: ann?fake line", log.Lines);
    }

    [Fact]
    public void A_place_is_taken_and_given_back_with_what_the_player_showed()
    {
        var service = new Doorman();
        Serve("-hosted", service);
        var refused = Visit(new AuthRequestMessage(12, "unknown", "bob"), repeats: 20);
        var client = Visit(new AuthRequestMessage(12, "known", "ann"));
        Run(2);
        Assert.Equal([(Code.InvalidCredentials, "Invalid Credentials")], refused.Answers);
        Assert.True(client.IsIn);
        client.Leave();
        Run(0.5f);
        Assert.Equal(["ask unknown", "ask known", "free known"], service.Lines);
    }

    [Fact]
    public void Whoever_finds_no_room_gives_his_place_back()
    {
        var service = new Doorman();
        Serve("-hosted", service).MostPlayers = 0;
        var client = Visit(new AuthRequestMessage(12, "known", "ann"));
        Run(1);
        Assert.False(client.IsThere);
        Assert.Equal(["ask known", "free known"], service.Lines);
    }

    [Fact]
    public void Who_comes_back_before_his_loss_was_noticed_takes_his_own_place()
    {
        var session = Serve("-hosted", new Doorman());
        session.MostPlayers = 1;
        var before = Visit(new AuthRequestMessage(12, "known 1", "ann"));
        Run(1);
        var now = Visit(new AuthRequestMessage(12, "known 2", "ann"));
        Run(1);
        Assert.False(before.IsThere);
        Assert.True(now.IsIn);
    }

    [Fact]
    public void Who_was_promised_a_place_is_not_pushed_from_the_door_by_a_crowd()
    {
        var service = new Doorman();
        Serve("-hosted", service);
        var client = Visit(new AuthRequestMessage(12, "promised", "ann"));
        Run(0.2f);
        for (int i = 0; i < 70; i++)
            Visit(from: $"10.0.{1 + i}.1");
        Run(0.5f);
        service.Waiting!("place of ann");
        Run(0.5f);
        Assert.True(client.IsIn);
    }

    [Fact]
    public void A_hosted_server_without_players_ends_once_its_time_is_over()
    {
        var session = Serve("-hosted", new Doorman());
        Run(100);
        var guest = Visit(new AuthRequestMessage(12, "known", "ann"));
        Run(30);
        Assert.Equal(-1, session.serverIdleStartTime);
        guest.Leave();
        Run(119);
        Assert.False(session.World.IsQuitting);
        Run(2);
        Assert.True(session.World.IsQuitting);
        Assert.Single(log.Lines, "Shutting down - no players connected for 120 seconds");
    }

    [Fact]
    public void In_a_cluster_it_ends_by_itself_only_once_nobody_can_be_on_his_way()
    {
        const string name = "vorax-1";
        string folder = Directory.CreateTempSubdirectory("vorax-session-").FullName;
        using var keys = new ClusterKeys(folder);
        using var cluster = new ClusterStandIn(keys);
        cluster.Store.Add(new GameServer(name, 7021, GameServer.Scheduled));
        var (sidecar, port) = cluster.AddSidecar(name);
        using var hosting = new AgonesHosting(new Uri($"http://localhost:{port}"), new SessionTickets(keys.Ticket));
        var session = Serve("-hosted", hosting);
        session.serverIdleTimeout = 0.5f;
        // Nobody was sent here yet, then somebody is expected.
        Until(() => cluster.Store.Find(name)!.State == GameServer.Ready);
        cluster.Store.Change(name, static server => server.With(["w1"]) with { State = GameServer.Allocated });
        long later = Environment.TickCount64 + 1500;
        Until(() => Environment.TickCount64 > later);
        Assert.DoesNotContain(sidecar.Heard, static call => call.Contains("open"));

        // The next one is sent here just before the cluster knows that the server wants to close.
        cluster.Store.Change(name, static server => server with { Players = [] });
        Until(() => sidecar.Heard.Any(static call => call.Contains("\"no\"")));
        cluster.Store.Change(name, static server => server.With(["w2"]));
        Until(() => cluster.Store.Find(name)!.Labels.GetValueOrDefault("agones.dev/sdk-open") == "yes");
        Assert.False(session.World.IsQuitting);
        cluster.Store.Change(name, static server => server with { Players = [] });
        Until(() => session.World.IsQuitting);
        hosting.Dispose();
        Assert.Equal("POST /shutdown {}", sidecar.Heard.Last());
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Who_comes_by_address_to_a_stand_in_gets_in_with_nothing_to_show()
    {
        Serve("-hosted", new LocalHosting(MatchmakingManager.FreeroamPrefix));
        var guests = new[] { Visit(), Visit(), Visit(new AuthRequestMessage(12, "any", "ann")) };
        Run(1);
        Assert.All(guests, static guest => Assert.True(guest.IsIn));
    }

    [Fact]
    public void Without_a_hosting_service_everybody_is_welcome_and_the_server_stays()
    {
        var session = Serve("-client");
        var guest = Visit();
        Run(200);
        Assert.True(guest.IsIn);
        guest.Leave();
        Run(200);
        Assert.False(session.World.IsQuitting);
        Assert.Equal(LevelManager.Instance.plateauScene.scenePath, session.World.Scenes.ActiveName);
    }

    [Theory]
    [InlineData("VoraxMatchmakingConfiguration-PvP-dev", "Online arena")]
    [InlineData("VoraxMatchmakingConfiguration-Freeroam-prod", "Online hub")]
    [InlineData("Something else", "")]
    public void The_game_session_names_the_hub(string configuration, string scene)
    {
        var session = Serve("-hosted", new LocalHosting(configuration));
        Run(0.5f);
        Assert.Equal(scene, session.World.Scenes.ActiveName);
        Assert.Equal(scene == "", log.Warnings.Contains($"Unhandled matchmaking configuration: {configuration}"));
    }

    [Fact]
    public void Who_comes_by_address_needs_no_ticket_where_nobody_checks_it()
    {
        Serve("-hosted", new LocalHosting(MatchmakingManager.FreeroamPrefix));
        var guest = Visit();
        Run(1);
        Assert.True(guest.IsIn);
    }

    [Fact]
    public void A_closing_server_lets_players_finish_and_nobody_in()
    {
        var session = Serve("-client");
        var guest = Visit();
        Run(1);
        using (session.World.Enter())
            session.CloseWithin(10);
        Run(5);
        var late = Visit();
        Run(1);
        Assert.True(guest.IsIn);
        Assert.False(late.IsThere);
        guest.Leave();
        Run(1);
        Assert.True(session.World.IsQuitting);
    }

    [Theory]
    [InlineData("-port=0")]
    [InlineData("-port=x")]
    public void A_server_without_a_sound_port_does_not_begin(string argument)
    {
        var session = Serve(argument);
        Run(0.1f);
        Assert.False(session.IsServer);
        Assert.Contains(argument, session.World.Failure);
    }

    // A cluster needs its own time.
    private void Until(Func<bool> condition)
    {
        for (int i = 0; i < 1500 && !condition(); i++)
        {
            Run(FrameSeconds);
            Thread.Sleep(TimeSpan.FromSeconds(FrameSeconds));
        }
        Assert.True(condition());
    }

    private HeadlessNetworkManager Serve(string argument, IHosting? service = null)
    {
        var world = Add();
        using var turn = world.Enter();
        var levels = LevelManager.Instance;
        PlatformManager.launchDetails.arguments = [argument];
        if (service is not null)
            HostedSessionServer.Instance.service = service;
        world.Shared<Lobby.LinkChoice>().Make = () => network.Link();
        var session = Lobby.AddServer(levels.plateauScene);
        Run(0.1f);
        return session;
    }

    private Asker Visit(AuthRequestMessage? request = null, int repeats = 1, string from = "10.0.0.1")
    {
        var world = Add();
        using var turn = world.Enter();
        var carrier = new GameObject("Client");
        var asker = carrier.Add<Asker>();
        (asker.Request, asker.Repeats) = (request, repeats);
        var client = carrier.Add<HeadlessNetworkManager>();
        // It shall not look for a server by itself.
        client.Enabled = false;
        client.NewLink = () => network.Link(from);
        // Without them it would be of another version.
        Cast.Declare(client.Templates);
        carrier.Enter();
        client.StartClient();
        return asker;
    }

    private World Add()
    {
        var world = new World();
        worlds.Add(world);
        using var turn = world.Enter();
        var levels = LevelManager.Instance;
        world.Scenes.Register(levels.plateauScene.scenePath, static () => { });
        world.Scenes.Register(levels.multiplayerGameScene.scenePath, static () => { });
        return world;
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds / FrameSeconds; i++)
        {
            foreach (var world in worlds)
            {
                if (!world.IsQuitting)
                    world.Frame(FrameSeconds);
            }
        }
    }

    /// <summary>Says what the test wants, as often as it wants.</summary>
    private sealed class Asker : NetworkAuthenticator
    {
        public AuthRequestMessage? Request;
        public int Repeats = 1;
        public readonly List<(Code, string?)> Answers = [];

        public bool IsIn => Manager.IsConnected;

        public bool IsThere => Manager.IsClient;

        public void Leave() => Manager.StopClient();

        protected override void OnStartClient() =>
            Manager.Handle<AuthResponseMessage>((_, answer) => Answers.Add((answer.code, answer.message)), beforeAuthentication: true);

        protected override void OnClientAuthenticate()
        {
            for (int i = 0; i < Repeats && Request is { } request; i++)
                Manager.ServerConnection!.Send(request);
        }
    }

    private sealed class Doorman : IHosting
    {
        public readonly List<string> Lines = [];

        public string? Initialize() => null;

        public void ReportReady(ServerProcess process) { }

        public void ActivateGameSession() { }

        public bool awaitsPlayers => false;

        /// <summary>He who was promised a place, and waits for it.</summary>
        public Action<string?>? Waiting;

        public bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer)
        {
            Lines.Add($"ask {playerSessionId}");
            if (playerSessionId == "promised")
                Waiting = onAnswer;
            else
                onAnswer(playerSessionId.StartsWith("known") ? "place of ann" : null);
            return playerSessionId == "promised";
        }

        public void Close(Action<bool> onAnswer) => onAnswer(true);

        public bool RemovePlayerSession(string playerSessionId, bool mayReturn)
        {
            Lines.Add($"free {playerSessionId}");
            return true;
        }

        public void StartMatchBackfill(BackfillRequest request) { }

        public void StopMatchBackfill(BackfillRequest request) { }

        public void ReportEnding() { }

        public void Update() { }
    }
}
