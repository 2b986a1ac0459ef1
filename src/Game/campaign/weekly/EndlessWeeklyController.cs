namespace Vorax.Campaign;

/// <summary>The screen of the weekly challenge: the boards of this week and the last, where the player stands, and the way in.</summary>
public sealed partial class EndlessWeeklyController : MenuControllerBase
{
    public ScoreboardController leaderboardController = null!;
    public ScoreboardController priorLeaderboardController = null!;
    public MainMenuManager mainMenuManager = null!;
    public EndlessLevelData endlessLevelData = null!;

    /// <summary>For whatever tells of the challenge itself.</summary>
    public readonly AuthoredEvent<bool> levelInformationView = new();

    /// <summary>For whatever tells of the player's best run.</summary>
    public readonly AuthoredEvent<bool> levelReviewView = new();
    public readonly AuthoredEvent<bool> loadingScoresText = new();

    /// <summary>For the first run.</summary>
    public UIButton largePlayButton = null!;

    /// <summary>For another one.</summary>
    public UIButton playButton = null!;
    public UIButton backButton = null!;
    public ITextElement? highScoreText;
    public TextLocalizationController? rankText;
    public TextLocalizationController? furthestWaveText;
    public TextLocalizationController? priorRankText;

    private LevelData? generatedLevelData;
    private long platformChallengeId;
    private LevelSettings.Difficulty priorDifficultySetting;
    private Routine? updateViewCoroutine;
    private bool isShown;

    protected override void OnCreate()
    {
        base.OnCreate();
        largePlayButton.onPressed.Add(PlayLevel);
        playButton.onPressed.Add(PlayLevel);
        backButton.onPressed.Add(BackToMainMenu);
    }

    protected override void OnStart() => SetVisible(false);

    // The game may have been left open since last week.
    protected override void OnFrame()
    {
        if (isShown && RemoteConfigData.Instance.FetchNextWeek())
            SetVisible(true);
    }

    public void SetVisible(bool visible)
    {
        isShown = visible;
        loadingScoresText.Raise(visible);
        levelInformationView.Raise(visible);
        levelReviewView.Raise(false);
        largePlayButton.SetVisible(false);
        playButton.SetVisible(false);
        backButton.SetVisible(visible);
        leaderboardController.SetScoreboardActive(visible);
        priorLeaderboardController.SetScoreboardActive(visible);
        StopRoutine(updateViewCoroutine);
        if (visible)
            updateViewCoroutine = StartRoutine(UpdateView());
    }

    /// <summary>While the screen is there the difficulty is Easy: that is where every run begins.</summary>
    public override IEnumerator<Wait> DoShowAnimation()
    {
        priorDifficultySetting = LevelSettings.difficulty;
        LevelSettings.difficulty = LevelSettings.Difficulty.Easy;
        SetVisible(true);
        return base.DoShowAnimation();
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        SetVisible(false);
        LevelSettings.difficulty = priorDifficultySetting;
        return base.DoHideAnimation();
    }

    public void BackToMainMenu() => mainMenuManager.SetMainMenu();

    public void PlayLevel()
    {
        if (generatedLevelData is null)
            return;
        LevelSettings.mods.Reset();
        if (platformChallengeId == 0 || PlatformManager.Instance is not { } platform)
        {
            Load();
            return;
        }
        platform.Ask(platform.services.JoinChallenge(platformChallengeId), answer =>
        {
            Log.Info($"Join Challenge Status: {answer.Error ?? "Success"}");
            Load();
        }, this);
    }

    private void Load() => LevelManager.Instance.LoadLevel(generatedLevelData);
}
