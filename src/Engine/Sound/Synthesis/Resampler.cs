namespace Vorax.Engine.Synthesis;

/// <summary>Brings sound to another rate: nothing that can be heard is dulled, and no mirrored hiss comes in above it.</summary>
internal static class Resampler
{
    /// <summary>Samples that are heeded on each side.</summary>
    private const int Reach = 16;

    private const int Taps = 2 * Reach;

    /// <summary>Share of the lower rate's band that stays whole.</summary>
    private const double Passed = 0.93;

    /// <summary>Fills what the sound is long enough for and leaves the rest.</summary>
    public static void Bring(ReadOnlySpan<short> from, int fromRate, Span<float> to, int toRate)
    {
        var padded = new float[from.Length + Taps];
        for (int i = 0; i < from.Length; i++)
            padded[i + Reach] = from[i] / 32768f;
        // The places between two samples on which new ones can fall come round after so many.
        int common = (int)BigInteger.GreatestCommonDivisor(fromRate, toRate);
        int places = toRate / common;
        float[] weights = Weights(places, Math.Min(1.0, toRate / (double)fromRate) * Passed);
        int at = 0;
        int place = 0;
        for (int i = 0; i < to.Length && at < from.Length; i++)
        {
            to[i] = Weigh(padded.AsSpan(at + 1, Taps), weights.AsSpan(place * Taps, Taps));
            place += fromRate / common;
            at += place / places;
            place %= places;
        }
    }

    private static float Weigh(ReadOnlySpan<float> samples, ReadOnlySpan<float> weights)
    {
        var sum = Vector<float>.Zero;
        for (int i = 0; i < Taps; i += Vector<float>.Count)
            sum += new Vector<float>(samples[i..]) * new Vector<float>(weights[i..]);
        return Vector.Sum(sum);
    }

    // A sine over its angle, under a window that lets it end softly.
    private static float[] Weights(int places, double band)
    {
        var weights = new float[places * Taps];
        for (int place = 0; place < places; place++)
        {
            for (int tap = 0; tap < Taps; tap++)
            {
                double away = tap + 1 - Reach - place / (double)places;
                double angle = Math.PI * away * band;
                double window = Math.Pow(Math.Cos(Math.PI / 2 * away / Reach), 2);
                weights[place * Taps + tap] = (float)(band * window * (angle == 0 ? 1 : Math.Sin(angle) / angle));
            }
        }
        return weights;
    }
}
