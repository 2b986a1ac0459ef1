using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Vorax.Multiplayer;

/// <summary>A fiftieth of a second of somebody's speech.</summary>
public readonly struct SpeechMessage : IWireValue<SpeechMessage>
{
    private readonly Bytes bytes;
    private readonly byte length;

    /// <param name="speaker">His record. The server says so, whoever sends it.</param>
    /// <param name="number">Counts his packets, and jumps after a pause.</param>
    public SpeechMessage(uint speaker, ushort number, ReadOnlySpan<byte> speech)
    {
        (this.speaker, this.number, length) = (speaker, number, (byte)speech.Length);
        speech.CopyTo(bytes);
    }

    public readonly uint speaker;

    public readonly ushort number;

    [UnscopedRef]
    public ReadOnlySpan<byte> speech => bytes[..length];

    public void Write(NetworkWriter writer)
    {
        writer.Write(speaker);
        writer.Write(number);
        writer.WriteBytes(speech);
    }

    public static SpeechMessage Read(NetworkReader reader)
    {
        uint speaker = reader.ReadUInt32();
        ushort number = reader.ReadUInt16();
        if (reader.Left is 0 or > SpeechFormat.LongestPacket)
            reader.Refuse();
        return new SpeechMessage(speaker, number, reader.ReadRest());
    }

    [InlineArray(SpeechFormat.LongestPacket)]
    private struct Bytes
    {
        private byte first;
    }
}
