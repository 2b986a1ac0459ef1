using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Vorax.Scenarios.Cluster;

/// <summary>
/// Keeps so many fresh servers waiting for players, each the real program as a process of its own. One that ends, or says no word of
/// its health, is replaced.
/// </summary>
public sealed class GameFleet : IDisposable
{
    private const string Program = "VoraxServer";
    private const long LongestSilence = 20_000;

    /// <summary>A dozen programs that start at once take their time where there are few cores.</summary>
    private const long LongestStart = 90_000;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    private readonly ClusterStandIn cluster;
    private readonly ClusterKeys keys;
    private readonly string folder;
    private readonly string version;
    private readonly ConcurrentDictionary<string, Pod> pods = [];
    private readonly CancellationTokenSource end = new();
    private readonly Thread keeper;
    private int started;

    /// <param name="version">Of the game, as the matchmaker asks for it.</param>
    /// <param name="buffer">Servers that nobody plays on yet.</param>
    public GameFleet(ClusterStandIn cluster, ClusterKeys keys, string folder, string version, int buffer)
    {
        (this.cluster, this.keys, this.folder, this.version, Buffer) = (cluster, keys, folder, version, buffer);
        Directory.CreateDirectory(folder);
        keeper = new Thread(Keep) { Name = "Fleet", IsBackground = true };
        keeper.Start();
    }

    public int Buffer { get; set; }

    /// <summary>Servers that ran at the same time, at most.</summary>
    public int Most { get; private set; }

    /// <summary>What each sidecar heard whose server came to its end by itself or because it was asked to.</summary>
    public ConcurrentQueue<(string Server, string[] Calls, int ExitCode)> Ended { get; } = [];

    public int CountReady => cluster.Store.All.Count(static server => server.State == GameServer.Ready);

    /// <summary>Ends the program on which most play, as if its machine had lost its power.</summary>
    /// <returns>Its name.</returns>
    public string? KillOne()
    {
        var busiest = cluster.Store.All.Where(static server => server.State == GameServer.Allocated).MaxBy(static server => server.Players.Count);
        if (busiest is null || !pods.TryGetValue(busiest.Name, out var pod))
            return null;
        pod.WasKilled = true;
        pod.Program.Kill();
        return busiest.Name;
    }

    /// <summary>Asks all to end, as a cluster does that goes away, and waits for them.</summary>
    public void Drain()
    {
        end.Cancel();
        keeper.Join();
        foreach (var pod in pods.Values)
            pod.Program.Signal(RunningProgram.Terminate);
        foreach (var (name, pod) in pods)
        {
            pod.Program.WaitForExit();
            Remove(name, pod);
        }
    }

    public void Dispose()
    {
        end.Cancel();
        keeper.Join();
        foreach (var pod in pods.Values)
            pod.Program.Dispose();
    }

    private void Keep()
    {
        while (!end.IsCancellationRequested)
        {
            foreach (var (name, pod) in pods)
                LookAfter(name, pod);
            if (cluster.Store.All.Count(static server => server.State is GameServer.Ready or GameServer.Scheduled) < Buffer)
                Start();
            Most = Math.Max(Most, pods.Count);
            end.Token.WaitHandle.WaitOne(Pause);
        }
    }

    private void LookAfter(string name, Pod pod)
    {
        if (pod.Program.HasExited)
            Remove(name, pod);
        else if (cluster.Store.Find(name) is not { } server || server.State == GameServer.Shutdown)
        {
            cluster.Store.Remove(name);
            if (!pod.IsAskedToEnd)
                pod.Program.Signal(RunningProgram.Terminate);
            pod.IsAskedToEnd = true;
        }
        else if (Environment.TickCount64 - pod.Sidecar.LastHealth > (pod.Sidecar.HealthReports == 0 ? LongestStart : LongestSilence))
            pod.Program.Kill();
    }

    private void Start()
    {
        string name = $"vorax-{Interlocked.Increment(ref started):00000}";
        int port = FreePort.Find(SocketType.Dgram);
        var server = new GameServer(name, port, GameServer.Scheduled);
        cluster.Store.Add(server with { Labels = server.Labels.Add("vorax/version", version).Add("agones.dev/sdk-open", "yes") });
        var (sidecar, sidecarPort) = cluster.AddSidecar(name);
        var program = new RunningProgram(
            Program, folder, $"--port {port} --hosting agones --drain 5", ("AGONES_SDK_HTTP_PORT", $"{sidecarPort}"), ("VORAX_TICKET_KEY", keys.PublicTicketKey));
        pods[name] = new Pod(program, sidecar, sidecarPort);
    }

    private void Remove(string name, Pod pod)
    {
        if (!pod.WasKilled)
            Ended.Enqueue((name, [.. pod.Sidecar.Heard], pod.Program.WaitForExit()));
        cluster.Store.Remove(name);
        cluster.RemoveSidecar(pod.SidecarPort);
        pods.TryRemove(name, out _);
        pod.Program.Dispose();
    }

    private sealed class Pod(RunningProgram program, Sidecar sidecar, int sidecarPort)
    {
        public readonly RunningProgram Program = program;
        public readonly Sidecar Sidecar = sidecar;
        public readonly int SidecarPort = sidecarPort;
        public bool IsAskedToEnd;
        public bool WasKilled;
    }
}
