namespace Vorax.Engine.Synthesis;

public sealed partial class Track
{
    /// <summary>An oscillator. On a looping track it is tuned by a hair so that whole waves fit.</summary>
    public Track Tone(Wave wave, Contour pitch, Contour level, float phase = 0)
    {
        var (pitches, levels) = (new Line(pitch), new Line(level));
        double at = phase;
        float fit = Fit(pitch);
        for (int i = 0; i < Samples.Length; i++)
        {
            float step = pitches.At(i) * fit / Rate;
            Samples[i] += Waves.Sample(wave, (float)at, step) * levels.At(i);
            at += step;
            at -= Math.Floor(at);
        }
        return this;
    }

    /// <summary>
    /// A sine bent by another one that runs <paramref name="ratio"/> times as fast: whole ratios sing, odd ones clang.
    /// </summary>
    public Track Bent(Contour pitch, float ratio, Contour depth, Contour level)
    {
        var (pitches, depths, levels) = (new Line(pitch), new Line(depth), new Line(level));
        double carrier = 0;
        double bender = 0;
        float fit = Fit(pitch);
        float benderFit = Fit(pitch * ratio) * ratio;
        for (int i = 0; i < Samples.Length; i++)
        {
            float step = pitches.At(i) / Rate;
            float bend = MathF.Sin(MathF.Tau * (float)bender) * depths.At(i);
            Samples[i] += MathF.Sin(MathF.Tau * (float)carrier + bend) * levels.At(i);
            carrier += step * fit;
            carrier -= Math.Floor(carrier);
            bender += step * benderFit;
            bender -= Math.Floor(bender);
        }
        return this;
    }

    /// <summary>White noise, the same in every run.</summary>
    public Track Noise(Contour level)
    {
        var levels = new Line(level);
        for (int i = 0; i < Samples.Length; i++)
            Samples[i] += NextNoise() * levels.At(i);
        return this;
    }

    /// <summary>Single clicks at random moments: crackle, sparks, gravel.</summary>
    public Track Crackle(Contour perSecond, Contour level)
    {
        var (rates, levels) = (new Line(perSecond), new Line(level));
        for (int i = 0; i < Samples.Length; i++)
        {
            bool falls = (NextNoise() + 1) / 2 < rates.At(i) / Rate;
            float volume = levels.At(i);
            if (falls)
                Samples[i] += NextNoise() * volume;
        }
        return this;
    }

    /// <summary>Struck metal, glass or wood: partials as (times the pitch, volume, seconds to ring out).</summary>
    public Track Strike(float pitch, float volume, params (float Ratio, float Volume, float Decay)[] partials)
    {
        foreach (var (ratio, share, decay) in partials)
        {
            if (pitch * ratio < Rate * 0.45f)
                Tone(Wave.Sine, pitch * ratio, volume * share * Contour.Hit(decay, 0.0005f));
        }
        return this;
    }

    /// <summary>A plucked string. Brightness from 0 to 1, the decay to silence in seconds.</summary>
    public Track Pluck(float pitch, float volume, float decay, float brightness = 0.5f)
    {
        float length = Rate / pitch - 0.5f;
        var line = new float[(int)length + 2];
        float before = 0;
        for (int i = 0; i < line.Length; i++)
            line[i] = before += (NextNoise() - before) * (0.2f + 0.8f * brightness);
        float loss = MathF.Pow(0.001f, 1 / (decay * pitch));
        float part = length - (int)length;
        int at = 0;
        float previous = 0;
        for (int i = 0; i < Samples.Length; i++)
        {
            int next = (at + 1) % line.Length;
            float now = line[at] * (1 - part) + line[next] * part;
            Samples[i] += now * volume;
            line[at] = (now + previous) / 2 * loss;
            previous = now;
            at = next;
        }
        return this;
    }

    // Loops must hold whole waves, else they click. Only the average pitch over the loop counts.
    private float Fit(Contour pitch)
    {
        if (!Loops)
            return 1;
        var line = new Line(pitch);
        double waves = 0;
        for (int i = 0; i < Samples.Length; i++)
            waves += line.At(i) / Rate;
        return (float)(Math.Max(1, Math.Round(waves)) / waves);
    }

    private float NextNoise()
    {
        noise ^= noise << 13;
        noise ^= noise >> 17;
        noise ^= noise << 5;
        return noise / (float)uint.MaxValue * 2 - 1;
    }
}
