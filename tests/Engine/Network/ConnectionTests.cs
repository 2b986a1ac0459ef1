using System.Globalization;

namespace Vorax.Tests;

public sealed class ConnectionTests
{
    [Fact]
    public void A_client_gets_in_speaks_and_leaves()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.Handle<Word>((sender, word) => sender.Send(new Word($"{word.Text} yourself")));
        var client = worlds.AddClient<Diary>();
        string? heard = null;
        client.Handle<Word>((_, word) => heard = word.Text);
        worlds.Run(0.5);
        client.ServerConnection!.Send(new Word("Hello"));
        worlds.Run(0.2);
        Assert.Equal("Hello yourself", heard);
        Assert.Equal(1, server.PlayerCount);
        client.StopClient();
        worlds.Run(0.1);
        Assert.Equal(["start", "connect 1", "ready 1", "player 1", "disconnect 1 Left"], server.Lines);
        Assert.Equal(["start", "connect", "stop"], client.Lines);
        Assert.Empty(server.Connections);
    }

    [Fact]
    public void Without_a_server_a_client_hears_so()
    {
        using var worlds = new NetworkWorlds();
        var client = worlds.AddClient<Diary>();
        worlds.Run(0.5);
        Assert.Equal(["start", "disconnect Unreachable", "stop"], client.Lines);
        Assert.False(client.IsClient);
    }

    [Fact]
    public void Before_authentication_only_its_own_messages_pass()
    {
        using var worlds = new NetworkWorlds();
        int words = 0;
        var server = worlds.AddServer<Diary>(static carrier => carrier.Add<Doorman>());
        server.Handle<Word>((_, _) => words++);
        var guest = worlds.AddClient<Diary>(prepare: static carrier => carrier.Add<Doorman>().Answer = 42);
        var stranger = worlds.AddClient<Diary>(prepare: static carrier => carrier.Add<Doorman>().Answer = 7);
        worlds.Run(0.12);
        stranger.ServerConnection!.Send(new Word("Let me in"));
        worlds.Run(0.5);
        Assert.Equal(0, words);
        Assert.Equal(["start", "connect"], guest.Lines);
        Assert.Equal(["start", "disconnect Refused", "stop"], stranger.Lines);
        Assert.Equal(1, server.PlayerCount);
    }

    [Fact]
    public void A_fault_in_a_handler_ends_the_sender_alone()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.Handle<Word>(static (_, word) => throw new InvalidOperationException(word.Text));
        var clients = new[] { worlds.AddClient<Diary>(), worlds.AddClient<Diary>() };
        worlds.Run(0.5);
        clients[0].ServerConnection!.Send(new Word("bang"));
        worlds.Run(0.5);
        Assert.Equal(["start", "connect", "disconnect Fault", "stop"], clients[0].Lines);
        Assert.True(clients[1].IsConnected);
    }

    [Fact]
    public void A_game_that_fails_to_take_leave_keeps_nobody()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.FailsAtEnd = true;
        var client = worlds.AddClient<Diary>();
        client.FailsAtEnd = true;
        worlds.Expect(server, faults: 1);
        worlds.Expect(client, faults: 1);
        worlds.Run(0.5);
        server.Connections[0].Disconnect();
        worlds.Run(0.5);
        Assert.Empty(server.Connections);
        Assert.False(client.IsClient);
    }

    [Theory]
    [InlineData("10.0.0.1", "10.0.0.2")]
    [InlineData("2001:db8:0:1::{0}", "2001:db8:0:2::1")]
    public void Whoever_crowds_the_door_from_one_address_keeps_nobody_else_out(string address, string other)
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>(static carrier => carrier.Add<Doorman>());
        var neighbour = worlds.AddClient<Diary>(other);
        for (int i = 0; i < 70; i++)
            worlds.AddClient<Diary>(string.Format(CultureInfo.InvariantCulture, address, i));
        worlds.Run(0.5);
        Assert.Equal(64, server.Connections.Count);
        Assert.NotNull(neighbour.ServerConnection);
        worlds.Run(11);
        Assert.Empty(server.Connections);
    }

    [Theory]
    [InlineData(int.MaxValue, 8)]
    [InlineData(3, 3)]
    public void All_who_come_from_one_address_at_once_get_in_unless_there_is_a_limit(int most, int players)
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.MostPerAddress = most;
        var neighbours = Enumerable.Range(0, 8).Select(_ => worlds.AddClient<Diary>("10.0.0.1")).ToList();
        var other = worlds.AddClient<Diary>("10.0.0.2");
        worlds.Run(0.5);
        Assert.Equal(players, neighbours.Count(static client => client.IsConnected));
        Assert.True(other.IsConnected);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Those_who_only_stand_at_the_door_keep_nobody_out(bool greet)
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>(static carrier => carrier.Add<Doorman>());
        server.World.Scenes.Register("Hall", static () => { });
        server.ServerChangeScene("Hall");
        for (int i = 0; i < 70; i++)
        {
            // Their way into the scene never ends.
            worlds.AddClient<Diary>($"10.0.{i / 4}.1", carrier => carrier.Add<Doorman>().Answer = greet ? 42 : null)
                .World.Scenes.Register("Hall", static () => Enumerable.Repeat(0f, int.MaxValue));
        }
        worlds.Run(0.5);
        Assert.Equal(64, server.Connections.Count);
        var player = worlds.AddClient<Diary>("10.1.0.1", static carrier => carrier.Add<Doorman>().Answer = 42);
        player.World.Scenes.Register("Hall", static () => { });
        worlds.Run(0.5);
        Assert.Equal(1, server.PlayerCount);
        Assert.Equal("Hall", player.World.Scenes.ActiveName);
        worlds.Run(31);
        Assert.Single(server.Connections);
        Assert.True(player.IsConnected);
    }

    [Theory]
    [InlineData(false, "Hall")]
    [InlineData(true, "Yard")]
    public void Who_comes_while_the_server_builds_a_scene_is_heard_and_waits_for_it(bool fails, string end)
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.World.Scenes.Register("Yard", static () => { });
        server.World.Scenes.Register("Hall", () => Enumerable.Range(0, 80).Select(step => fails && step == 79 ? throw new InvalidOperationException() : 0f));
        server.ServerChangeScene("Yard");
        worlds.Run(0.1);
        // One slice a frame.
        server.World.Scenes.BuildingTime = double.Epsilon;
        server.ServerChangeScene("Hall");
        var client = worlds.AddClient<Diary>();
        client.World.Scenes.Register("Yard", static () => { });
        client.World.Scenes.Register("Hall", static () => { });
        worlds.Run(0.5);
        Assert.Equal((true, 0), (client.IsConnected, server.PlayerCount));
        worlds.Run(1);
        Assert.Equal((end, 1), (client.World.Scenes.ActiveName, server.PlayerCount));
    }

    [Fact]
    public void Who_confirms_nothing_is_let_go()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        var (deaf, player) = (worlds.AddClient<Diary>(), worlds.AddClient<Diary>());
        worlds.LinkOf(deaf).IsSilent = true;
        worlds.Run(11);
        Assert.False(deaf.IsConnected);
        Assert.True(player.IsConnected);
        Assert.Single(server.Connections);
    }

    [Fact]
    public void A_server_knows_the_way_to_each_client_and_back()
    {
        using var worlds = new NetworkWorlds(delay: 0.05f, jitter: 0.01f);
        var server = worlds.AddServer<Diary>();
        var client = worlds.AddClient<Diary>();
        worlds.Run(3);
        Assert.InRange(server.Connections[0].RoundTrip, 0.1, 0.15);
        Assert.Equal(client.RoundTrip, server.Connections[0].RoundTrip, 0.02);
    }

    [Fact]
    public void Who_sends_without_end_is_sent_away()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        server.Handle<Word>(static (_, _) => { });
        var client = worlds.AddClient<Diary>();
        worlds.Run(0.5);
        for (int i = 0; i < 1000; i++)
            client.ServerConnection!.Send(new Word("!"));
        worlds.Run(0.5);
        Assert.Equal("disconnect TooMuch", client.Lines[^2]);
    }

    [Fact]
    public void A_frozen_client_is_let_go_and_hears_it_when_it_wakes()
    {
        using var worlds = new NetworkWorlds();
        var server = worlds.AddServer<Diary>();
        var client = worlds.AddClient<Diary>();
        worlds.Run(0.5);
        worlds.LinkOf(client).IsCut = true;
        worlds.Run(11);
        Assert.Empty(server.Connections);
        Assert.Contains("disconnect TimedOut", client.Lines);
    }

    [Fact]
    public void Each_physics_step_has_its_own_moment_of_the_shared_time()
    {
        using var world = new World();
        world.Create("Network").Add<Diary>();
        var steps = world.Create("Steps").Add<StepTimes>();
        for (int i = 0; i < 30; i++)
            world.Frame(0.04f);
        for (int i = 1; i < steps.Times.Count; i++)
            Assert.Equal(1 / 80.0, steps.Times[i] - steps.Times[i - 1], 1e-5);
        Assert.InRange(steps.Times.Count, 90, 96);
    }

    [Fact]
    public void Sockets_do_the_same()
    {
        using var server = new World();
        var (listening, asking) = (new UdpLink(), new UdpLink());
        var host = Manager<Diary>(server, listening);
        host.Port = 0;
        host.StartServer();
        using var world = new World();
        var client = Manager<Diary>(world, asking);
        client.Port = listening.Port;
        client.StartClient();
        var words = new List<string?>();
        host.Handle<Word>((_, word) => words.Add(word.Text));
        for (int i = 0; i < 1000 && words.Count < 3; i++)
        {
            if (client.IsConnected)
                client.ServerConnection!.Send(new Word($"{words.Count}"));
            server.Frame(0.01f);
            world.Frame(0.01f);
            Thread.Sleep(2);
        }
        Assert.True(words.Count >= 3);
        host.StopServer();
        for (int i = 0; i < 500 && client.IsClient; i++)
        {
            world.Frame(0.01f);
            Thread.Sleep(2);
        }
        Assert.Equal(["start", "connect", "disconnect ServerStopped", "stop"], client.Lines);
    }

    private static T Manager<T>(World world, ILink link) where T : NetworkManager, new()
    {
        var manager = world.Create("Network").Add<T>();
        manager.NewLink = () => link;
        return manager;
    }

    private sealed class StepTimes : Component
    {
        public readonly List<double> Times = [];

        protected override void OnPhysicsStep() => Times.Add(World.Network!.Time);
    }

    private readonly record struct Word(string? Text) : IWireValue<Word>
    {
        public void Write(NetworkWriter writer) => writer.Write(Text);

        public static Word Read(NetworkReader reader) => new(reader.ReadString());
    }

    private readonly record struct Password(int Number) : IWireValue<Password>
    {
        public void Write(NetworkWriter writer) => writer.Write(Number);

        public static Password Read(NetworkReader reader) => new(reader.ReadInt32());
    }

    private sealed class Doorman : NetworkAuthenticator
    {
        public int? Answer;

        protected override void OnStartServer() => Manager.Handle<Password>(Check, beforeAuthentication: true);

        protected override void OnClientAuthenticate()
        {
            if (Answer is { } number)
                Manager.ServerConnection!.Send(new Password(number));
        }

        private void Check(Connection stranger, Password password)
        {
            if (password.Number == 42)
                ServerAccept(stranger);
            else
                CallLater(() => ServerReject(stranger), 0.1f);
        }
    }

    private sealed class Diary : NetworkManager
    {
        public readonly List<string> Lines = [];
        public bool FailsAtEnd;

        protected override void OnStartServer() => Lines.Add("start");

        protected override void OnServerConnect(Connection connection) => Lines.Add($"connect {connection.Id}");

        protected override void OnServerReady(Connection connection) => Lines.Add($"ready {connection.Id}");

        protected override void OnServerAddPlayer(Connection connection) => Lines.Add($"player {connection.Id}");

        protected override void OnServerDisconnect(Connection connection, DisconnectReason reason) => End($"disconnect {connection.Id} {reason}");

        protected override void OnServerError(Connection connection, Exception fault) => Lines.Add(fault.Message);

        protected override void OnStartClient() => Lines.Add("start");

        protected override void OnClientConnect() => Lines.Add("connect");

        protected override void OnClientDisconnect(DisconnectReason reason) => End($"disconnect {reason}");

        protected override void OnStopClient() => Lines.Add("stop");

        private void End(string line)
        {
            Lines.Add(line);
            if (FailsAtEnd)
                throw new InvalidOperationException(line);
        }
    }
}
