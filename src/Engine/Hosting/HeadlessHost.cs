using System.Diagnostics;

namespace Vorax.Engine;

/// <summary>
/// Runs a world without a window. Frames follow one another at once and cover the same time each, so the same seed and the same
/// script give the same game; or, for a server, when their time has come.
/// </summary>
public sealed class HeadlessHost(World world, float frameRate) : Host(world)
{
    private readonly double frameSeconds = 1 / (double)frameRate;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double due;
    private double begun;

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
        if (!KeepsRealTime)
            return (float)frameSeconds;
        WaitUntilDue();
        // What the frame really took, so that the clock which others follow runs as even as theirs.
        double before = begun;
        begun = clock.Elapsed.TotalSeconds;
        return (float)(begun - before);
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
