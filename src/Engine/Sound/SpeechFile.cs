/*
 * Turns the bytes of a wave file into 16-bit samples in two stages. The constructor walks the
 * chunks once, checks the format and keeps a copy of the compressed bytes with block size, rate
 * and sample count. Decoding happens on request and changes no field, so it can be repeated with
 * the same result. Both public decoders end in the private one, which unpacks a single block and
 * returns the place in the output where the next goes on.
 */
using System.Buffers.Binary;

namespace Vorax.Engine;

/// <summary>
/// Reads a wave file with one channel of IMA ADPCM: four bits a sample, each block complete in itself. Small enough for
/// hours of speech, and every player knows it.
/// </summary>
public sealed class SpeechFile
{
    private const int AdpcmFormat = 0x11;
    private const int BlockHeader = 4;

    /// <summary>
    /// Moves the index into StepSizes by the low three bits of a code: small changes (0 to 3) make
    /// the next step finer, large ones (4 to 7) coarser.
    /// </summary>
    private static readonly int[] IndexSteps = [-1, -1, -1, -1, 2, 4, 6, 8];

    private static readonly int[] StepSizes =
    [
        7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97, 107, 118,
        130, 143, 157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796, 876, 963, 1060,
        1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428, 4871, 5358, 5894, 6484,
        7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767,
    ];

    private readonly byte[] data;
    private readonly int blockSize;
    private readonly int rate;
    private readonly int count;

    public SpeechFile(ReadOnlySpan<byte> file)
    {
        int samplesInBlock = 0;
        data = [];
        for (int at = 12; at + 8 <= file.Length;)
        {
            var name = file.Slice(at, 4);
            int size = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            // A size that is negative or runs past the end is cut to what is there, so the walk
            // still moves on by at least 8 bytes.
            var chunk = file.Slice(at + 8, Math.Clamp(size, 0, file.Length - at - 8));
            if (name.SequenceEqual("fmt "u8))
            {
                if (BinaryPrimitives.ReadInt16LittleEndian(chunk) != AdpcmFormat || chunk[2] != 1)
                    throw new InvalidDataException("Speech must have one channel of IMA ADPCM.");
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                blockSize = BinaryPrimitives.ReadInt16LittleEndian(chunk[12..]);
                samplesInBlock = BinaryPrimitives.ReadInt16LittleEndian(chunk[18..]);
            }
            else if (name.SequenceEqual("fact"u8))
            {
                count = BinaryPrimitives.ReadInt32LittleEndian(chunk);
            }
            else if (name.SequenceEqual("data"u8))
            {
                data = chunk.ToArray();
            }
            // A chunk of odd length is followed by a filler byte: a size of 5 moves on by 14.
            at += 8 + chunk.Length + (chunk.Length & 1);
        }
        if (blockSize <= BlockHeader || rate <= 0)
            throw new InvalidDataException("This is no wave file.");
        // Rounded up, so a cut last block counts as whole: 600 bytes in blocks of 256 bytes and
        // 505 samples give 3 * 505 = 1515.
        int held = (data.Length + blockSize - 1) / blockSize * samplesInBlock;
        count = count == 0 ? held : Math.Min(count, held);
    }

    public float Seconds => count / (float)rate;

    /// <summary>Samples a second.</summary>
    public int Rate => rate;

    public Pcm Decode()
    {
        var samples = new short[count];
        Decode(samples);
        return new Pcm(samples, 1, rate);
    }

    /// <summary>Its beginning, as far as there is room for it. Returns how many samples that are.</summary>
    public int Decode(Span<short> samples)
    {
        samples = samples[..Math.Min(samples.Length, count)];
        int at = 0;
        for (int block = 0; block < data.Length && at < samples.Length; block += blockSize)
            at = Decode(data.AsSpan(block, Math.Min(blockSize, data.Length - block)), samples, at);
        return at;
    }

    private static int Decode(ReadOnlySpan<byte> block, Span<short> samples, int at)
    {
        if (block.Length < BlockHeader || at >= samples.Length)
            return at;
        int value = BinaryPrimitives.ReadInt16LittleEndian(block);
        int index = Math.Clamp((int)block[2], 0, StepSizes.Length - 1);
        samples[at++] = (short)value;
        // Counts half bytes, so it starts at 8, just behind the header; the lower half of each
        // byte comes first.
        for (int i = BlockHeader * 2; i < block.Length * 2 && at < samples.Length; i++)
        {
            int code = (block[i / 2] >> (i % 2 * 4)) & 15;
            int step = StepSizes[index];
            // The three low bits add a whole, a half and a quarter step to this eighth: at step 7,
            // code 7 gives 0 + 1 + 3 + 7 = 11, and code 15 gives -11.
            int change = step >> 3;
            change += (code & 1) != 0 ? step >> 2 : 0;
            change += (code & 2) != 0 ? step >> 1 : 0;
            change += (code & 4) != 0 ? step : 0;
            value = Math.Clamp((code & 8) != 0 ? value - change : value + change, short.MinValue, short.MaxValue);
            index = Math.Clamp(index + IndexSteps[code & 7], 0, StepSizes.Length - 1);
            samples[at++] = (short)value;
        }
        return at;
    }
}
