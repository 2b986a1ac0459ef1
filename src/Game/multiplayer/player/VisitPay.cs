namespace Vorax.Multiplayer;

/// <summary>
/// What a player's own progress takes from the server that he visits. Anybody may run one, and what it gives stays with him for good: so
/// it is never more than a good evening brings on an honest one.
/// </summary>
public sealed class VisitPay
{
    /// <summary>
    /// Between what the best of 16 scripted players earns in the hub within the same time and one and a half times that much: he has good
    /// minutes, but not for a whole evening. `run events` tells.
    /// </summary>
    private static readonly (double AtOnce, double PerSecond)[] Limits = [(1200, 18), (5000, 5)];

    private double begunAt;
    private ulong taken;

    /// <param name="now">The client's own time: no server tells how long somebody has been there.</param>
    public void Begin(double now) => (begunAt, taken) = (now, 0);

    /// <param name="dearest">The most that anything pays.</param>
    /// <returns>So much of an award as counts.</returns>
    public ulong Take(ulong award, ulong dearest, double now)
    {
        double seconds = Math.Max(0, now - begunAt);
        ulong most = ulong.MaxValue;
        foreach (var (atOnce, perSecond) in Limits)
            most = Math.Min(most, (ulong)(atOnce + perSecond * seconds));
        ulong counts = Math.Min(Math.Min(award, dearest), most - Math.Min(most, taken));
        taken += counts;
        return counts;
    }
}
