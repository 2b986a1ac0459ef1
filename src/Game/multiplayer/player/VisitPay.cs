namespace Vorax.Multiplayer;

/// <summary>
/// What a player's own progress takes from the servers that he visits. Anybody may run one, and what it gives stays with him for good: so
/// it is never more than the best fighters earn on an honest one. What he has got ahead of that goes with him from visit to visit.
/// </summary>
public sealed class VisitPay
{
    /// <summary>
    /// What the best of 16 scripted fighters earns within a quarter of an hour, and room for better ones. `run duel` tells it, and whether
    /// anybody loses what he has earned.
    /// </summary>
    private const double PerSecond = 80;

    /// <summary>Some minutes are better than others.</summary>
    private const double MostAhead = 5500;

    private double countedUntil;

    /// <param name="now">The client's own time: no server tells how long somebody has been there.</param>
    public void Begin(double now) => countedUntil = now;

    /// <param name="dearest">The most that anything pays.</param>
    /// <returns>So much of an award as counts.</returns>
    public ulong Take(ulong award, ulong dearest, double now)
    {
        var progress = PersistentData.data;
        double ahead = Math.Max(0, progress.experienceAhead - PerSecond * (now - countedUntil));
        ulong counts = Math.Min(Math.Min(award, dearest), (ulong)Math.Max(0, MostAhead - ahead));
        (progress.experienceAhead, countedUntil) = (ahead + counts, now);
        return counts;
    }
}
