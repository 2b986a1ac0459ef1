using Vorax.Campaign;

namespace Vorax.Services.Boards;

/// <summary>
/// What a run can have earned at most. Every award counts as often as the player holds shards, and he never loses one: so no run
/// has more than its awards times the shards at its end. Both grow three times as fast here as for the best scripted players, and no longer
/// than a level gives anything. Nobody has both: no run has ten times what the best of those players earned in its length. Only what is
/// made up is refused.
/// </summary>
internal static class PossibleScore
{
    private const long ShardsAtOnce = 30;
    private const long ShardsPerSecond = 2;
    private const long AwardsAtOnce = 30_000;
    private const long AwardsPerSecond = 500;

    private const double TimesBest = 10;

    /// <summary>What scripted players have flown at best, in a level that comes to an end and in one that does not.</summary>
    private static readonly (double Seconds, double Score) BestFight = (133, 1_830_000);
    private static readonly (double Seconds, double Score) BestNight = (582, 21_314_732);

    /// <summary>Seconds in which everything is won or destroyed in a level that comes to an end.</summary>
    private const float LongestFight = 300;

    /// <summary>The same for one that goes on as long as its player lives.</summary>
    private const float LongestNight = 3600;

    /// <param name="level">None: this or last week's, which never ends.</param>
    /// <param name="extraData">What the game wrote about the run.</param>
    public static bool Allows(LevelData? level, long score, byte[] extraData)
    {
        var run = LeaderboardExtraData.Deserialize(extraData);
        if (score < 0 || run.gameDuration is not (> 0 and < float.PositiveInfinity) || run.shards < 0)
            return false;
        long seconds = (long)MathF.Ceiling(Math.Min(run.gameDuration, LongestRunOf(level)));
        long boss = level is { gameMode: GameManager.GameMode.Boss } ? 2L * level.GetBossPoints(0) : 0;
        return run.shards <= ShardsAtOnce + seconds * ShardsPerSecond
            && score <= Math.Max(1, run.shards) * (AwardsAtOnce + boss + seconds * AwardsPerSecond)
            && score <= Math.Max(AwardsAtOnce + boss, TimesBest * BestIn(run.gameDuration, level));
    }

    // Shards grow with the time as awards do, until death or the level's end is near.
    private static double BestIn(double seconds, LevelData? level)
    {
        double longest = LongestRunOf(level);
        var best = longest == LongestNight ? BestNight : BestFight;
        double share = Math.Min(seconds, longest) / best.Seconds;
        return best.Score * (share < 1 ? share * share : share);
    }

    private static float LongestRunOf(LevelData? level) => level?.gameMode switch
    {
        GameManager.GameMode.Timed => level.gameDuration,
        null or GameManager.GameMode.Survival or GameManager.GameMode.Endless => LongestNight,
        _ => LongestFight,
    };
}
