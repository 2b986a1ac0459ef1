/*
 * Carries packets between worlds through memory, with the delays and losses that the network lays
 * down. Sending puts a parcel straight into the other end's queue together with its moment of
 * arrival, and that end tells its listener when it polls at that moment or later. Each end numbers
 * its lines by itself, so a Line knows both its own number and the other end's. The ends reach
 * into each other without locks, so all worlds of a network belong on one thread.
 */
namespace Vorax.Engine;

/// <summary>One world's end of a <see cref="MemoryNetwork"/>.</summary>
public sealed class MemoryLink : ILink
{
    private readonly MemoryNetwork network;
    private readonly string address;
    /// <summary>
    /// Sorted by arrival, then by a running number, because a PriorityQueue promises no order among
    /// equals.
    /// </summary>
    private readonly PriorityQueue<Parcel, (double Arrival, long Order)> arriving = new();
    /// <summary>
    /// Parcels that have been told, kept for the next ones to save making a new byte array each
    /// time.
    /// </summary>
    private readonly Stack<Parcel> spare = [];
    private readonly Dictionary<int, Line> lines = [];
    /// <summary>
    /// The network's time minus this world's. If none was given, the first Poll works it out.
    /// </summary>
    private double? offset;
    private int lastPeer;
    private long lastOrder;
    private int port;

    internal MemoryLink(MemoryNetwork network, string address, double? offset) =>
        (this.network, this.address, this.offset) = (network, address, offset);

    /// <summary>Nothing gets in or out any more, and nobody is told: as if a cable were cut.</summary>
    public bool IsCut { get; set; }

    /// <summary>What arrives is read, but never confirmed.</summary>
    public bool IsSilent { get; set; }

    internal float Delay { get; init; }

    internal float Loss { get; init; }

    private double Now { get; set; }

    public void Listen(int port)
    {
        if (!network.Open(port, this))
            throw new StartFailure($"Port {port} is in use.");
        this.port = port;
    }

    public void Connect(string address, int port)
    {
        // Worlds begin at zero whenever they are made; the network's time is the one that all share.
        Now = network.Now;
        var line = Add(network.Find(port));
        if (line.Other is { } server)
        {
            // Both lines exist and know each other's number before anything is delivered, since
            // packets are addressed with OtherPeer.
            var back = server.Add(this);
            (line.OtherPeer, back.OtherPeer) = (back.Peer, line.Peer);
            server.Deliver(Event.Connected, back.Peer, network.ReliableArrivalOf(Now, this, server), isOrdered: true);
            // The answer sets out only when the request has arrived. If each way takes 0.1
            // seconds, the server hears of the connection after 0.1 and the client after 0.2.
            double answered = Now + network.DelayBetween(this, server);
            Deliver(Event.Connected, line.Peer, network.ReliableArrivalOf(answered, server, this), isOrdered: true);
        }
        else
        {
            // Nobody listens there, which is learned after the way there and back: delays of 0.05
            // and 0.03 make 0.16 seconds. The news comes through Poll like any other, not from
            // within Connect.
            Deliver(Event.Disconnected, line.Peer, Now + 2 * (network.Delay + Delay), isOrdered: true, DisconnectReason.Unreachable);
        }
    }

    public void Poll(double now, ILinkListener listener)
    {
        // If the network stands at 12 when a new world polls at 0, the offset is 12, and that
        // world's 1.5 is 13.5 for all.
        offset ??= network.Now - now;
        Now = now + offset.Value;
        // A world that lags behind must not turn the shared time back.
        network.Now = Math.Max(network.Now, Now);
        while (arriving.TryPeek(out var parcel, out var due) && due.Arrival <= Now)
        {
            arriving.Dequeue();
            // What was still on its way when the line was ended from here is dropped without a
            // word.
            if (lines.ContainsKey(parcel.Peer))
                Tell(listener, parcel);
            // Only after Tell: the listener is lent these bytes, and a packet sent meanwhile could
            // otherwise be written over them.
            spare.Push(parcel);
        }
    }

    public void Send(int peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        if (!lines.TryGetValue(peer, out var line) || line.Other is not { } other)
            return;
        // Noted before the test for a cut, so a reliable packet that goes nowhere still waits, and
        // SecondsUnconfirmed grows as on a dead line.
        if (isReliable)
            line.Unconfirmed.Enqueue(Now);
        if (IsCut || other.IsCut || (!isReliable && network.Loses(this, other)))
            return;
        double arrival = isReliable ? network.ReliableArrivalOf(Now, this, other) : network.ArrivalOf(Now, this, other);
        other.Deliver(Event.Packet, line.OtherPeer, arrival, isReliable, packet: packet);
    }

    public double SecondsUnconfirmed(int peer) =>
        lines.TryGetValue(peer, out var line) && line.Unconfirmed.TryPeek(out double sent) ? Now - sent : 0;

    public void Disconnect(int peer, DisconnectReason reason)
    {
        // The line is gone on this end even when a cut keeps the other from hearing of it.
        if (!lines.Remove(peer, out var line) || IsCut || line.Other is not { IsCut: false } other)
            return;
        other.Deliver(Event.Disconnected, line.OtherPeer, network.ReliableArrivalOf(Now, this, other), isOrdered: true, reason);
    }

    public void Dispose()
    {
        // Goes through a copy, because Disconnect removes from lines.
        foreach (int peer in lines.Keys.ToArray())
            Disconnect(peer, DisconnectReason.Left);
        // Compared with this link, since the port may be another's, or this end may never have
        // listened.
        if (network.Find(port) == this)
            network.Close(port);
    }

    private Line Add(MemoryLink? other) => lines[++lastPeer] = new Line(lastPeer, other);

    private void Deliver(
        Event what, int peer, double arrival, bool isOrdered, DisconnectReason reason = default, ReadOnlySpan<byte> packet = default)
    {
        if (!lines.TryGetValue(peer, out var line))
            return;
        // Keeps what is reliable in order: if one parcel arrives at 5.30 and the next would at
        // 5.25, that one is moved to 5.30 too, and the running number puts it second.
        if (isOrdered)
            line.LastArrival = arrival = Math.Max(arrival, line.LastArrival);
        var parcel = spare.TryPop(out var used) ? used : new Parcel();
        (parcel.What, parcel.Peer, parcel.Reason, parcel.Length, parcel.IsReliable) = (what, peer, reason, packet.Length, isOrdered);
        // A packet longer than LongestPacket does not fit, and CopyTo throws.
        packet.CopyTo(parcel.Bytes);
        arriving.Enqueue(parcel, (arrival, ++lastOrder));
    }

    private void Tell(ILinkListener listener, Parcel parcel)
    {
        switch (parcel.What)
        {
            case Event.Connected:
                listener.OnConnected(parcel.Peer, lines[parcel.Peer].Other!.address);
                break;
            case Event.Packet:
                if (parcel.IsReliable && !IsSilent)
                    Confirm(lines[parcel.Peer]);
                listener.OnPacket(parcel.Peer, new ArraySegment<byte>(parcel.Bytes, 0, parcel.Length));
                break;
            case Event.Disconnected:
                // Removed before the listener hears of it, so a Disconnect from within
                // OnDisconnected finds no line and sends nothing back.
                lines.Remove(parcel.Peer);
                listener.OnDisconnected(parcel.Peer, parcel.Reason);
                break;
        }
    }

    private static void Confirm(Line line)
    {
        // Takes the oldest entry without comparing, which relies on reliable packets being told in
        // the order they were sent. If the sender has dropped the line, there is nothing to
        // confirm.
        if (line.Other!.lines.TryGetValue(line.OtherPeer, out var back))
            back.Unconfirmed.TryDequeue(out _);
    }

    private enum Event
    {
        Connected,
        Packet,
        Disconnected,
    }

    private sealed class Line(int peer, MemoryLink? other)
    {
        public readonly int Peer = peer;
        public readonly MemoryLink? Other = other;
        public readonly Queue<double> Unconfirmed = new();
        public int OtherPeer;
        public double LastArrival;
    }

    private sealed class Parcel
    {
        public readonly byte[] Bytes = new byte[ILink.LongestPacket];
        public Event What;
        public int Peer;
        public DisconnectReason Reason;
        public int Length;
        public bool IsReliable;
    }
}
