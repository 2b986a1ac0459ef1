namespace Vorax.Player;

/// <summary>
/// Kills that follow each other quickly form a chain, and a chain that is long enough begins a streak. It lasts as long as
/// kills follow, and always for a moment. All times are game time.
/// </summary>
public sealed class KillStreak
{
    /// <summary>Seconds from one kill to the next within a chain, and from the last kill to the end of the streak.</summary>
    private const float LongestGap = 2;
    private const float ShortestStreak = 4;
    private const int KillsToStart = 15;
    private const int KillsToStartOnEasy = 7;

    private int threshold = KillsToStart;
    private double lastKill = double.NegativeInfinity;
    private double start = double.NegativeInfinity;

    /// <summary>Kills of the present chain.</summary>
    public int count { get; private set; }

    public void SetDifficulty(LevelSettings.Difficulty difficulty) =>
        threshold = difficulty == LevelSettings.Difficulty.Easy ? KillsToStartOnEasy : KillsToStart;

    /// <summary>Adds a kill. True when the chain is long enough for a streak.</summary>
    /// <param name="counts">False for a kill that keeps a streak alive but brings none nearer.</param>
    public bool Add(double now, bool counts = true)
    {
        if (now - lastKill >= LongestGap)
            count = 0;
        lastKill = now;
        if (counts)
            count++;
        return count >= threshold;
    }

    public void Begin(double now) => start = now;

    /// <summary>Seconds until the streak ends, unless another kill prolongs it.</summary>
    public float RemainingTime(double now) => (float)(Math.Max(start + ShortestStreak, lastKill + LongestGap) - now);

    public void Reset()
    {
        count = 0;
        lastKill = double.NegativeInfinity;
        start = double.NegativeInfinity;
    }
}
