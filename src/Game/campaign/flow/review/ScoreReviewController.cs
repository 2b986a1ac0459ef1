namespace Vorax.Campaign;

/// <summary>The result of a match on one of its panels, and the buttons that lead on.</summary>
public sealed partial class ScoreReviewController : Component
{
    private const float ScoreTime = 2;
    private const float PauseAfterScore = 2;
    private const float BlipInterval = 0.05f;

    // Each sits on the root of its panel.
    public Animator levelReviewSuccessAnimator = null!;
    public Animator levelReviewGameOverAnimator = null!;

    public ITextElement? playerScoreText;
    public ITextElement? gameDurationText;
    public TextLocalizationController? gameOverSubtitleText;
    public ITextElement? gameOverPlayerScoreText;
    public ITextElement? gameOverDurationText;
    public GameStatsController? gameStatsController;
    public TipsController? tipsController;
    public LevelObjectivesMenuController? levelObjectivesMenuController;

    public UIButton nextButton = null!;
    public UIButton menuButton = null!;
    public UIButton retryButton = null!;

    /// <summary>For whatever else tells of a match: objectives, scoreboards. None means that the panel is hidden.</summary>
    public readonly AuthoredEvent<GameSessionInfo?> onShow = new();

    protected override void OnCreate()
    {
        nextButton.onPressed.Add(LoadNextLevel);
        menuButton.onPressed.Add(LoadMainMenu);
        retryButton.onPressed.Add(RestartLevel);
        SetActive(null, false);
    }

    /// <summary>Without a record it counts as a success.</summary>
    public Animator GetLevelReviewAnimator(GameSessionInfo? gameSessionInfo) =>
        IsOnline(gameSessionInfo) && OnlinePanelOf(gameSessionInfo!) is { } online ? online
        : gameSessionInfo is { succeeded: false } ? levelReviewGameOverAnimator : levelReviewSuccessAnimator;

    public void SetActive(GameSessionInfo? gameSessionInfo, bool active)
    {
        var chosen = GetLevelReviewAnimator(gameSessionInfo);
        ShowPanel(levelReviewSuccessAnimator, active && chosen == levelReviewSuccessAnimator);
        ShowPanel(levelReviewGameOverAnimator, active && chosen == levelReviewGameOverAnimator);
        HideOnlinePanels(active ? chosen : null);
        if (active && IsOnline(gameSessionInfo))
            ShowPanel(chosen, shown: true);
        gameStatsController?.SetActive(active);
        tipsController?.Object.SetActive(active);
        levelObjectivesMenuController?.SetObjectiveInfo(gameSessionInfo);
        levelObjectivesMenuController?.SetVisible(active && !IsOnline(gameSessionInfo) && gameSessionInfo?.levelData is { objectives.Count: > 0 }, reloadObjectives: false);
        SetButtonsActive(active);
        onShow.Raise(active ? gameSessionInfo : null);
    }

    private static void ShowPanel(Animator panel, bool shown)
    {
        panel.Object.SetActive(shown);
        if (!shown)
            return;
        panel.SetBool(AnimatorHashes.IsActive, true);
        panel.Advance(0);
    }

    public void SetButtonsActive(bool active)
    {
        menuButton.SetVisible(active);
        retryButton.SetVisible(active);
        nextButton.SetVisible(active);
    }

    /// <summary>The way on is open once the level was passed; the nearest choice is in focus.</summary>
    public void SetButtonStates(GameSessionInfo gameSessionInfo)
    {
        if (gameSessionInfo.levelData is not { } level)
            return;
        if (IsOnline(gameSessionInfo))
        {
            nextButton.SetEnabled(false);
            retryButton.SetEnabled(false);
            return;
        }
        var levels = LevelManager.Instance;
        bool isOpen = ProgressManager.HasPassedLevel(level) && (levels.GetNextLevel(level) is not null || level == levels.finalLevel);
        nextButton.SetEnabled(isOpen);
        nextButton.SetFocused(isOpen && gameSessionInfo.succeeded);
        retryButton.SetFocused(!gameSessionInfo.succeeded);
    }

    /// <summary>Fills the panel and counts the score up.</summary>
    public IEnumerator<Wait> DoScoreAnimation(GameSessionInfo gameSessionInfo)
    {
        if (IsOnline(gameSessionInfo))
        {
            yield return Wait.Run(DoOnlineScore(gameSessionInfo));
            yield break;
        }
        bool hasWon = gameSessionInfo.succeeded;
        if (!hasWon)
            UpdateCampaignSubtitle(gameSessionInfo);
        var duration = TimeSpan.FromSeconds(gameSessionInfo.gameDuration);
        SetText(hasWon ? gameDurationText : gameOverDurationText, $"{duration.Minutes:00}:{duration.Seconds:00}");
        gameStatsController?.SetStats(gameSessionInfo.GetLeaderboardExtraData());
        tipsController?.ShowNewTip();
        ShowMatch(gameSessionInfo);
        AnnounceObjectives(gameSessionInfo);
        SetButtonStates(gameSessionInfo);
        if ((hasWon ? playerScoreText : gameOverPlayerScoreText) is { } scoreText)
            yield return Wait.Run(AnimateScore(scoreText, gameSessionInfo.score, hasWon ? ScoreTime : 0, playSound: true));
        if (!hasWon)
            yield break;
        CompareScore(gameSessionInfo);
        yield return Wait.RealSeconds(PauseAfterScore);
    }

    private void UpdateCampaignSubtitle(GameSessionInfo gameSessionInfo)
    {
        if (gameSessionInfo is { levelData.gameMode: GameManager.GameMode.Boss, brokenParts: > 0 and int parts })
            gameOverSubtitleText?.SetString(new LocalizableString("level_review_failed_subtitle_boss_parts")
            {
                variables = [new LocalizableString.Variable("PARTS", NumberFormatUtility.Score(parts))],
            });
        else if (gameSessionInfo.levelData?.gameMode is GameManager.GameMode.Annihilation or GameManager.GameMode.Timed
            or GameManager.GameMode.Survival or GameManager.GameMode.Boss or GameManager.GameMode.Collection)
            gameOverSubtitleText?.SetStringId(
                "level_review_failed_subtitle_" + gameSessionInfo.levelData.gameMode.ToString().ToLowerInvariant());
        else
            gameOverSubtitleText?.ClearValue();
    }

    private static void AnnounceObjectives(GameSessionInfo gameSessionInfo)
    {
        if (gameSessionInfo.objectives.Contains(true))
            AudioManager.Instance?.Play(
                AudioManager.Announcement.ObjectiveComplete, AudioManager.Priority.Immediate, AudioManager.Condition.None);
    }

    public IEnumerator<Wait> AnimateScore(ITextElement scoreText, long score, float duration, bool playSound)
    {
        double start = Clock.Time;
        for (double elapsed = 0; elapsed < duration; elapsed = Clock.Time - start)
        {
            ShowScore((long)Math.Round(score * (elapsed / duration)));
            yield return Wait.RealSeconds(BlipInterval);
        }
        ShowScore(score);

        void ShowScore(long shown)
        {
            scoreText.Text = NumberFormatUtility.Score(shown);
            if (playSound)
                World.Sound.Post("UI_Score_Increase_Blip", Object);
        }
    }

    public void LoadMainMenu() => LevelManager.Instance.LoadMainMenu();

    public void RestartLevel() => LevelManager.Instance.ReloadLevel();

    public void LoadNextLevel()
    {
        if (PlayerInfo.lastGameSessionInfo?.levelData is { } level)
            LevelManager.Instance.LoadNextLevel(level);
    }

    /// <summary>Called by the panels' animations.</summary>
    public void PlayStarImpact() => World.Sound.Post("UI_Score_Star_Impact", Object);

    private static void SetText(ITextElement? element, string text)
    {
        if (element is not null)
            element.Text = text;
    }
}
