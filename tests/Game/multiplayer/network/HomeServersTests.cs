using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Vorax.Content.Online;
using Vorax.Scenarios.Cluster;

namespace Vorax.Tests;

/// <summary>The servers that the game opens for whoever plays alone, as the programs that they are.</summary>
public sealed class HomeServersTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-home-").FullName;
    private readonly int port = FreePort.Find(SocketType.Dgram);
    private readonly List<Process> started = [];
    private readonly World world = new();

    public void Dispose()
    {
        world.Dispose();
        foreach (var server in started)
        {
            server.Kill();
            server.WaitForExit();
            server.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_server_is_opened_once_and_joined_by_another_game_and_ends_with_its_own()
    {
        var (own, other) = (Open(), new HomeServers { firstPort = port, start = Start });
        var wanted = ServerAddress.ThisMachine with { Port = port };
        Assert.Equal([wanted, wanted], await Task.WhenAll(own.Find(isArena: false), own.Find(isArena: false)));
        Assert.Equal(wanted, await other.Find(isArena: false));
        Assert.Equal(port + 1, (await other.Find(isArena: true)).Port);
        Assert.Equal(2, started.Count);
        using var friend = new World();
        var visit = ServerGuest.Join(friend, port);
        Assert.True(SpinWait.SpinUntil(() => PlayOn() && visit.IsConnected, Patience));
        using (world.Enter())
            world.Quit();
        Assert.True(SpinWait.SpinUntil(() => PlayOn() && !visit.IsClient, Patience));
        using (friend.Enter())
            Assert.Equal("online_closed", VisitEnd.Take());
        Assert.True(started[0].WaitForExit(Patience));
        Assert.False(started[1].HasExited);

        bool PlayOn()
        {
            friend.Frame(0.01f);
            return true;
        }
    }

    [Theory]
    [InlineData(false, true, 0)]
    [InlineData(true, true, 2)]
    [InlineData(false, false, 2)]
    public async Task Only_a_server_that_lets_him_in_where_he_wants_to_go_is_joined(bool isArena, bool isOurVersion, int further)
    {
        Start(isArena, port);
        var servers = Open();
        Assert.True(SpinWait.SpinUntil(Answers, Patience));
        var session = Lobby.AddSession();
        // It shall not look for a server by itself.
        session.Enabled = false;
        session.Object.Enter();
        if (!isOurVersion)
            session.Templates.Add(new Template("Unheard of", static root => root.Add<NetworkIdentity>()));
        Assert.Equal(port + further, (await servers.Find(isArena: false)).Port);
    }

    [Fact]
    public async Task Where_another_program_has_the_port_the_next_one_serves()
    {
        using var taken = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        taken.Bind(new IPEndPoint(IPAddress.Any, port));
        Assert.Equal(port + 2, (await Open().Find(isArena: false)).Port);
    }

    // A server takes its port first and builds its scene afterwards; meanwhile it may be slow to answer.
    private bool Answers()
    {
        using var question = new ServerQuestion(null);
        question.Ask(ServerAddress.ThisMachine.Host, port);
        var clock = Stopwatch.StartNew();
        return SpinWait.SpinUntil(() => { question.Poll(clock.Elapsed.TotalSeconds); return question.IsThere; }, TimeSpan.FromSeconds(2));
    }

    private HomeServers Open()
    {
        var servers = HomeServers.Instance;
        (servers.firstPort, servers.start) = (port, Start);
        return servers;
    }

    private Process Start(bool isArena, int port)
    {
        string[] words = [Path.Combine(AppContext.BaseDirectory, "Vorax.dll"), "--serve", port.ToString(CultureInfo.InvariantCulture), "--data", folder];
        var server = Process.Start(new ProcessStartInfo("dotnet", isArena ? [.. words, "--arena"] : words) { RedirectStandardInput = true })!;
        started.Add(server);
        return server;
    }
}
