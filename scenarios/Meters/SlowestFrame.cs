using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Times frames in processor time, so that other programs do not count.</summary>
public sealed class SlowestFrame : Component
{
    private double last;

    /// <summary>Milliseconds of the slowest frame since the last reset.</summary>
    public double Milliseconds { get; private set; }

    /// <summary>Milliseconds by which frames took longer than they stand for.</summary>
    public double Overrun { get; private set; }

    public void Reset()
    {
        Milliseconds = Overrun = 0;
        last = ThreadTime.Milliseconds;
    }

    protected override void OnFrame()
    {
        double now = ThreadTime.Milliseconds;
        double took = now - last;
        last = now;
        Milliseconds = Math.Max(Milliseconds, took);
        Overrun += Math.Max(0, took - Clock.UnscaledDeltaTime * 1000);
    }
}
