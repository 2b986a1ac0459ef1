/*
 * Filters each channel, squares it and adds it into one energy per frame; the mean of that energy
 * becomes decibels. One measurement takes the loudest stretch, the other the whole length. Filters
 * are built anew for each channel, so nothing carries over between measurements.
 */
namespace Vorax.Engine.Synthesis;

/// <summary>How loud a sound seems, in decibels below full scale: the ear's own weighting, over its loudest tenth of a second.</summary>
public static class Loudness
{
    public const float Silence = -100;

    private const float Window = 0.1f;
    private const float Hop = 0.01f;

    /// <summary>
    /// A sound shorter than the window is still divided by the whole window: half a window of
    /// steady sound reads about 3 dB lower. Without frames the result is Silence.
    /// </summary>
    public static float Of(Pcm sound)
    {
        double loudest = 0;
        double[] energy = Heard(sound);
        int window = (int)(Window * sound.Rate);
        int hop = (int)(Hop * sound.Rate);
        double sum = 0;
        for (int i = 0; i < energy.Length + window; i++)
        {
            if (i < energy.Length)
                sum += energy[i];
            if (i >= window && i - window < energy.Length)
                sum -= energy[i - window];
            // The last frame is read even between two hops, since a short sound is complete in the
            // sum there.
            if (i % hop == 0 || i == energy.Length - 1)
                loudest = Math.Max(loudest, sum / window);
        }
        return Decibels(loudest);
    }

    /// <summary>The same on average over the whole sound, as music is measured.</summary>
    public static float Average(Pcm sound) => Decibels(Heard(sound).Average());

    /// <summary>
    /// Energy is already squared, hence 10 and not 20: 0.01 gives -20. The floor of 1e-10 is -100,
    /// so the scale meets Silence without a jump.
    /// </summary>
    private static float Decibels(double energy) => energy <= 1e-10 ? Silence : (float)(10 * Math.Log10(energy));

    private static double[] Heard(Pcm sound)
    {
        var energy = new double[sound.Frames];
        for (int channel = 0; channel < sound.Channels; channel++)
        {
            var weighting = new Weighting(sound.Rate);
            for (int i = 0; i < energy.Length; i++)
            {
                double heard = weighting.Next(sound.Samples[i * sound.Channels + channel] / 32768.0);
                energy[i] += heard * heard;
            }
        }
        return energy;
    }

    // A shelf that lifts the highs and a high pass that drops the rumble, as broadcasters measure loudness.
    private sealed class Weighting
    {
        private readonly Biquad shelf;
        private readonly Biquad highPass;

        public Weighting(int rate)
        {
            // The tangent fits the corner frequency to the sample rate. Lows pass this shelf
            // unchanged, the highest tones grow by lift, about 1.58.
            double k = Math.Tan(Math.PI * 1681.97 / rate);
            const double Q = 0.7071752;
            double lift = Math.Pow(10, 3.99984 / 20);
            double middle = Math.Pow(lift, 0.4996667);
            double scale = 1 + k / Q + k * k;
            shelf = new Biquad(
                (lift + middle * k / Q + k * k) / scale, 2 * (k * k - lift) / scale, (lift - middle * k / Q + k * k) / scale,
                2 * (k * k - 1) / scale, (1 - k / Q + k * k) / scale);
            k = Math.Tan(Math.PI * 38.1355 / rate);
            const double RumbleQ = 0.5003271;
            scale = 1 + k / RumbleQ + k * k;
            highPass = new Biquad(1, -2, 1, 2 * (k * k - 1) / scale, (1 - k / RumbleQ + k * k) / scale);
        }

        public double Next(double sample) => highPass.Next(shelf.Next(sample));
    }

    private sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double first;
        private double second;

        public double Next(double sample)
        {
            // The order matters: first must take up the old second before that is replaced.
            double result = b0 * sample + first;
            first = b1 * sample - a1 * result + second;
            second = b2 * sample - a2 * result;
            return result;
        }
    }
}
