using System.Net;
using System.Net.Sockets;

namespace Vorax.Scenarios;

/// <summary>Stands between a client and a server with real sockets, and can be told to lose what one of them says.</summary>
public sealed class DatagramRelay : IDisposable
{
    private readonly Socket front = Open();
    private readonly Socket back = Open();
    private readonly byte[] datagram = new byte[2000];
    private EndPoint server = new IPEndPoint(IPAddress.Any, 0);
    private EndPoint client = new IPEndPoint(IPAddress.Any, 0);

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

    /// <summary>Where the server listens; another one is heard no more.</summary>
    public int ServerPort { get; set; }

    public bool LosesClient { get; set; }

    /// <summary>With which the client asked for its line.</summary>
    public byte[] Question { get; private set; } = [];

    /// <summary>Says something in the name of each end to the other.</summary>
    public void Forge(ReadOnlySpan<byte> said)
    {
        back.SendTo(said, new IPEndPoint(IPAddress.Loopback, ServerPort));
        front.SendTo(said, client);
    }

    public void Pass()
    {
        while (front.Available > 0)
        {
            int length = front.ReceiveFrom(datagram, ref client);
            if (Question.Length == 0)
                Question = datagram[..length];
            if (!LosesClient)
                back.SendTo(datagram.AsSpan(0, length), new IPEndPoint(IPAddress.Loopback, ServerPort));
        }
        while (back.Available > 0)
        {
            int length = back.ReceiveFrom(datagram, ref server);
            if (((IPEndPoint)server).Port == ServerPort)
                front.SendTo(datagram.AsSpan(0, length), client);
        }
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
