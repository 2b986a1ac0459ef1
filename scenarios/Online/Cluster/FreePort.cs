using System.Net;
using System.Net.Sockets;

namespace Vorax.Scenarios.Cluster;

/// <summary>A port that nobody uses at this moment.</summary>
public static class FreePort
{
    // Below those that systems hand out by themselves: one of these could go to any program before ours takes it.
    private const int First = 20000;
    private const int Last = 32000;

    public static int Find(SocketType type = SocketType.Stream)
    {
        while (true)
        {
            int port = System.Random.Shared.Next(First, Last);
            using var socket = new Socket(AddressFamily.InterNetwork, type, type == SocketType.Dgram ? ProtocolType.Udp : ProtocolType.Tcp);
            try
            {
                socket.Bind(new IPEndPoint(IPAddress.Any, port));
                return port;
            }
            catch (SocketException taken) when (taken.SocketErrorCode is SocketError.AddressAlreadyInUse or SocketError.AccessDenied)
            {
            }
        }
    }
}
