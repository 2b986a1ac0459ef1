using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Music;

/// <summary>A note that has been made, in 16 bits, in blocks of one size.</summary>
internal sealed class PlayedNote(int length)
{
    public const int BlockLength = 4096;

    public readonly List<short[]> Left = [];

    /// <summary>Empty when both ears hear the same.</summary>
    public readonly List<short[]> Right = [];

    /// <summary>Brings its 16 bits to their strength.</summary>
    public float Gain;

    /// <summary>The bar in which it was struck last.</summary>
    public int LastBar;

    public int Length => length;

    /// <summary>Adds a stretch of one side to a track of the same length.</summary>
    public void AddTo(Span<float> track, List<short[]> side, int from, float volume)
    {
        while (track.Length > 0)
        {
            var (block, start) = (from / BlockLength, from % BlockLength);
            int count = Math.Min(track.Length, BlockLength - start);
            AddScaled(side[block].AsSpan(start, count), volume * Gain, track);
            track = track[count..];
            from += count;
        }
    }

    // Here music spends most of its time.
    private static void AddScaled(ReadOnlySpan<short> from, float volume, Span<float> to)
    {
        int i = 0;
        int half = Vector<float>.Count;
        for (int width = Vector<short>.Count; i <= from.Length - width; i += width)
        {
            Vector.Widen(new Vector<short>(from[i..]), out var first, out var second);
            (new Vector<float>(to[i..]) + Vector.ConvertToSingle(first) * volume).CopyTo(to[i..]);
            (new Vector<float>(to[(i + half)..]) + Vector.ConvertToSingle(second) * volume).CopyTo(to[(i + half)..]);
        }
        for (; i < from.Length; i++)
            to[i] += from[i] * volume;
    }
}
