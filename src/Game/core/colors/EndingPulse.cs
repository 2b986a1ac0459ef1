namespace Vorax;

/// <summary>A pulse that, once ended, says a moment later that the neutral colours are due.</summary>
internal sealed class EndingPulse(float endDelay)
{
    public enum Phase
    {
        Quiet,
        Pulsing,

        /// <summary>For one frame.</summary>
        Over,
    }

    private readonly TimedColor pulse = new();
    private bool wasStarted;
    private float endsIn;

    public bool IsPulsing => pulse.IsRunning;

    public bool IsRunning => IsPulsing || endsIn > 0;

    public void Start()
    {
        wasStarted = true;
        endsIn = 0;
        pulse.Start();
    }

    /// <summary>Nothing to end when it never began.</summary>
    public void End()
    {
        if (!wasStarted)
            return;
        pulse.Stop();
        endsIn = endDelay;
    }

    public void Forget()
    {
        wasStarted = false;
        endsIn = 0;
        pulse.Stop();
    }

    public Phase Advance(float seconds, float period, out float position)
    {
        if (pulse.Pulse(seconds, period, out position))
            return Phase.Pulsing;
        if (endsIn <= 0)
            return Phase.Quiet;
        endsIn -= seconds;
        return endsIn > 0 ? Phase.Quiet : Phase.Over;
    }
}
