using Concentus;

namespace Vorax.Engine;

/// <summary>
/// Somebody's speech as its packets arrive. A few are kept back at first, so that one that is late leaves no gap; one that is lost is
/// put together from its neighbours.
/// </summary>
public sealed class SpeechStream : SoundStream
{
    /// <summary>Packets that are there before it begins, and before it goes on after one that came too late.</summary>
    private const int KeptBack = 4;
    private const int KeptBackInWords = 2;

    /// <summary>Packets that may wait. What is older is left out, or he would be heard ever later.</summary>
    private const int MostWaiting = 5;

    /// <summary>Whose number is farther on begins anew: see <see cref="Pause"/>.</summary>
    private const int Slots = 16;

    private const int DecodedRate = 48000;
    private const int Decoded = DecodedRate / SpeechFormat.PacketsPerSecond;
    private const int Heard = Pcm.StandardRate / SpeechFormat.PacketsPerSecond;

    private readonly Lock gate = new();
    private readonly Slot[] slots = [.. Enumerable.Range(0, Slots).Select(static _ => new Slot())];
    private readonly byte[] packet = new byte[SpeechFormat.LongestPacket];
    private readonly short[] samples = new short[Decoded];
    private readonly IOpusDecoder decoder;
    private ushort next;
    private ushort latest;
    private short last;
    private bool hasBegun;

    public SpeechStream() : base(tracks: 1, Heard)
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        decoder = OpusCodecFactory.CreateDecoder(DecodedRate, 1);
        TakesOrders = true;
        latest = ushort.MaxValue;
    }

    /// <summary>By how much a speaker's numbers jump after a pause: nothing from before it is taken for a part of what follows.</summary>
    public const ushort Pause = Slots * 2;

    protected override bool HasNext
    {
        get
        {
            lock (gate)
                return Waiting >= (!HasRunDry ? 1 : hasBegun ? KeptBackInWords : KeptBack);
        }
    }

    private int Waiting => (short)(latest - next) + 1;

    public void Add(ushort number, ReadOnlySpan<byte> speech)
    {
        lock (gate)
        {
            int ahead = (short)(number - next);
            if (Math.Abs(ahead) >= Slots)
                (next, latest, hasBegun) = (number, number, false);
            else if (ahead < 0)
                return;
            else if ((short)(number - latest) > 0)
                latest = number;
            var slot = slots[number % Slots];
            speech.CopyTo(slot.Bytes);
            (slot.Number, slot.Length) = (number, speech.Length);
            if (Waiting > MostWaiting)
                next = (ushort)(latest - KeptBack + 1);
        }
        GoOn();
    }

    protected override bool Compose(SoundBeat beat)
    {
        int length = Take(out bool isFromNext);
        decoder.Decode(packet.AsSpan(0, length), samples, Decoded, isFromNext);
        beat.Frames = Heard;
        var track = beat.Track(0);
        for (int i = 0; i < Heard; i++)
        {
            float at = i * (float)Decoded / Heard;
            int whole = (int)at;
            float before = whole == 0 ? last : samples[whole - 1];
            track[2 * i] = track[2 * i + 1] = (short)(before + (samples[whole] - before) * (at - whole));
        }
        last = samples[^1];
        return true;
    }

    /// <summary>Brings the next packet, or the one after it, which has a copy; 0 when neither has come.</summary>
    private int Take(out bool isFromNext)
    {
        lock (gate)
        {
            hasBegun = true;
            ushort number = next++;
            var slot = slots[number % Slots];
            isFromNext = slot.Number != number || slot.Length == 0;
            if (isFromNext)
            {
                slot = slots[next % Slots];
                if (slot.Number != next)
                    return 0;
            }
            slot.Bytes.AsSpan(0, slot.Length).CopyTo(packet);
            return slot.Length;
        }
    }

    private sealed class Slot
    {
        public readonly byte[] Bytes = new byte[SpeechFormat.LongestPacket];
        public ushort Number;
        public int Length;
    }
}
