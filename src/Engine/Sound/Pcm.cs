namespace Vorax.Engine;

/// <summary>Finished sound: 16-bit samples, interleaved when there are two channels.</summary>
public sealed class Pcm(short[] samples, int channels = 1, int rate = Pcm.StandardRate)
{
    public const int StandardRate = 44100;

    public short[] Samples { get; } = samples;

    public int Channels { get; } = channels;

    /// <summary>Frames a second.</summary>
    public int Rate { get; } = rate;

    public int Frames => Samples.Length / Channels;

    public float Seconds => Frames / (float)Rate;
}
