using System.Diagnostics;
using System.Net.Sockets;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>A server in a process of its own, and people who visit it through real sockets in real time.</summary>
internal sealed class SocketEvening : IDisposable
{
    private const float FrameRate = 72;
    private const double LongestWayIn = 20;
    private const float SecondsOfServer = 60;

    private readonly Process server;
    private readonly List<Visitor> visitors = [];
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double frameBegan;

    public SocketEvening()
    {
        server = Peer.Start(Peer.Server, Port, SecondsOfServer);
        // It tells its time in each frame, and would wait for a reader.
        server.OutputDataReceived += static (_, _) => { };
        server.BeginOutputReadLine();
    }

    public int Port { get; } = FreePort.Find(SocketType.Dgram);

    /// <param name="port">Where he thinks that the server is.</param>
    public Visitor Invite(int port)
    {
        int number = visitors.Count + 1;
        var visitor = new Visitor(static () => new UdpLink(), new ServerAddress("127.0.0.1", port), time => new Vector3(20 * number, 20, 30 * (float)Math.Sin(time)));
        visitor.Session.Templates.Add(Beacon.Template);
        visitors.Add(visitor);
        return visitor;
    }

    /// <returns>False when somebody did not get in.</returns>
    public bool AwaitAll(Action? each = null)
    {
        for (double end = clock.Elapsed.TotalSeconds + LongestWayIn; clock.Elapsed.TotalSeconds < end && !visitors.TrueForAll(static visitor => visitor.IsPlaying);)
            Step(each);
        return visitors.TrueForAll(static visitor => visitor.IsPlaying);
    }

    /// <param name="each">Called in each frame.</param>
    public void Run(double seconds, Action? each = null)
    {
        for (double end = clock.Elapsed.TotalSeconds + seconds; clock.Elapsed.TotalSeconds < end;)
            Step(each);
    }

    public void Dispose()
    {
        visitors.ForEach(static visitor => visitor.Dispose());
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    private void Step(Action? each)
    {
        double last = frameBegan;
        Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, last + 1 / FrameRate - clock.Elapsed.TotalSeconds)));
        frameBegan = clock.Elapsed.TotalSeconds;
        foreach (var visitor in visitors)
            visitor.World.Frame((float)(frameBegan - last));
        each?.Invoke();
    }
}
