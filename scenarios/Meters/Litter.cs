namespace Vorax.Scenarios;

/// <summary>
/// What the frames of a fight leave to the garbage collector, second by second. Now and then a pool or a list grows and keeps what it has
/// made: that is no litter, so the second in the middle tells.
/// </summary>
public sealed class Litter(Clock clock)
{
    private readonly List<double> seconds = new(256);
    private Meter meter = new(clock);
    private double nextSecond = clock.Time + 1;

    /// <summary>Bytes a frame.</summary>
    public double Usual
    {
        get
        {
            seconds.Sort();
            return seconds.Count == 0 ? 0 : seconds[seconds.Count / 2];
        }
    }

    /// <summary>Call it once a frame.</summary>
    public void Watch()
    {
        if (clock.Time < nextSecond)
            return;
        seconds.Add(meter.Read().Bytes);
        nextSecond = clock.Time + 1;
        meter = new Meter(clock);
    }
}
