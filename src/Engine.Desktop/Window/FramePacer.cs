using System.Diagnostics;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Keeps frames at an even pace and tells how much time each one covers. Where the display sets the pace, frames cover
/// whole refreshes: the small errors of the clock would show as a jerk in everything that moves.
/// </summary>
public sealed class FramePacer
{
    private const double ErrorTakenPerFrame = 0.05;
    private const double NanosecondsPerSecond = 1e9;

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double lastFrame;
    private double untold;

    /// <summary>Real time that the next frame covers, after waiting for its turn.</summary>
    /// <param name="shortest">Seconds that a frame takes at least; 0 for no limit.</param>
    /// <param name="refresh">Seconds between two refreshes when they set the pace, else 0.</param>
    public float Wait(double shortest, double refresh)
    {
        double ahead = lastFrame + shortest - clock.Elapsed.TotalSeconds;
        if (ahead > 0)
            SDL_DelayPrecise((ulong)(ahead * NanosecondsPerSecond));
        double now = clock.Elapsed.TotalSeconds;
        double passed = now - lastFrame;
        lastFrame = now;
        return Tell(passed, refresh);
    }

    /// <summary>Rounds to whole refreshes; what that leaves over flows into the next frames, so no time gets lost.</summary>
    public float Tell(double passed, double refresh)
    {
        untold += passed;
        double told = untold;
        if (refresh > 0)
        {
            double whole = Math.Max(1, Math.Round(untold / refresh)) * refresh;
            told = Math.Max(0, whole + (untold - whole) * ErrorTakenPerFrame);
        }
        untold -= told;
        return (float)told;
    }
}
