/*
 * Takes a question for a board through the network check and the platform's answer to the filled
 * rows. DoUpdateScores shows its progress in the error text, RequestPage asks, Take turns the
 * entries into scores and SetScores hands them to the rows. The shared page number decides which
 * answer still counts.
 */
namespace Vorax.Campaign;

// From the question to the rows.
public sealed partial class ScoreboardController
{
    private IEnumerator<Wait> DoUpdateScores(LevelData? level, LevelSettings.Difficulty difficulty)
    {
        // Makes answers still under way stale at once, not only when the next request goes out. If
        // request 4 is pending, page becomes 5 here, so answer 4 is dropped, and the new request
        // goes out as 6.
        page++;
        UpdateLevelAndDifficulty(level, difficulty);
        ShowErrorMessage("leaderboard_error_checking_network");
        bool isReachable = false;
        // GetNetworkAvailability calls back on each path before it ends, so isReachable is settled
        // when the wait is over.
        yield return Wait.Run(NetworkAvailability.GetNetworkAvailability(answer => isReachable = answer));
        ShowErrorMessage("leaderboard_error_getting_scores");
        if (isReachable && level is not null)
            RequestPage(level, difficulty);
        else
            ShowNetworkError();
    }

    private void RequestPage(LevelData level, LevelSettings.Difficulty difficulty)
    {
        int asked = ++page;
        ScoreManager.GetLeaderboardScores(
            level.levelName, difficulty, ScoreManager.HasDifficulties(level), currentFilter, TakeIfStillWanted, this);

        // An answer that was long under way must not replace that to a later question.
        void TakeIfStillWanted(PlatformAnswer<LeaderboardPage> answer)
        {
            if (asked == page)
                Take(answer, level, difficulty);
        }
    }

    private void Take(PlatformAnswer<LeaderboardPage> answer, LevelData level, LevelSettings.Difficulty difficulty)
    {
        if (answer.Data is not { } found)
        {
            Log.Warning($"Leaderboard GetEntries error: {answer.Error ?? "null"}");
            ShowErrorMessage("leaderboard_error_platform");
            return;
        }
        // A hidden board still takes the scores but shows nothing. For an empty page SetScores
        // hides the rows again and puts its message there.
        if (isActive)
        {
            ShowErrorPanel(false);
            ShowRows(true);
        }
        // Names are not unique.
        ulong? player = PlatformManager.Instance?.loggedInUserID;
        // Without a logged-in user player is null, the comparison is false, and no row is marked
        // as the player's.
        SetScores([.. found.Entries.Select(entry => new Score(
            entry.Rank, entry.UserName, entry.UserID, entry.ImageAddress, entry.Score, entry.UserID == player,
            LeaderboardExtraData.Deserialize(entry.ExtraData)))], level, difficulty);
    }

    /// <summary>Rows without a score stay empty. Where nobody has flown yet a word says so.</summary>
    public void SetScores(List<Score?>? scores, LevelData? level, LevelSettings.Difficulty difficulty)
    {
        UpdateLevelAndDifficulty(level, difficulty);
        if (level is null || scores is not { Count: > 0 })
        {
            currentScores = [];
            ShowErrorMessage("leaderboard_error_scores_unavailable");
            return;
        }
        // Walks the rows, not the scores: with 10 rows and 7 scores the last three get null and
        // are emptied, while scores beyond the last row are not shown.
        for (int i = 0; i < scoreEntries.Count; i++)
            scoreEntries[i].SetScore(scores.ElementAtOrDefault(i));
        currentScores = scores;
    }

    /// <param name="textId">Shown in place of the rows.</param>
    public void ShowErrorMessage(string textId)
    {
        // The text is set even while the board is hidden; only the panel and the rows wait for
        // isActive.
        errorText?.SetStringId(textId);
        if (!isActive)
            return;
        ShowErrorPanel(true);
        ShowRows(false);
    }

    public void ShowNetworkError()
    {
        Log.Warning("Network was not reachable. Unable to display leaderboard scores.");
        ShowErrorMessage("leaderboard_error_network_unavailable");
    }

    private void ShowErrorPanel(bool shown) => onErrorPanel.Raise(shown);

    private void ShowRows(bool shown)
    {
        foreach (var entry in scoreEntries)
            entry.SetVisible(shown);
    }
}
