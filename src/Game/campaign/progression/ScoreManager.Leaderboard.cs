using Vorax.Engine;

namespace Vorax.Campaign;

// The result beyond this match.
public sealed partial class ScoreManager
{
    /// <summary>A result that counts for the leaderboard of its level.</summary>
    public event Action<GameSessionInfo>? OnLeaderboardScoreCaptured;

    /// <summary>The player's best before this match.</summary>
    public long priorHighscore { get; set; }

    /// <summary>Finds out what the player has reached in that level before.</summary>
    public IEnumerator<Wait> UpdatePriorHighscore(LevelData levelData, LevelSettings.Difficulty difficulty)
    {
        var best = ProgressManager.GetLevelProgress(levelData.levelName);
        priorHighscore = difficulty switch
        {
            _ when levelData.gameMode == GameManager.GameMode.Endless => best.scoreNoDifficulty,
            LevelSettings.Difficulty.Easy => best.scoreEasy,
            LevelSettings.Difficulty.Normal => best.scoreNormal,
            _ => best.scoreHard,
        };
        yield break;
    }

    public void CaptureLeaderboardScore(GameSessionInfo record) => OnLeaderboardScoreCaptured?.Invoke(record);
}
