using System.Diagnostics;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Hears what the world's loudspeakers would play, frame by frame, and measures what the mixing costs.</summary>
public sealed class Recorder : IDisposable
{
    private readonly World world;
    private readonly OpenAlOutput output;
    private readonly List<short> heard = [];
    private readonly Stopwatch? time;
    private short[] frame = [];
    private double due;
    private long ticks;
    private long mixed;

    /// <param name="isLive">
    /// Time passes for the loudspeakers as it does for a player: they play on during a long frame, and short ones wait.
    /// </param>
    public Recorder(World world, bool forHeadphones = false, bool isLive = false)
    {
        this.world = world;
        time = isLive ? Stopwatch.StartNew() : null;
        output = OpenAlOutput.OpenOffline(forHeadphones, isLive);
        world.Sound.Output = output;
        world.Draw += Listen;
    }

    /// <summary>Share of one core.</summary>
    public double Cost => ticks / (double)Stopwatch.Frequency / (Frames / (double)Pcm.StandardRate);

    public Pcm Sound => new([.. heard], 2);

    /// <summary>How much it has heard so far.</summary>
    public int Frames => heard.Count / 2;

    /// <summary>What its memory of it takes.</summary>
    public long Bytes => (long)heard.Capacity * sizeof(short);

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
        if (time is not null)
            KeepTime(time);
        int frames = (int)due;
        due -= frames;
        if (frame.Length != frames * 2)
            frame = new short[frames * 2];
        long start = Stopwatch.GetTimestamp();
        output.Mix(frame);
        ticks += Stopwatch.GetTimestamp() - start;
        mixed += frames;
        if (time is null)
            heard.AddRange(frame);
    }

    private void KeepTime(Stopwatch time)
    {
        while (time.Elapsed.TotalSeconds * Pcm.StandardRate < mixed + due)
            Thread.Sleep(1);
        due = time.Elapsed.TotalSeconds * Pcm.StandardRate - mixed;
    }
}
