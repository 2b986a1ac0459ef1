using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

/// <summary>How the strength of a sound is spread over pitch and time: what the ear goes by when it tells two apart.</summary>
internal sealed class SoundPrint
{
    private const int Bands = 20;
    private const int Steps = 20;
    private const float StepSeconds = 0.04f;
    private const float LowestPitch = 90;
    private const float HighestPitch = 11_000;
    private const float Sharpness = 3;
    private const float Silence = 1e-9f;

    /// <summary>Decibels below the loudest moment of its loudest band, beneath which nothing counts.</summary>
    private const float Depth = 40;

    private readonly float[] cells = new float[Bands * Steps];

    /// <param name="sound">Has one channel.</param>
    /// <param name="loops">It is heard again and again.</param>
    public SoundPrint(Pcm sound, bool loops)
    {
        for (int band = 0; band < Bands; band++)
        {
            float pitch = LowestPitch * MathF.Pow(HighestPitch / LowestPitch, band / (Bands - 1f));
            Read(sound, loops, pitch, cells.AsSpan(band * Steps, Steps));
        }
        float floor = cells.Max() - Depth;
        for (int cell = 0; cell < cells.Length; cell++)
            cells[cell] = Math.Max(0, cells[cell] - floor);
    }

    /// <summary>In decibels, as the root of the mean square over all pitches, for as long as either is heard.</summary>
    public float To(SoundPrint other)
    {
        float sum = 0;
        int heard = 0;
        for (int step = 0; step < Steps; step++)
        {
            bool isHeard = false;
            for (int cell = step; cell < cells.Length; cell += Steps)
            {
                float apart = cells[cell] - other.cells[cell];
                sum += apart * apart;
                isHeard |= cells[cell] > 0 || other.cells[cell] > 0;
            }
            heard += isHeard ? Bands : 0;
        }
        return MathF.Sqrt(sum / heard);
    }

    private static void Read(Pcm sound, bool loops, float pitch, Span<float> levels)
    {
        var band = new Track(Steps * StepSeconds);
        var samples = band.Samples;
        for (int at = 0; at < samples.Length && (loops || at < sound.Frames); at++)
            samples[at] = sound.Samples[at % sound.Frames] / 32768f;
        band.BandPass(pitch, Sharpness);
        int length = samples.Length / Steps;
        for (int step = 0; step < Steps; step++)
        {
            float energy = Silence;
            foreach (float sample in samples.AsSpan(step * length, length))
                energy += sample * sample / length;
            levels[step] = 10 * MathF.Log10(energy);
        }
    }
}
