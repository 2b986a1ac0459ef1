namespace Vorax.Campaign;

/// <summary>After a run in the weekly challenge: whether it was the best so far, and where it stands now.</summary>
public sealed class EndlessWeeklyLevelReviewController : Component
{
    public TextLocalizationController? newHighScoreText;
    public TextLocalizationController? bestScoreLabelText;
    public ITextElement? bestScoreText;
    public TextLocalizationController? rankText;
    public TextLocalizationController? furthestWaveText;

    private Animator? animator;
    private Routine? updateViewCoroutine;

    protected override void OnCreate() => animator = Get<Animator>();

    public void SetVisible(bool visible) => animator?.SetBool(AnimatorHashes.Visible, visible);

    public void UpdateView(GameSessionInfo gameSessionInfo)
    {
        StopRoutine(updateViewCoroutine);
        updateViewCoroutine = StartRoutine(DoUpdateView(gameSessionInfo));
    }

    private IEnumerator<Wait> DoUpdateView(GameSessionInfo record)
    {
        ShowBest(record);
        rankText?.ClearValue();
        furthestWaveText?.ClearValue();
        bool isReachable = false;
        yield return Wait.Run(NetworkAvailability.GetNetworkAvailability(answer => isReachable = answer));
        if (isReachable && record.levelData is { } level)
            ScoreManager.GetLeaderboardScores(
                level.levelName, record.difficulty, appendDifficultyToName: false, ScoreManager.LeaderboardFilter.AroundMe, ShowRank, this);
    }

    private void ShowBest(GameSessionInfo record)
    {
        bool isBest = record.priorHighscore < record.score;
        Show(newHighScoreText, isBest ? "endless_new_high_score" : null);
        Show(bestScoreLabelText, isBest ? null : "menu_best_score");
        if (bestScoreText is not null)
            bestScoreText.Text = isBest ? "" : NumberFormatUtility.Score(record.priorHighscore);
    }

    private static void Show(TextLocalizationController? text, string? id)
    {
        if (id is null)
            text?.ClearValue();
        else
            text?.SetStringId(id);
    }

    private void ShowRank(PlatformAnswer<LeaderboardPage> answer)
    {
        if (answer.Data is not { } page || ScoreManager.EntryOfPlayer(page) is not { } own)
            return;
        rankText?.SetString(WeeklyTexts.Rank("endless_rank", own, page));
        furthestWaveText?.SetString(WeeklyTexts.Waves(own));
    }
}
