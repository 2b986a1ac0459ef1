namespace Vorax;

/// <summary>What a leaderboard shows of a run besides its score.</summary>
public sealed class LeaderboardExtraData
{
    public float gameDuration;
    public int waves;
    public int shards;
    public int pistolShotsLeft;
    public int pistolShotsRight;
    public int voraxKills;
    public int completeKills;
    public float averageSpeed;
}
