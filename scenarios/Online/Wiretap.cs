/*
 * Hands each call on to the wrapped line and keeps copies of the first packets sent, up to a given
 * number.
 */
namespace Vorax.Scenarios;

/// <summary>A line that keeps copies of what its owner sends.</summary>
public sealed class Wiretap(ILink line, int most) : ILink
{
    public List<byte[]> Packets { get; } = [];

    public void Listen(int port) => line.Listen(port);

    public void Connect(string address, int port) => line.Connect(address, port);

    public void Poll(double now, ILinkListener listener) => line.Poll(now, listener);

    public void Send(int peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        // The span is only lent for this call, hence the copy. Once the list is full, packets are
        // still sent but no longer kept.
        if (Packets.Count < most)
            Packets.Add(packet.ToArray());
        line.Send(peer, packet, isReliable);
    }

    public double SecondsUnconfirmed(int peer) => line.SecondsUnconfirmed(peer);

    public void Disconnect(int peer, DisconnectReason reason) => line.Disconnect(peer, reason);

    public void Dispose() => line.Dispose();
}
