namespace Vorax.Services.Boards;

/// <summary>
/// What a run can have earned at most. Every award counts as often as the player holds shards, and he never loses one: so no run
/// has more than its awards times the shards at its end. The bounds are far above the best runs: only what is made up is refused.
/// </summary>
internal static class PossibleScore
{
    private const float LongestRun = 24 * 3600;
    private const long ShardsAtOnce = 500;
    private const long ShardsPerSecond = 20;
    private const long AwardsAtOnce = 1_000_000;
    private const long AwardsPerSecond = 5000;

    /// <param name="extraData">What the game wrote about the run.</param>
    public static bool Allows(long score, byte[] extraData)
    {
        var run = LeaderboardExtraData.Deserialize(extraData);
        if (score < 0 || run.gameDuration is not (> 0 and < LongestRun) || run.shards < 0)
            return false;
        long seconds = (long)MathF.Ceiling(run.gameDuration);
        return run.shards <= ShardsAtOnce + seconds * ShardsPerSecond
            && score <= Math.Max(1, run.shards) * (AwardsAtOnce + seconds * AwardsPerSecond);
    }
}
