using System.Net;
using System.Net.Sockets;

namespace Vorax.Scenarios.Cluster;

/// <summary>A port that nobody uses at this moment.</summary>
public static class FreePort
{
    public static int Find(SocketType type = SocketType.Stream)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, type, type == SocketType.Dgram ? ProtocolType.Udp : ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }
}
