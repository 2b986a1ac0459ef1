namespace Vorax.Engine.Synthesis;

/// <summary>Turns tracks into finished sound: no offset, no clicks at the ends, the asked loudness, no clipping.</summary>
public static class Mastering
{
    private const float Ceiling = 0.94f;
    private const float Knee = 0.6f;
    private const float MostOverdrive = 2.2f;
    private const float EndFade = 0.004f;

    public static Pcm Finish(Track[] channels, float loudness)
    {
        float peak = 0;
        foreach (var channel in channels)
        {
            RemoveOffset(channel);
            if (!channel.Loops)
                FadeEnd(channel);
            peak = Math.Max(peak, channel.Peak());
        }
        if (peak == 0)
            return Interleave(channels, 0);
        float measured = Loudness.Of(Interleave(channels, Ceiling / peak));
        float gain = Ceiling / peak * MathF.Pow(10, (loudness - measured) / 20);
        // A short, sharp sound stays quieter than a long one: raised further it would only be distorted.
        return Interleave(channels, Math.Min(gain, MostOverdrive / peak));
    }

    private static void RemoveOffset(Track track)
    {
        // From a looping track only the offset is taken: a filter would break its seam.
        if (!track.Loops)
        {
            track.HighPass(25);
            return;
        }
        float offset = track.Samples.Average();
        for (int i = 0; i < track.Samples.Length; i++)
            track.Samples[i] -= offset;
    }

    private static void FadeEnd(Track track)
    {
        int length = Math.Min(track.Samples.Length, (int)(EndFade * Track.Rate));
        for (int i = 0; i < length; i++)
            track.Samples[^(i + 1)] *= i / (float)length;
    }

    private static Pcm Interleave(Track[] channels, float gain)
    {
        int length = channels[0].Samples.Length;
        var samples = new short[length * channels.Length];
        for (int channel = 0; channel < channels.Length; channel++)
        {
            var from = channels[channel].Samples;
            for (int i = 0; i < length; i++)
                samples[i * channels.Length + channel] = (short)(Limit(from[i] * gain) * 32767);
        }
        return new Pcm(samples, channels.Length);
    }

    /// <summary>Straight up to a knee, then bending towards the ceiling: never above it.</summary>
    public static float Limit(float sample)
    {
        float size = MathF.Abs(sample);
        if (size <= Knee)
            return sample;
        const float Room = Ceiling - Knee;
        return MathF.CopySign(Knee + Room * MathF.Tanh((size - Knee) / Room), sample);
    }
}
