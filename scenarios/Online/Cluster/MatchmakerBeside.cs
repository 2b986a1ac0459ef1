/*
 * Starts the matchmaker as a child process on a free local port and hands out HTTP clients that
 * reach it from a chosen address. The constructor writes the settings file first, then starts the
 * program and blocks until it reports that it serves, so Connect can be used as soon as the object
 * exists. Dispose or Kill ends the process.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Vorax.Scenarios.Cluster;

/// <summary>The real matchmaker as a process of its own, which asks a <see cref="ClusterStandIn"/> for servers.</summary>
public sealed class MatchmakerBeside : IDisposable
{
    private readonly RunningProgram program;
    /// <summary>
    /// Set before the constructor's body runs, so Address already names the final port when the
    /// settings are written.
    /// </summary>
    private readonly int port = FreePort.Find();

    public MatchmakerBeside(ClusterStandIn cluster, ClusterKeys keys, string folder, string newestVersion = "1.0.0")
    {
        Directory.CreateDirectory(folder);
        string settings = Path.Combine(folder, "settings.json");
        File.WriteAllText(settings, new JsonObject
        {
            ["address"] = Address,
            ["matchmaker"] = new JsonObject
            {
                ["regions"] = new JsonArray(new JsonObject { ["name"] = "here", ["allocator"] = cluster.AllocatorAddress }),
                ["client"] = new JsonObject { ["certificate"] = keys.ClientCertificate, ["key"] = keys.ClientKey },
                ["authority"] = keys.Authority,
                ["ticketKey"] = keys.TicketKey,
                ["sealKey"] = keys.SealKey,
                ["newestVersion"] = newestVersion,
            },
        }.ToJsonString());
        // RunningProgram splits its options at spaces, so the folder's path must not contain one.
        program = new RunningProgram("VoraxServices", folder, $"--settings {settings}");
        program.WaitFor("Serves the matchmaker");
    }

    public string Address => $"http://127.0.0.1:{port}";

    /// <param name="from">The machine that it is asked from: one of those that this one is to itself.</param>
    public HttpClient Connect(string from) => new(new SocketsHttpHandler
    {
        ConnectCallback = async (context, end) =>
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            // Binding before connecting fixes the sender's address, which is the one that the
            // matchmaker sees; port 0 lets the system pick a free one.
            socket.Bind(new IPEndPoint(IPAddress.Parse(from), 0));
            await socket.ConnectAsync(IPAddress.Loopback, context.DnsEndPoint.Port, end);
            return new NetworkStream(socket, ownsSocket: true);
        },
    })
    {
        BaseAddress = new Uri(Address),
    };

    public void Kill() => program.Kill();

    public void Dispose() => program.Dispose();
}
