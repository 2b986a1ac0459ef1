using System.Buffers.Binary;

namespace Vorax.Engine;

/// <summary>Messages that leave together: each with its length before it.</summary>
internal sealed class Outbox(ILink link, int peer, bool isReliable)
{
    public const int LengthBytes = 2;
    public const int LongestMessage = ILink.LongestPacket - LengthBytes;

    private readonly byte[] packet = new byte[ILink.LongestPacket];
    private int length;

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
