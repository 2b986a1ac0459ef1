using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;

namespace Vorax.Scenarios;

/// <summary>All who are at a server's door or behind it. One thread listens for them.</summary>
internal sealed class Crowd : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(4);

    private readonly ConcurrentDictionary<DoorClient, bool> clients = [];
    private readonly CancellationTokenSource end = new();
    private readonly Thread listener;
    private int lastAddress;

    public Crowd()
    {
        listener = new Thread(Listen) { Name = "Crowd", IsBackground = true };
        listener.Start();
    }

    /// <summary>An address that nobody else has: this machine is all of 127.x.y.z to itself.</summary>
    public IPAddress NewAddress()
    {
        int number = Interlocked.Increment(ref lastAddress);
        return new IPAddress([127, (byte)(1 + number / 62_500), (byte)(number / 250 % 250), (byte)(1 + number % 250)]);
    }

    public DoorClient Connect(IPAddress from, ConnectionInfo info)
    {
        var client = new DoorClient(from, info.ipAddress, info.port, info.playerSessionId);
        clients[client] = true;
        return client;
    }

    /// <summary>Lets somebody go, with a word to the server.</summary>
    public void Leave(DoorClient client) => clients[client] = false;

    public void Dispose()
    {
        end.Cancel();
        listener.Join();
        foreach (var client in clients.Keys)
            client.Dispose();
    }

    private void Listen()
    {
        var clock = Stopwatch.StartNew();
        while (!end.IsCancellationRequested)
        {
            foreach (var (client, stays) in clients)
            {
                if (stays)
                    client.Poll(clock.Elapsed.TotalSeconds);
                else if (clients.TryRemove(client, out _))
                    client.Dispose();
            }
            Thread.Sleep(Pause);
        }
    }
}
