using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Vorax.Scenarios.Cluster;

namespace Vorax.Tests;

/// <summary>The server as its operator has it: a program with options, a log, signals and an exit code.</summary>
public sealed class ServerProgramTests : IDisposable
{

    private readonly string folder = Directory.CreateTempSubdirectory("vorax-server-").FullName;
    private readonly int port = FreePort.Find(SocketType.Dgram);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("--port 0", "\"0\" is no port: 1 to 65535 are possible.")]
    [InlineData("-port=x", "\"x\" is no port: 1 to 65535 are possible.")]
    [InlineData("--scene moon", "The option --scene needs hub or arena, not \"moon\".")]
    [InlineData("--drain -1", "The option --drain needs 0 to 3600 seconds, not -1.")]
    [InlineData("--per-address 0", "The option --per-address needs a number of players from 1 up, not \"0\".")]
    [InlineData("--prot 7777", "There is no option --prot; --help shows all.")]
    public void A_bad_option_is_named(string options, string message)
    {
        using var server = new RunningProgram("VoraxServer", folder, options);
        Assert.Equal(2, server.WaitForExit());
        Assert.EndsWith("error: " + message, server.Said.Trim());
    }

    [Fact]
    public void A_port_in_use_is_named()
    {
        using var taken = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        taken.Bind(new IPEndPoint(IPAddress.Any, port));
        using var server = new RunningProgram("VoraxServer", folder, $"--port {port}");
        Assert.Equal(1, server.WaitForExit());
        Assert.Contains($"error: Port {port} is in use", server.Said);
    }

    [Fact]
    public void A_signal_lets_players_finish_and_a_second_one_does_not()
    {
        using var server = new RunningProgram("VoraxServer", folder, $"-port={port} --drain 100");
        server.WaitFor("Finished scene change");
        var world = new World();
        var client = ServerGuest.Join(world, port);
        server.WaitFor("Client ready", () =>
        {
            world.Frame(0.01f);
            // A machine that has no time for the server lets the first attempt run out.
            if (client.IsClient)
                return;
            world.Dispose();
            world = new World();
            client = ServerGuest.Join(world, port);
        });
        server.Signal(RunningProgram.Terminate);
        server.WaitFor("1 players have 100 seconds to finish", () => world.Frame(0.01f));
        Assert.False(server.HasExited);
        server.Signal(RunningProgram.Terminate);
        Assert.Equal(1, server.WaitForExit());
        world.Dispose();
        Assert.Contains("asked a second time", File.ReadAllText(Path.Combine(folder, $"vorax-server-{port}.log")));
    }

    [Fact]
    public void An_empty_server_ends_at_the_first_signal_and_leaves_nothing_but_its_log()
    {
        using var server = new RunningProgram("VoraxServer", folder, $"--port {port} --hosting local");
        server.WaitFor("Finished scene change");
        server.Signal(RunningProgram.Terminate);
        Assert.Equal(0, server.WaitForExit());
        Assert.Equal([$"vorax-server-{port}.log"], Directory.GetFiles(folder).Select(Path.GetFileName));
    }

    [Fact]
    public void In_a_cluster_it_opens_the_hub_of_its_session_and_reports_its_end()
    {
        using var keys = new ClusterKeys(Path.Combine(folder, "keys"));
        using var cluster = new ClusterStandIn(keys);
        cluster.Store.Add(new GameServer("vorax-1", port, GameServer.Scheduled));
        var (sidecar, sidecarPort) = cluster.AddSidecar("vorax-1");
        using var server = new RunningProgram("VoraxServer", folder, $"--port {port} --hosting agones", ("AGONES_SDK_HTTP_PORT", $"{sidecarPort}"), ("VORAX_TICKET_KEY", keys.PublicTicketKey));
        Assert.True(SpinWait.SpinUntil(() => cluster.Store.Find("vorax-1")!.State == GameServer.Ready, TimeSpan.FromSeconds(30)));
        cluster.Store.Change("vorax-1", static known => known with
        {
            State = GameServer.Allocated,
            Annotations = known.Annotations.Add("vorax/matchmaker-data", """{"matchmakingConfigurationArn":"x:matchmakingconfiguration/VoraxMatchmakingConfiguration-PvP-dev"}"""),
        });
        server.WaitFor("Finished scene change to: Online arena");
        server.Signal(RunningProgram.Terminate);
        Assert.Equal(0, server.WaitForExit());
        Assert.Equal(["POST /ready {}", $$"""PUT /metadata/label {"key":"address","value":"127.0.0.1_{{port}}"}""", "POST /shutdown {}"], sidecar.Heard);
    }
}
