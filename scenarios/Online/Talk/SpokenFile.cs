using Vorax.Content.Sounds.Voices;

namespace Vorax.Scenarios;

/// <summary>Speaks a recording in place of a microphone, as fast as time passes.</summary>
internal sealed class SpokenFile(Pcm speech, Func<double> now) : IMicrophone
{
    /// <summary>Samples come in heaps, as a sound card gives them.</summary>
    private const double SecondsOfHeap = 0.01;

    private int read;

    public Pcm Speech => speech;

    /// <summary>When its first sample was said; not a number before.</summary>
    public double Began { get; private set; } = double.NaN;

    public bool IsOver => read == speech.Samples.Length;

    public bool IsOpen
    {
        get;
        set
        {
            if (value && double.IsNaN(Began))
                Began = now();
            field = value;
        }
    }

    /// <summary>One of the game's spoken lines, as a microphone would give it.</summary>
    public static Pcm Read(string line, int rate = SpeechFormat.Rate)
    {
        var made = ToldLine.Open(line).Decode();
        var samples = new short[(int)(made.Samples.Length * (long)rate / made.Rate)];
        for (int i = 0; i < samples.Length; i++)
        {
            double at = i * (double)made.Rate / rate;
            int before = (int)at;
            int after = Math.Min(before + 1, made.Samples.Length - 1);
            samples[i] = (short)Maths.Lerp(made.Samples[before], made.Samples[after], (float)(at - before));
        }
        return new Pcm(samples, 1, rate);
    }

    /// <summary>What a microphone gives in a room where nobody speaks.</summary>
    public static Pcm Noise(int seconds)
    {
        const int Loudest = 1500;
        var chance = new Rng(1);
        var samples = new short[seconds * SpeechFormat.Rate];
        foreach (ref short sample in samples.AsSpan())
            sample = (short)chance.Range(-Loudest, Loudest);
        return new Pcm(samples, 1, SpeechFormat.Rate);
    }

    public int Read(Span<short> samples)
    {
        double heaps = Math.Floor((now() - Began) / SecondsOfHeap);
        int said = Math.Min((int)(heaps * SecondsOfHeap * SpeechFormat.Rate), speech.Samples.Length);
        int count = Math.Clamp(said - read, 0, samples.Length);
        speech.Samples.AsSpan(read, count).CopyTo(samples);
        read += count;
        return count;
    }
}
