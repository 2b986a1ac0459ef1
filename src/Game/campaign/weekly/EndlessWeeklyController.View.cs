namespace Vorax.Campaign;

// What the screen tells, once it is known.
public sealed partial class EndlessWeeklyController
{
    /// <summary>Seconds after which one can play without knowing where one stands.</summary>
    private const float LongestWait = 1;

    private bool isStandingKnown;

    private IEnumerator<Wait> UpdateView()
    {
        isStandingKnown = false;
        var config = RemoteConfigData.Instance;
        while (!config.isDataFetched)
            yield return Wait.Frame;
        generatedLevelData = Show(config.weeklyLevelData, leaderboardController);
        var priorLevel = Show(config.lastWeeklyLevelData, priorLeaderboardController);
        platformChallengeId = config.weeklyLevelChallengeId;
        CallLater(OfferToPlay, LongestWait);

        bool isReachable = false;
        yield return Wait.Run(NetworkAvailability.GetNetworkAvailability(answer => isReachable = answer));
        if (!isReachable)
        {
            ShowStanding(default);
            yield break;
        }
        Ask(generatedLevelData, ShowStanding);
        Ask(priorLevel, ShowPriorRank);
    }

    private LevelData Show(SerializableEndlessLevelData record, ScoreboardController board)
    {
        var level = endlessLevelData.GenerateLevelData(record);
        level.levelDisplayName = "game_mode_endless";
        board.UpdateScores(level, LevelSettings.difficulty);
        return level;
    }

    private void Ask(LevelData level, Action<PlatformAnswer<LeaderboardPage>> show) => ScoreManager.GetLeaderboardScores(
        level.levelName, LevelSettings.difficulty, appendDifficultyToName: false, ScoreManager.LeaderboardFilter.AroundMe, answer =>
        {
            if (isShown)
                show(answer);
        }, this);

    // The services may be slow, or silent.
    private void OfferToPlay()
    {
        if (isShown && !isStandingKnown)
            largePlayButton.SetVisible(true);
    }

    private void ShowStanding(PlatformAnswer<LeaderboardPage> answer)
    {
        isStandingKnown = true;
        loadingScoresText.Raise(false);
        if (answer.Data is not { } page || ScoreManager.EntryOfPlayer(page) is not { } own)
        {
            largePlayButton.SetVisible(true);
            return;
        }
        largePlayButton.SetVisible(false);
        levelReviewView.Raise(true);
        if (highScoreText is not null)
            highScoreText.Text = NumberFormatUtility.Score(own.Score);
        rankText?.SetString(WeeklyTexts.Rank("endless_rank", own, page));
        furthestWaveText?.SetString(WeeklyTexts.Waves(own));
        playButton.SetVisible(true);
    }

    private void ShowPriorRank(PlatformAnswer<LeaderboardPage> answer)
    {
        if (answer.Data is { } page && ScoreManager.EntryOfPlayer(page) is { } own)
            priorRankText?.SetString(WeeklyTexts.Rank("endless_rank_prior", own, page));
        else
            priorRankText?.ClearValue();
    }
}
