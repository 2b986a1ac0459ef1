using System.Buffers.Binary;

namespace Vorax.Engine;

/// <summary>Messages that leave together: each with its length before it.</summary>
internal sealed class Outbox(ILink link, int peer, bool isReliable)
{
    public const int LengthBytes = 2;
    public const int LongestMessage = ILink.LongestPacket - LengthBytes;

    private readonly byte[] packet = new byte[ILink.LongestPacket];
    private int length;

    /// <summary>Takes the first message off a packet that has come. False: what is left of it is none.</summary>
    public static bool TakeFirst(ref ArraySegment<byte> packet, out ArraySegment<byte> message)
    {
        int length = packet.Count > LengthBytes ? BinaryPrimitives.ReadUInt16LittleEndian(packet) : 0;
        bool isWhole = length > 0 && length <= packet.Count - LengthBytes;
        message = isWhole ? packet.Slice(LengthBytes, length) : default;
        packet = isWhole ? packet[(LengthBytes + length)..] : packet;
        return isWhole;
    }

    public void Append(ReadOnlySpan<byte> message)
    {
        int needed = LengthBytes + message.Length;
        if (length + needed > packet.Length)
            Flush();
        BinaryPrimitives.WriteUInt16LittleEndian(packet.AsSpan(length), (ushort)message.Length);
        message.CopyTo(packet.AsSpan(length + LengthBytes));
        length += needed;
    }

    public void Flush()
    {
        if (length == 0)
            return;
        link.Send(peer, packet.AsSpan(0, length), isReliable);
        length = 0;
    }
}
