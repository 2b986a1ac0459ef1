/*
 * Stands between a client and its real line and counts speech in both directions without changing
 * a byte. Send looks through what leaves; Poll puts this in the listener's place, so that OnPacket
 * sees what comes before the owner does. NextSpeech takes packets apart for both.
 */
using System.Buffers.Binary;

namespace Vorax.Scenarios;

/// <summary>A client's line on which all speech is counted, whatever its owner makes of it.</summary>
internal sealed class SpeechTap(ILink line) : ILink, ILinkListener
{
    private readonly uint kind = MessageHandlers.IdOf<SpeechMessage>();
    private readonly Dictionary<uint, int> heard = [];
    /// <summary>
    /// Set by Poll, and so there before the line can call back from within it.
    /// </summary>
    private ILinkListener owner = null!;

    /// <summary>Packets of speech that have left.</summary>
    public int Sent { get; private set; }

    /// <summary>Bytes of all speech that has come.</summary>
    public long Bytes { get; private set; }

    /// <summary>Packets that have come.</summary>
    public int Count => heard.Values.Sum();

    public void Forget()
    {
        heard.Clear();
        Sent = 0;
        Bytes = 0;
    }

    /// <summary>
    /// Zero for a speaker of whom nothing has come.
    /// </summary>
    public int CountOf(uint speaker) => heard.GetValueOrDefault(speaker);

    public void Listen(int port) => line.Listen(port);

    public void Connect(string address, int port) => line.Connect(address, port);

    public void Poll(double now, ILinkListener listener)
    {
        owner = listener;
        line.Poll(now, this);
    }

    public void Send(int peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        // Walks a copy of the span, so the line still gets the whole packet below.
        for (var left = packet; NextSpeech(ref left) is { Length: > 0 };)
            Sent++;
        line.Send(peer, packet, isReliable);
    }

    public double SecondsUnconfirmed(int peer) => line.SecondsUnconfirmed(peer);

    public void Disconnect(int peer, DisconnectReason reason) => line.Disconnect(peer, reason);

    public void Dispose() => line.Dispose();

    public void OnConnected(int peer, string address) => owner.OnConnected(peer, address);

    public void OnPacket(int peer, ArraySegment<byte> packet)
    {
        ReadOnlySpan<byte> left = packet;
        while (NextSpeech(ref left) is { Length: > 0 } message)
        {
            // The speaker's number follows one byte of kind and four of message id.
            uint speaker = BinaryPrimitives.ReadUInt32LittleEndian(message[(1 + sizeof(uint))..]);
            heard[speaker] = CountOf(speaker) + 1;
            // The length in front of a message costs bandwidth too, so it is counted.
            Bytes += Outbox.LengthBytes + message.Length;
        }
        owner.OnPacket(peer, packet);
    }

    public void OnDisconnected(int peer, DisconnectReason reason) => owner.OnDisconnected(peer, reason);

    /// <summary>
    /// Gives the next speech message and moves the packet past it, or gives nothing at the end.
    /// With speech second of three messages, the first call skips one and returns the second; the
    /// next call skips the third and returns empty.
    /// </summary>
    private ReadOnlySpan<byte> NextSpeech(ref ReadOnlySpan<byte> packet)
    {
        while (packet.Length > 0)
        {
            int length = BinaryPrimitives.ReadUInt16LittleEndian(packet);
            var message = packet.Slice(Outbox.LengthBytes, length);
            packet = packet[(Outbox.LengthBytes + length)..];
            if (message.Length > 1 + sizeof(uint) && message[0] == (byte)MessageKind.Custom && BinaryPrimitives.ReadUInt32LittleEndian(message[1..]) == kind)
                return message;
        }
        return [];
    }
}
