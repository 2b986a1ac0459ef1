using System.Net;
using System.Net.Sockets;

namespace Vorax.Tests;

/// <summary>Stands between a client and a server with real sockets, and can be told to lose what one of them says.</summary>
internal sealed class Relay : IDisposable
{
    private readonly Socket front = Open();
    private readonly Socket back = Open();
    private readonly byte[] datagram = new byte[2000];
    private EndPoint client = new IPEndPoint(IPAddress.Any, 0);

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

    /// <summary>Where the server listens.</summary>
    public int ServerPort { get; set; }

    public bool LosesClient { get; set; }

    public void Pass()
    {
        while (front.Available > 0)
        {
            int length = front.ReceiveFrom(datagram, ref client);
            if (!LosesClient)
                back.SendTo(datagram.AsSpan(0, length), new IPEndPoint(IPAddress.Loopback, ServerPort));
        }
        while (back.Available > 0)
            front.SendTo(datagram.AsSpan(0, back.Receive(datagram)), client);
    }

    public void Dispose()
    {
        front.Dispose();
        back.Dispose();
    }

    private static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }
}
