namespace Vorax.UI;

/// <summary>One row of a leaderboard.</summary>
/// <param name="place">Its rank, from 1.</param>
/// <param name="userID">Names the player on the platform.</param>
/// <param name="imageURL">Where his picture is.</param>
/// <param name="isPlayerScore">The row is that of the player at this desk.</param>
public sealed record Score(
    int place, string name, ulong userID, string imageURL, long score, bool isPlayerScore, LeaderboardExtraData extraData);
