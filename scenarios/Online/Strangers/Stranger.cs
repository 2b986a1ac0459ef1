namespace Vorax.Scenarios;

/// <summary>Somebody who is up to no good: he connects, sends what he makes up, and comes back when he is thrown out.</summary>
/// <param name="link">Makes his end of a line.</param>
/// <param name="make">Fills a packet and says how long it is; 0 sends nothing.</param>
public sealed class Stranger(Func<ILink> link, int port, Func<int, byte[], int> make) : ILinkListener, IDisposable
{
    private readonly byte[] packet = new byte[ILink.LongestPacket];
    private ILink line = link();
    private int? peer;
    private bool isAsking;
    private int sentOnLine;

    public long Sent { get; private set; }

    /// <summary>How often he got as far as a connection.</summary>
    public int Visits { get; private set; }

    public void Frame(double now, int packets)
    {
        if (peer is null && !isAsking)
        {
            isAsking = true;
            line.Connect("localhost", port);
        }
        line.Poll(now, this);
        for (int i = 0; i < packets && peer is { } server; i++)
        {
            int length = make(sentOnLine++, packet);
            if (length == 0)
                return;
            line.Send(server, packet.AsSpan(0, length), isReliable: (i & 1) == 0);
            Sent++;
        }
    }

    public void OnConnected(int peer, string address)
    {
        this.peer = peer;
        isAsking = false;
        sentOnLine = 0;
        Visits++;
    }

    public void OnPacket(int peer, ArraySegment<byte> packet) { }

    public void OnDisconnected(int peer, DisconnectReason reason)
    {
        this.peer = null;
        isAsking = false;
        // A fresh line each time, as a new program would have.
        line.Dispose();
        line = link();
    }

    public void Dispose() => line.Dispose();
}
