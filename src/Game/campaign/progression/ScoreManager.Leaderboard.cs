namespace Vorax.Campaign;

// The result beyond this match.
public sealed partial class ScoreManager
{
    public const int leaderboardEntryCount = 10;

    /// <summary>Seconds for which the start of a match waits to hear of the player's best.</summary>
    private const float LongestWaitForBest = 1;

    /// <summary>Whom a page of a board shows.</summary>
    public enum LeaderboardFilter
    {
        /// <summary>Everybody, with the player in the middle.</summary>
        AroundMe = 0,

        /// <summary>The best of all.</summary>
        Global = 1,
        Friends = 2,
    }

    /// <summary>The result of this match stands on the board, or the board had a better one.</summary>
    public event Action<LevelData, LevelSettings.Difficulty>? OnLeaderboardScoreCaptured;

    /// <summary>The player's best before this match.</summary>
    public long priorHighscore { get; set; }

    /// <summary>Whether a level has a board for each difficulty.</summary>
    public static bool HasDifficulties(LevelData level) => level.gameMode != GameManager.GameMode.Endless;

    /// <summary>Asks for one page. Without a platform nothing happens.</summary>
    public static void GetLeaderboardScores(
        string leaderboardName, LevelSettings.Difficulty difficulty, bool appendDifficultyToName, LeaderboardFilter filter,
        Action<PlatformAnswer<LeaderboardPage>> callback, Component? asker = null)
    {
        if (PlatformManager.Instance is not { } platform)
            return;
        var page = platform.services.GetEntries(
            NameOfBoard(leaderboardName, difficulty, appendDifficultyToName), leaderboardEntryCount,
            friendsOnly: filter == LeaderboardFilter.Friends, centred: filter != LeaderboardFilter.Global);
        platform.Ask(page, callback, asker);
    }

    /// <summary>Finds out what the player has reached in that level before, by the platform or by his progress, whichever knows of more.</summary>
    public IEnumerator<Wait> UpdatePriorHighscore(LevelData levelData, LevelSettings.Difficulty difficulty)
    {
        priorHighscore = StoredBest(levelData, difficulty);
        var question = StartRoutine(AskForPriorHighscore(levelData, difficulty));
        double latest = Clock.UnscaledTime + LongestWaitForBest;
        while (question.IsRunning && Clock.UnscaledTime < latest)
            yield return Wait.Frame;
    }

    private IEnumerator<Wait> AskForPriorHighscore(LevelData levelData, LevelSettings.Difficulty difficulty)
    {
        bool isReachable = false;
        yield return Wait.Run(NetworkAvailability.GetNetworkAvailability(answer => isReachable = answer));
        if (!isReachable)
            yield break;
        bool isAnswered = false;
        GetLeaderboardScores(levelData.levelName, difficulty, HasDifficulties(levelData), LeaderboardFilter.Friends, answer =>
        {
            isAnswered = true;
            // No board takes what was flown by rules of one's own, but the menu shows it.
            if (answer.Data is { } page && EntryOfPlayer(page) is { } own)
                priorHighscore = Math.Max(priorHighscore, own.Score);
        }, this);
        while (!isAnswered)
            yield return Wait.Frame;
    }

    /// <summary>The entry of whoever plays here, if the page holds it.</summary>
    public static LeaderboardPage.Entry? EntryOfPlayer(LeaderboardPage page) =>
        page.Entries.FirstOrDefault(static entry => entry.UserID == PlatformManager.Instance?.loggedInUserID);

    private static long StoredBest(LevelData levelData, LevelSettings.Difficulty difficulty)
    {
        var best = ProgressManager.GetLevelProgress(levelData.levelName);
        return difficulty switch
        {
            _ when !HasDifficulties(levelData) => best.scoreNoDifficulty,
            LevelSettings.Difficulty.Easy => best.scoreEasy,
            LevelSettings.Difficulty.Normal => best.scoreNormal,
            _ => best.scoreHard,
        };
    }

    /// <summary>Puts the result of this match on the board of its level.</summary>
    public void CaptureLeaderboardScore(
        LevelData level, LevelSettings.Difficulty difficulty, bool appendDifficultyToName, LeaderboardExtraData leaderboardExtraData)
    {
        if (PlatformManager.Instance is not { } platform)
            return;
        byte[] extraData = LeaderboardExtraData.Serialize(leaderboardExtraData);
        Log.Info($"Serialized extra data to size: {extraData.Length}");
        string board = NameOfBoard(level.levelName, difficulty, appendDifficultyToName);
        platform.Ask(platform.services.WriteEntry(board, points, extraData), answer =>
        {
            if (answer.isError)
            {
                Log.Warning($"The leaderboard {board} was not updated: {answer.Error}");
                return;
            }
            Log.Info($"Leaderboard updated: {answer.Data}");
            OnLeaderboardScoreCaptured?.Invoke(level, difficulty);
        }, this);
    }

    /// <summary>Puts what the player's progress knows of his best runs on boards that were lost.</summary>
    public static void GiveBackEntries()
    {
        byte[] unknown = LeaderboardExtraData.Serialize(new LeaderboardExtraData());
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
        {
            foreach (var difficulty in HasDifficulties(level) ? Enum.GetValues<LevelSettings.Difficulty>() : [default])
            {
                if (StoredBest(level, difficulty) is > 0 and var best && PlatformManager.Instance is { } platform)
                    platform.Ask(platform.services.WriteEntry(NameOfBoard(level.levelName, difficulty, HasDifficulties(level)), best, unknown), static _ => { });
            }
        }
    }

    private static string NameOfBoard(string levelName, LevelSettings.Difficulty difficulty, bool appendDifficultyToName) =>
        appendDifficultyToName ? $"{levelName}_{difficulty}" : levelName;
}
