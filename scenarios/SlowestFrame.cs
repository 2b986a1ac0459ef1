using System.Diagnostics;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Times every frame of a stretch by the clock on the wall.</summary>
public sealed class SlowestFrame : Component
{
    private long last;

    /// <summary>Milliseconds of the slowest frame since the last reset.</summary>
    public double Milliseconds { get; private set; }

    /// <summary>Milliseconds by which frames took longer than they stand for.</summary>
    public double Overrun { get; private set; }

    public void Reset()
    {
        Milliseconds = Overrun = 0;
        last = Stopwatch.GetTimestamp();
    }

    protected override void OnFrame()
    {
        long now = Stopwatch.GetTimestamp();
        double took = (now - last) * 1000.0 / Stopwatch.Frequency;
        last = now;
        Milliseconds = Math.Max(Milliseconds, took);
        Overrun += Math.Max(0, took - Clock.UnscaledDeltaTime * 1000);
    }
}
