namespace Vorax.Engine.Synthesis;

/// <summary>
/// A stretch of sound to build on. Sources add to what is there, effects change all of it, everything returns the track.
/// A looping track has no seam: what rings past its end comes in again at the start.
/// </summary>
public sealed partial class Track
{
    public const int Rate = Pcm.StandardRate;

    /// <summary>Curves are read once in so many samples and joined by straight lines.</summary>
    private const int Stride = 16;

    private uint noise;

    /// <param name="seed">Another seed, another noise.</param>
    public Track(float seconds, bool loops = false, int seed = 0)
        : this(loops, (int)MathF.Round(seconds * Rate), seed)
    {
    }

    private Track(bool loops, int length, int seed)
    {
        Samples = new float[Math.Max(1, length)];
        Loops = loops;
        noise = FirstNoise(seed);
    }

    /// <summary>A finished sound with one channel, to work on further.</summary>
    public Track(Pcm sound, float tail = 0)
        : this(sound.Seconds + tail)
    {
        Resampler.Bring(sound.Samples, sound.Rate, Samples, Rate);
    }

    /// <summary>Empties it for the next sound, as if it were new.</summary>
    public Track Clear()
    {
        Array.Clear(Samples);
        noise = FirstNoise(0);
        return this;
    }

    private static uint FirstNoise(int seed) => 0x2545F491 ^ ((uint)seed * 0x9E3779B1);

    /// <summary>An empty track to shape on its own and add to this one. Its noise differs from all other parts'.</summary>
    public Track Part(float seconds)
    {
        NextNoise();
        return new Track(seconds, false, (int)noise);
    }

    /// <summary>An empty part as long as this track, looping as it does.</summary>
    public Track Part()
    {
        NextNoise();
        return new Track(Loops, Samples.Length, (int)noise);
    }

    public float[] Samples { get; }

    public bool Loops { get; }

    public float Seconds => Samples.Length / (float)Rate;

    /// <summary>Mixes another track in. On a looping track its end runs over into the start.</summary>
    public Track Add(Track other, float volume = 1, float at = 0) => Add(other, volume, (int)MathF.Round(at * Rate));

    public Track Add(Track other, float volume, int at)
    {
        int done = 0;
        at = Loops ? Wrapped(at) : at;
        while (done < other.Samples.Length && at < Samples.Length)
        {
            int count = Math.Min(other.Samples.Length - done, Samples.Length - at);
            var from = other.Samples.AsSpan(done, count);
            var to = Samples.AsSpan(at, count);
            AddScaled(from, volume, to);
            done += count;
            at = Loops ? 0 : Samples.Length;
        }
        return this;
    }

    // Music is thousands of notes mixed: this is where most of its time goes.
    private static void AddScaled(ReadOnlySpan<float> from, float volume, Span<float> to)
    {
        int i = 0;
        for (int width = Vector<float>.Count; i <= from.Length - width; i += width)
            (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * volume).CopyTo(to[i..]);
        for (; i < from.Length; i++)
            to[i] += from[i] * volume;
    }

    private int Wrapped(int at) => (at % Samples.Length + Samples.Length) % Samples.Length;

    /// <summary>Multiplies by a curve.</summary>
    public Track Level(Contour level)
    {
        var line = new Line(level);
        for (int i = 0; i < Samples.Length; i++)
            Samples[i] *= line.At(i);
        return this;
    }

    public float Peak()
    {
        float peak = 0;
        foreach (float sample in Samples)
            peak = Math.Max(peak, MathF.Abs(sample));
        return peak;
    }

    /// <summary>A curve read every few samples.</summary>
    private struct Line(Contour curve)
    {
        private float value = curve.At(0);
        private float step;

        public float At(int sample)
        {
            if (sample % Stride == 0)
            {
                value = curve.At(sample / (float)Rate);
                step = (curve.At((sample + Stride) / (float)Rate) - value) / Stride;
                return value;
            }
            return value += step;
        }
    }
}
