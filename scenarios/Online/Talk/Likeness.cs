namespace Vorax.Scenarios;

/// <summary>Compares what somebody has said with what somebody else has heard: how late it is, and whether one could understand it.</summary>
internal sealed class Likeness
{
    private const double Step = 0.002;
    private const double LongestDelay = 0.6;
    private const double Window = 1;

    /// <summary>Windows in which too little is said to tell when it was.</summary>
    private const double LeastCertain = 0.7;

    private const double StepOfLoudness = 0.02;

    /// <summary>Loudness grows so much more slowly than energy.</summary>
    private const double Hearing = 0.3;

    /// <summary>Middles of the bands in which speech is told apart.</summary>
    private static readonly double[] Bands = [250, 450, 800, 1400, 2400, 3800];
    private const double BandSharpness = 1.6;

    private readonly double[] said;
    private readonly double[] heard;

    /// <param name="lag">Seconds from the first sample said to the first one heard.</param>
    public Likeness(ReadOnlySpan<short> said, int saidRate, ReadOnlySpan<short> heard, int heardRate, double lag)
    {
        this.said = LoudnessOf(said, saidRate, Step, 0, (int)(said.Length / (double)saidRate / Step));
        this.heard = LoudnessOf(heard, heardRate, Step, -lag, this.said.Length + (int)(LongestDelay / Step));
        Delay = DelayOf(0, this.said.Length, out double certainty);
        Certainty = certainty;
        int steps = (int)(said.Length / (double)saidRate / StepOfLoudness);
        Understood = double.PositiveInfinity;
        foreach (double band in Bands)
        {
            var one = LoudnessOf(Filter(said, saidRate, band), saidRate, StepOfLoudness, 0, steps);
            var other = LoudnessOf(Filter(heard, heardRate, band), heardRate, StepOfLoudness, Delay - lag, steps);
            Understood = Math.Min(Understood, Correlation(one, other));
        }
    }

    /// <summary>Seconds from mouth to ear over all of it.</summary>
    public double Delay { get; }

    /// <summary>How alike both are then.</summary>
    public double Certainty { get; }

    /// <summary>Correlation of loudness in the band that came worst.</summary>
    public double Understood { get; }

    /// <summary>The same for each second of it that tells.</summary>
    public IEnumerable<double> Delays
    {
        get
        {
            int length = (int)(Window / Step);
            for (int from = 0; from + length <= said.Length; from += length / 2)
            {
                double delay = DelayOf(from, length, out double certainty);
                if (certainty >= LeastCertain)
                    yield return delay;
            }
        }
    }

    private double DelayOf(int from, int length, out double certainty)
    {
        certainty = -1;
        int best = 0;
        for (int delay = 0; delay < LongestDelay / Step; delay++)
        {
            double alike = Correlation(said.AsSpan(from, length), heard.AsSpan(from + delay, length));
            if (alike > certainty)
                (certainty, best) = (alike, delay);
        }
        return best * Step;
    }

    /// <param name="from">Seconds from the first sample to the first step.</param>
    private static double[] LoudnessOf(ReadOnlySpan<short> samples, int rate, double step, double from, int steps)
    {
        var loudness = new double[steps];
        for (int i = 0; i < steps; i++)
        {
            int start = Math.Clamp((int)((from + i * step) * rate), 0, samples.Length);
            int end = Math.Clamp((int)((from + (i + 1) * step) * rate), 0, samples.Length);
            double energy = 0;
            foreach (short sample in samples[start..end])
                energy += (double)sample * sample;
            loudness[i] = end > start ? Math.Pow(energy / (end - start), Hearing) : 0;
        }
        return loudness;
    }

    // What lies around that tone.
    private static short[] Filter(ReadOnlySpan<short> samples, int rate, double middle)
    {
        double turn = Math.Tau * middle / rate;
        double width = Math.Sin(turn) / (2 * BandSharpness);
        double all = 1 + width;
        double gain = width / all, first = 2 * Math.Cos(turn) / all, second = -(1 - width) / all;
        var passed = new short[samples.Length];
        double in1 = 0, in2 = 0, out1 = 0, out2 = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double now = gain * (samples[i] - in2) + first * out1 + second * out2;
            (in2, in1, out2, out1) = (in1, samples[i], out1, now);
            passed[i] = (short)Math.Clamp(now, short.MinValue, short.MaxValue);
        }
        return passed;
    }

    private static double Correlation(ReadOnlySpan<double> one, ReadOnlySpan<double> other)
    {
        double sum1 = 0, sum2 = 0, squares1 = 0, squares2 = 0, products = 0;
        for (int i = 0; i < one.Length; i++)
        {
            sum1 += one[i];
            sum2 += other[i];
            squares1 += one[i] * one[i];
            squares2 += other[i] * other[i];
            products += one[i] * other[i];
        }
        double spread1 = squares1 - sum1 * sum1 / one.Length, spread2 = squares2 - sum2 * sum2 / one.Length;
        return spread1 <= 0 || spread2 <= 0 ? 0 : (products - sum1 * sum2 / one.Length) / Math.Sqrt(spread1 * spread2);
    }
}
