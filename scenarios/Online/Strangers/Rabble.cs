using System.Net;
using System.Net.Sockets;

namespace Vorax.Scenarios;

/// <summary>Sends a server whatever fits into a datagram, and begins connections that it never completes, until it is disposed.</summary>
internal sealed class Rabble : IDisposable
{
    private const int Doors = 8;
    private const int DatagramsAtOnce = 20;
    private const int LongestDatagram = 1400;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    private readonly CancellationTokenSource end = new();
    private readonly Task sending;

    public Rabble(int port) => sending = Task.Run(() => Send(port));

    public long Sent { get; private set; }

    public void Dispose()
    {
        end.Cancel();
        sending.Wait();
    }

    private void Send(int port)
    {
        var chance = new Rng(3);
        byte[] datagram = new byte[LongestDatagram];
        // They ask, and never listen to the answer.
        var halfOpen = Enumerable.Range(0, Doors).Select(static _ => new UdpLink()).ToList();
        halfOpen.ForEach(link => link.Connect("127.0.0.1", port));
        halfOpen.ForEach(static link => link.Poll(0, new Deaf()));
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        var server = new IPEndPoint(IPAddress.Loopback, port);
        while (!end.IsCancellationRequested)
        {
            for (int i = 0; i < DatagramsAtOnce; i++, Sent++)
            {
                for (int at = 0; at < datagram.Length; at++)
                    datagram[at] = (byte)chance.Range(0, 256);
                socket.SendTo(datagram, chance.Range(0, datagram.Length), SocketFlags.None, server);
            }
            Thread.Sleep(Pause);
        }
        halfOpen.ForEach(static link => link.Dispose());
    }

    private sealed class Deaf : ILinkListener
    {
        public void OnConnected(int peer, string address) { }

        public void OnPacket(int peer, ArraySegment<byte> packet) { }

        public void OnDisconnected(int peer, DisconnectReason reason) { }
    }
}
