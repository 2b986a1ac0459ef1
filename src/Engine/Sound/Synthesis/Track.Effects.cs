namespace Vorax.Engine.Synthesis;

public sealed partial class Track
{
    private enum Pass
    {
        Low,
        Band,
        High,
    }

    public Track LowPass(Contour cutoff, float resonance = 0.7f) => Filter(Pass.Low, cutoff, resonance);

    public Track HighPass(Contour cutoff, float resonance = 0.7f) => Filter(Pass.High, cutoff, resonance);

    /// <summary>Lets a band through; its middle keeps its volume however narrow the band.</summary>
    public Track BandPass(Contour middle, float resonance = 1) => Filter(Pass.Band, middle, resonance);

    // A state-variable filter that stays calm while its cutoff moves.
    private Track Filter(Pass pass, Contour cutoff, float resonance)
    {
        float damping = 1 / resonance;
        float low = 0;
        float band = 0;
        // On a loop the first round only brings the filter to where the end leaves it.
        for (int round = Loops ? 0 : 1; round < 2; round++)
        {
            var line = new Line(cutoff);
            float slope = 0;
            float gain = 0;
            for (int i = 0; i < Samples.Length; i++)
            {
                float hertz = line.At(i);
                if (i % Stride == 0)
                {
                    slope = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Rate * 0.45f) / Rate);
                    gain = 1 / (1 + slope * (slope + damping));
                }
                float high = (Samples[i] - (damping + slope) * band - low) * gain;
                float newBand = slope * high + band;
                band = slope * high + newBand;
                float newLow = slope * newBand + low;
                low = slope * newBand + newLow;
                if (round == 1)
                    Samples[i] = pass switch { Pass.Low => newLow, Pass.High => high, _ => newBand * damping };
            }
        }
        return this;
    }

    /// <summary>Pushes the sound against a soft ceiling: denser, brighter, never above 1.</summary>
    public Track Drive(float amount)
    {
        for (int i = 0; i < Samples.Length; i++)
            Samples[i] = MathF.Tanh(Samples[i] * amount);
        return this;
    }

    /// <summary>
    /// Presses what is louder than the threshold, so that the whole can be raised: at a ratio of 3 a rise by 3 dB is heard
    /// as one of 1 dB.
    /// </summary>
    public Track Compress(float threshold, float ratio)
    {
        const float Attack = 0.003f;
        const float Release = 0.08f;
        float rise = 1 - MathF.Exp(-1 / (Attack * Rate));
        float fall = 1 - MathF.Exp(-1 / (Release * Rate));
        float level = 0;
        for (int i = 0; i < Samples.Length; i++)
        {
            float size = MathF.Abs(Samples[i]);
            level += (size - level) * (size > level ? rise : fall);
            if (level > threshold)
                Samples[i] *= MathF.Pow(level / threshold, 1 / ratio - 1);
        }
        return this;
    }

    /// <summary>A very short feedback delay: a tube or a metal can around the sound, tuned to a pitch.</summary>
    public Track Comb(Contour pitch, float feedback, float mix)
    {
        var line = new float[Rate / 20];
        int at = 0;
        for (int round = Loops ? 0 : 1; round < 2; round++)
        {
            var pitches = new Line(pitch);
            for (int i = 0; i < Samples.Length; i++)
            {
                float back = Math.Clamp(Rate / pitches.At(i), 1, line.Length - 2);
                int whole = (int)back;
                float a = line[(at - whole + line.Length) % line.Length];
                float b = line[(at - whole - 1 + line.Length) % line.Length];
                float delayed = a + (b - a) * (back - whole);
                line[at] = Samples[i] + delayed * feedback;
                if (round == 1)
                    Samples[i] = Samples[i] * (1 - mix) + line[at] * mix;
                at = (at + 1) % line.Length;
            }
        }
        return this;
    }

    /// <summary>Multiplies by a sine: harsh and inhuman above 30 Hz, a tremble below.</summary>
    public Track Ring(Contour pitch, float mix)
    {
        var pitches = new Line(pitch);
        double phase = 0;
        float fit = Fit(pitch);
        for (int i = 0; i < Samples.Length; i++)
        {
            Samples[i] *= 1 - mix + mix * MathF.Sin(MathF.Tau * (float)phase);
            phase += pitches.At(i) * fit / Rate;
        }
        return this;
    }

    /// <summary>The tail of a room of so many seconds, added to the sound. Two tracks with sides 0 and 1 make it wide.</summary>
    public Track Room(float seconds, float volume, float cutoff = 5000, int side = 0)
    {
        var wet = Reverb.Apply(Samples, Loops, seconds, cutoff, side);
        AddScaled(wet, volume, Samples);
        return this;
    }

    public Track Backwards()
    {
        Array.Reverse(Samples);
        return this;
    }
}
