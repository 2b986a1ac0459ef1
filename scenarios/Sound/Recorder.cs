using System.Diagnostics;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Hears what the world's loudspeakers would play, frame by frame, and measures what the mixing costs.</summary>
public sealed class Recorder : IDisposable
{
    private readonly World world;
    private readonly OpenAlOutput output;
    private readonly List<short> heard = [];
    private short[] frame = [];
    private double due;
    private long ticks;

    public Recorder(World world, bool forHeadphones = false)
    {
        this.world = world;
        output = OpenAlOutput.OpenOffline(forHeadphones);
        world.Sound.Output = output;
        world.Draw += Listen;
    }

    /// <summary>Share of one core.</summary>
    public double Cost => ticks / (double)Stopwatch.Frequency / Sound.Seconds;

    public Pcm Sound => new([.. heard], 2);

    /// <summary>Forgets what it has heard.</summary>
    public void Start()
    {
        heard.Clear();
        ticks = 0;
    }

    public void Save(string path) => WaveFile.Save(Sound, path);

    public void Dispose()
    {
        world.Draw -= Listen;
        world.Sound.Output = null;
        output.Dispose();
    }

    private void Listen()
    {
        due += world.Clock.UnscaledDeltaTime * Pcm.StandardRate;
        int frames = (int)due;
        due -= frames;
        if (frame.Length != frames * 2)
            frame = new short[frames * 2];
        long start = Stopwatch.GetTimestamp();
        output.Mix(frame);
        ticks += Stopwatch.GetTimestamp() - start;
        heard.AddRange(frame);
    }
}
