using Concentus;
using Concentus.Enums;

namespace Vorax.Engine;

/// <summary>Packs speech, a fiftieth of a second at a time, while the game goes on.</summary>
public sealed class SpeechPacker : ISoundWork, IDisposable
{
    private const int BitsPerSecond = 24_000;

    /// <summary>Each packet brings a rough copy of the one before for so many that get lost.</summary>
    private const int LossInPercent = 10;

    /// <summary>Stretches that may be on their way through. What comes on top of that would be too late anyway.</summary>
    private const int Most = 8;

    private readonly Stretch[] stretches = [.. Enumerable.Range(0, Most).Select(static _ => new Stretch())];
    private readonly IOpusEncoder encoder = Create();

    // Each has only one writer: whoever speaks, the thread that packs, and whoever speaks again.
    private int added;
    private int packed;
    private int taken;

    public SpeechPacker() => Musician.Join(this);

    /// <summary>Something that was said has not been taken yet.</summary>
    public bool IsBusy => taken != added;

    /// <param name="speech"><see cref="SpeechFormat.Samples"/> of it.</param>
    public void Add(ReadOnlySpan<short> speech)
    {
        if (added - taken == Most)
            return;
        speech.CopyTo(stretches[added % Most].Speech);
        Volatile.Write(ref added, added + 1);
        Musician.Wake();
    }

    /// <summary>The next packet, which is only lent; empty when none is ready.</summary>
    public ReadOnlySpan<byte> Take()
    {
        if (taken == Volatile.Read(ref packed))
            return [];
        var stretch = stretches[taken++ % Most];
        return stretch.Packet.AsSpan(0, stretch.Length);
    }

    public void Dispose() => Musician.Leave(this);

    bool ISoundWork.Work()
    {
        if (packed == Volatile.Read(ref added))
            return false;
        var stretch = stretches[packed % Most];
        stretch.Length = encoder.Encode(stretch.Speech, SpeechFormat.Samples, stretch.Packet, SpeechFormat.LongestPacket);
        Volatile.Write(ref packed, packed + 1);
        return true;
    }

    void ISoundWork.Fail() => Dispose();

    private static IOpusEncoder Create()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        var encoder = OpusCodecFactory.CreateEncoder(SpeechFormat.Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        encoder.Bitrate = BitsPerSecond;
        encoder.UseInbandFEC = true;
        encoder.PacketLossPercent = LossInPercent;
        return encoder;
    }

    private sealed class Stretch
    {
        public readonly short[] Speech = new short[SpeechFormat.Samples];
        public readonly byte[] Packet = new byte[SpeechFormat.LongestPacket];
        public int Length;
    }
}
