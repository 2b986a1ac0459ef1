namespace Vorax.Campaign;

// Results of matches against other players: one for those who fight for themselves, one for teams. A panel may be missing.
public sealed partial class ScoreReviewController
{
    private const string OnlineTexts = "level_review_multiplayer_";

    public Animator? levelReviewMultiplayerAnimator;
    public TextLocalizationController? multiplayerTitleText;
    public TextLocalizationController? multiplayerSubtitleText;
    public ITextElement? multiplayerScoreText;
    public PlayerLevelUI? multiplayerLevelUI;

    /// <summary>What was earned is the first variable of these.</summary>
    public TextLocalizationController? multiplayerXPEarnedText;
    public TextLocalizationController? multiplayerCreditsEarnedText;

    public Animator? levelReviewMultiplayerTeamAnimator;
    public TextLocalizationController? multiplayerTeamTitleText;
    public TextLocalizationController? multiplayerTeamSubtitleText;
    public ITextElement? multiplayerTeamRedScoreText;
    public ITextElement? multiplayerTeamBlueScoreText;
    public PlayerLevelUI? multiplayerTeamLevelUI;
    public TextLocalizationController? multiplayerTeamXPEarnedText;
    public TextLocalizationController? multiplayerTeamCreditsEarnedText;

    private static bool IsOnline(GameSessionInfo? record) => record?.levelData is { } level && GameManagerUtility.IsMultiplayer(level.gameMode);

    private Animator? OnlinePanelOf(GameSessionInfo record) =>
        GameManagerUtility.IsTeamMultiplayer(record.levelData!.gameMode) ? levelReviewMultiplayerTeamAnimator : levelReviewMultiplayerAnimator;

    private void HideOnlinePanels(Animator? chosen)
    {
        foreach (var panel in (ReadOnlySpan<Animator?>)[levelReviewMultiplayerAnimator, levelReviewMultiplayerTeamAnimator])
        {
            if (panel is not null && panel != chosen)
                ShowPanel(panel, shown: false);
        }
    }

    private IEnumerator<Wait> DoOnlineScore(GameSessionInfo record)
    {
        gameStatsController?.SetStats(record.GetLeaderboardExtraData());
        tipsController?.ShowNewTip();
        SetButtonStates(record);
        if (GameManagerUtility.IsTeamMultiplayer(record.levelData!.gameMode))
            return DoTeamScore(record);
        // Only the winner reads it.
        multiplayerTitleText?.SetStringId(OnlineTexts + "title_1");
        multiplayerSubtitleText?.SetStringId(OnlineTexts + "subtitle_deathmatch");
        ShowRewards(record, multiplayerXPEarnedText, multiplayerCreditsEarnedText, multiplayerLevelUI);
        return DoSingleScore(record);
    }

    private IEnumerator<Wait> DoSingleScore(GameSessionInfo record)
    {
        if (multiplayerScoreText is { } text)
            yield return Wait.Run(AnimateScore(text, record.score, ScoreTime, playSound: true));
    }

    private IEnumerator<Wait> DoTeamScore(GameSessionInfo record)
    {
        string result = record.redTeamWon ? "red_wins" : record.blueTeamWon ? "blue_wins" : "draw";
        string? mode = record.levelData!.gameMode switch
        {
            GameManager.GameMode.ShardCapture => "shard_capture",
            GameManager.GameMode.CaptureTheFlag => "capture_the_flag",
            GameManager.GameMode.TeamDeathmatch => "deathmatch",
            _ => null,
        };
        multiplayerTeamTitleText?.SetStringId($"{OnlineTexts}team_title_{result}");
        if (mode is null)
            multiplayerTeamSubtitleText?.ClearValue();
        else
            multiplayerTeamSubtitleText?.SetStringId($"{OnlineTexts}team_subtitle_{mode}_{result}");
        ShowRewards(record, multiplayerTeamXPEarnedText, multiplayerTeamCreditsEarnedText, multiplayerTeamLevelUI);
        if (multiplayerTeamRedScoreText is not { } red || multiplayerTeamBlueScoreText is not { } blue)
            yield break;
        StartRoutine(AnimateScore(red, record.redTeamScore, ScoreTime, playSound: false));
        yield return Wait.Run(AnimateScore(blue, record.blueTeamScore, ScoreTime, playSound: true));
    }

    private static void ShowRewards(GameSessionInfo record, TextLocalizationController? xp, TextLocalizationController? credits, PlayerLevelUI? level)
    {
        xp?.UpdateVariable(0, NumberFormatUtility.Level(record.xpReward));
        credits?.UpdateVariable(0, NumberFormatUtility.Level(record.creditsReward));
        if (record is { playerLevelPrevious: { } before, playerLevel: { } now })
            level?.AnimateToLevel(before, now);
    }
}
