namespace Vorax.Player;

/// <summary>
/// How much of the reel's work falls to one physics step. It was tuned at 80 steps a second; other rates do their share,
/// counted in the time that slow motion stretches twice.
/// </summary>
public readonly struct ReelClock
{
    private const float TunedRate = 80;

    /// <param name="step">Length of the physics step in game time.</param>
    /// <param name="scaledStep">The same, multiplied by the game's time scale once more.</param>
    public ReelClock(float physicsRate, float step, float scaledStep)
    {
        bool isTuned = physicsRate == TunedRate;
        ScaledStep = scaledStep;
        Step = isTuned ? step : scaledStep;
        share = isTuned ? 1 : TunedRate * scaledStep;
        stepsPerSecond = isTuned ? 1 / step : TunedRate;
    }

    public float Step { get; }

    public float ScaledStep { get; }

    /// <summary>1 for a step that was tuned.</summary>
    public float share { get; }

    /// <summary>Turns a way of the hand in this step into a speed.</summary>
    public float stepsPerSecond { get; }
}
