namespace Vorax.Player;

/// <summary>
/// Energy is counted in seconds of slow motion. It comes back in flight, the faster the better, and the player is told when
/// it is full after it was too low to start.
/// </summary>
public sealed class SlowmoEnergy
{
    public const float Most = 3;

    /// <summary>What slow motion needs to begin.</summary>
    public const float LeastToStart = 0.75f;

    /// <summary>Energy gained in a second at the best speed.</summary>
    private const float RechargeRate = 0.4f;

    private bool isFullAwaited;

    /// <summary>How well energy comes back at a speed, 0 to 1.</summary>
    public static Curve rechargeBySpeed { get; } = Curve.Linear(0, 0, 100, 1);

    /// <summary>What some seconds of flight at a speed bring.</summary>
    public static float Recharge(Curve rechargeBySpeed, float speed, float seconds) =>
        Math.Clamp(rechargeBySpeed.Evaluate(speed), 0, 1) * RechargeRate * seconds;

    /// <summary>Hears every change of the energy.</summary>
    public void Note(float energy) => isFullAwaited |= energy <= LeastToStart;

    /// <summary>Asked when the energy has just become full: whether that is news. The answer is yes once.</summary>
    public bool TakeFullNews()
    {
        bool isNews = isFullAwaited;
        isFullAwaited = false;
        return isNews;
    }
}
