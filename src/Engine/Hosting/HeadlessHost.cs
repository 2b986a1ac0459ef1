using System.Diagnostics;

namespace Vorax.Engine;

/// <summary>
/// Runs a world without a window. Every frame covers the same time, so the same seed and the same script give the same
/// game. Frames follow one another at once, or, for a server, when their time has come.
/// </summary>
public sealed class HeadlessHost(World world, float frameRate) : Host(world)
{
    private readonly double frameSeconds = 1 / (double)frameRate;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double due;

    /// <summary>True: as many frames a second as asked for. False: as many as the machine can do.</summary>
    public bool KeepsRealTime { get; init; }

    /// <summary>Turns the crank for some game seconds.</summary>
    public void Run(float seconds)
    {
        int frames = (int)Math.Round(seconds / frameSeconds);
        for (int i = 0; i < frames && !World.IsQuitting; i++)
            Step(WaitForFrame());
    }

    protected override float WaitForFrame()
    {
        if (KeepsRealTime)
            WaitUntilDue();
        return (float)frameSeconds;
    }

    private void WaitUntilDue()
    {
        // After a delay the lost frames are dropped instead of being made up for.
        double now = clock.Elapsed.TotalSeconds;
        due = Math.Max(due + frameSeconds, now - Clock.LongestFrame);
        if (due > now)
            Thread.Sleep(TimeSpan.FromSeconds(due - now));
    }
}
