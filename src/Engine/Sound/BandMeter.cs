namespace Vorax.Engine;

/// <summary>The energy of a sound in three bands, in short steps, so that lights can follow the music.</summary>
public sealed class BandMeter
{
    private const float StepsPerSecond = 40;
    private const float LowEnd = 200;
    private const float MidEnd = 2400;

    private readonly Vector3[] energy;

    public BandMeter(short[] samples, int channels, int rate)
    {
        int step = (int)(rate / StepsPerSecond) * channels;
        energy = new Vector3[Math.Max(1, samples.Length / step)];
        float lowShare = 1 - MathF.Exp(-MathF.Tau * LowEnd / rate);
        float midShare = 1 - MathF.Exp(-MathF.Tau * MidEnd / rate);
        float low = 0;
        float lowAndMid = 0;
        for (int i = 0; i < energy.Length; i++)
        {
            var sum = Vector3.Zero;
            for (int k = i * step; k < (i + 1) * step; k += channels)
            {
                float sample = samples[k] / 32768f;
                low += (sample - low) * lowShare;
                lowAndMid += (sample - lowAndMid) * midShare;
                var bands = new Vector3(low, lowAndMid - low, sample - lowAndMid);
                sum += bands * bands;
            }
            energy[i] = sum / (step / channels);
        }
    }

    /// <summary>Low, middle and high energy at a moment; the sound repeats.</summary>
    public Vector3 At(double seconds) => energy[(int)(seconds * StepsPerSecond) % energy.Length];
}
