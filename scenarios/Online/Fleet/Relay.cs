using System.Net;
using System.Net.Sockets;

namespace Vorax.Scenarios;

/// <summary>
/// One player's network: it passes what he says on to a service, from an address of his own. It may be down, or lose an answer now and then.
/// </summary>
internal sealed class Relay : IDisposable
{
    private readonly IPAddress own;
    private readonly int service;
    private readonly TcpListener listener;
    private int passed;

    /// <param name="own">One of those that this machine is to itself.</param>
    /// <param name="service">The port on which it listens.</param>
    /// <param name="port">On which the player finds it; 0: any that is free.</param>
    public Relay(IPAddress own, int service, int port = 0)
    {
        (this.own, this.service) = (own, service);
        listener = new TcpListener(own, port);
        listener.Start();
        _ = Task.Run(Listen);
    }

    public Uri Address => new($"http://{listener.LocalEndpoint}");

    public bool IsDown { get; set; }

    /// <summary>Of so many connections one ends before its answer comes; 0: none.</summary>
    public int LosesOneIn { get; init; }

    /// <summary>Takes whatever is said, and never answers.</summary>
    public bool IsSilent { get; init; }

    public void Dispose() => listener.Dispose();

    private async Task Listen()
    {
        try
        {
            while (true)
                _ = Pass(await listener.AcceptTcpClientAsync());
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            // The player has gone.
        }
    }

    private async Task Pass(TcpClient player)
    {
        using (player)
        using (var line = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true })
        {
            if (IsDown)
                return;
            try
            {
                if (IsSilent)
                {
                    await player.GetStream().CopyToAsync(Stream.Null);
                    return;
                }
                line.Bind(new IPEndPoint(own, 0));
                await line.ConnectAsync(IPAddress.Loopback, service);
                await using var there = new NetworkStream(line);
                var asking = player.GetStream().CopyToAsync(there);
                if (LosesOneIn > 0 && Interlocked.Increment(ref passed) % LosesOneIn == 0)
                {
                    // The service has done what it was asked for, and nobody hears of it.
                    await there.ReadExactlyAsync(new byte[1]);
                    return;
                }
                await Task.WhenAny(asking, there.CopyToAsync(player.GetStream()));
            }
            catch (Exception fault) when (fault is IOException or SocketException)
            {
                // One of the two has gone.
            }
        }
    }
}
