namespace Vorax.Engine;

/// <summary>A short stretch of a <see cref="SoundStream"/>: the same time on each of its tracks.</summary>
public sealed class SoundBeat
{
    private readonly short[][] samples;
    private readonly Vector3[][] energy;

    internal SoundBeat(int tracks, int mostFrames)
    {
        samples = [.. Enumerable.Range(0, tracks).Select(_ => new short[mostFrames * 2])];
        energy = [.. Enumerable.Range(0, tracks).Select(_ => new Vector3[BandMeter.StepsIn(mostFrames)])];
    }

    /// <summary>How long this one is.</summary>
    public int Frames { get; set; }

    /// <summary>Where in the piece it stands, such as the name of a section.</summary>
    public string Passage { get; set; } = "";

    /// <summary>Left and right in turn.</summary>
    public Span<short> Track(int track) => samples[track].AsSpan(0, Frames * 2);

    internal void Read(BandMeter[] meters)
    {
        for (int track = 0; track < samples.Length; track++)
            meters[track].Read(Track(track), energy[track].AsSpan(0, BandMeter.StepsIn(Frames)));
    }

    /// <summary>Low, middle and high energy of a track at a moment.</summary>
    internal Vector3 BandsAt(int track, double seconds) =>
        energy[track][Math.Clamp(BandMeter.StepAt(seconds), 0, BandMeter.StepsIn(Frames) - 1)];
}
