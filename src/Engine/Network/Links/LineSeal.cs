using System.Buffers.Binary;
using System.Net;
using System.Security.Cryptography;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Vorax.Engine;

/// <summary>
/// Stands before the library, which believes whatever claims to come from a known address: each datagram of a line ends with a number that
/// only its two ends know. A server makes it from a secret and the other end's address, and so has to remember none.
/// </summary>
internal sealed class LineSeal() : PacketLayerBase(Length)
{
    public const int Length = sizeof(ulong);

    // The library's own mark of a question from somebody new.
    private const int KindBits = 0x1F;
    private const int Question = 6;

    private readonly byte[] secret = RandomNumberGenerator.GetBytes(32);
    private ulong learned;
    private IPEndPoint? newcomer;

    /// <summary>On a client: what the server has told it; 0 as long as it has only asked.</summary>
    public ulong Learned
    {
        get => Volatile.Read(ref learned);
        set => Volatile.Write(ref learned, value);
    }

    /// <summary>True on the end that others connect to.</summary>
    public bool IsServer { get; set; }

    /// <summary>
    /// On a server: who is being let in. The library tells him so before it knows him itself, and would send him away for what he says at
    /// once. So nothing is heard of him meanwhile; he says it again.
    /// </summary>
    public IPEndPoint? Newcomer
    {
        get => Volatile.Read(ref newcomer);
        set => Volatile.Write(ref newcomer, value);
    }

    /// <summary>The seal of the line to that address.</summary>
    public ulong For(IPEndPoint other)
    {
        const int longestAddress = 16;
        Span<byte> text = stackalloc byte[longestAddress + sizeof(int)];
        text.Clear();
        other.Address.TryWriteBytes(text, out _);
        BinaryPrimitives.WriteInt32LittleEndian(text[longestAddress..], other.Port);
        Span<byte> hash = stackalloc byte[HMACSHA256.HashSizeInBytes];
        HMACSHA256.HashData(secret, text, hash);
        return BinaryPrimitives.ReadUInt64LittleEndian(hash);
    }

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        int rest = length - Length;
        length = rest > 0 && Passes(endPoint, data, rest) ? rest : 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        BinaryPrimitives.WriteUInt64LittleEndian(data.AsSpan(offset + length), IsServer ? For(endPoint) : Learned);
        length += Length;
    }

    private bool Passes(IPEndPoint from, byte[] data, int length)
    {
        ulong shown = BinaryPrimitives.ReadUInt64LittleEndian(data.AsSpan(length));
        if (!IsServer)
            return Learned == 0 || shown == Learned;
        if (Newcomer?.Equals(from) == true)
            return false;
        // The library gives its own name for the other end to whoever has a line already.
        return shown == For(from) || (from is not NetPeer && (data[0] & KindBits) == Question);
    }
}
