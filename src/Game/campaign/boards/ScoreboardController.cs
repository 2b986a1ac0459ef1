/*
 * Holds which level, difficulty and filter a board shows, and starts a new reading when one of
 * them changes or the board is switched on. UpdateScores stops the running routine and starts
 * DoUpdateScores, whose answer ends in SetScores. While isActive is false, data may still arrive,
 * but panel and rows stay hidden.
 */
using static Vorax.Campaign.ScoreManager;

namespace Vorax.Campaign;

/// <summary>The board of a level: one page of it, and whom that page shows.</summary>
public sealed partial class ScoreboardController : Component
{
    /// <summary>Reads the board again when the result of this match stands on it.</summary>
    public bool updateOnLeaderboardCapture;
    public bool displayLevelNameText = true;
    public bool displayDifficultyText = true;

    /// <summary>From top to bottom.</summary>
    public List<ScoreboardEntry> scoreEntries = [];
    public TextLocalizationController? levelNameText;
    public TextLocalizationController? difficultyText;

    /// <summary>Says why there are no rows.</summary>
    public TextLocalizationController? errorText;
    public UIButtonGroup? filterButtonGroup;
    public readonly AuthoredEvent<bool> onActive = new();
    public readonly AuthoredEvent<bool> onErrorPanel = new();

    private Animator? animator;
    private Routine? updateScoresCoroutine;
    private LevelData? currentLevel;
    private LevelSettings.Difficulty currentDifficulty;
    /// <summary>
    /// Number of the latest question, not a position in the leaderboard; an answer that carries an
    /// older number is dropped.
    /// </summary>
    private int page;

    public LeaderboardFilter currentFilter { get; private set; } = LeaderboardFilter.AroundMe;

    /// <summary>The page that is shown.</summary>
    public List<Score?> currentScores { get; private set; } = [];

    public bool isActive { get; private set; } = true;

    protected override void OnCreate() => animator = Get<Animator>();

    protected override void OnStart()
    {
        if (ScoreManager.Instance is { } score)
            score.OnLeaderboardScoreCaptured += ScoreManager_OnLeaderboardScoreCaptured;
    }

    protected override void OnDestroy()
    {
        if (ScoreManager.Instance is { } score)
            score.OnLeaderboardScoreCaptured -= ScoreManager_OnLeaderboardScoreCaptured;
    }

    public void SetScoreboardActive(bool active)
    {
        // Must be set before ShowLeaderboard is called, which returns at once while it is false.
        isActive = active;
        animator?.SetBool(AnimatorHashes.IsActive, active);
        filterButtonGroup?.SetVisible(active);
        onActive.Raise(active);
        if (active)
        {
            ShowLeaderboard();
            return;
        }
        ShowErrorPanel(false);
        ShowRows(false);
    }

    public void ShowLeaderboard()
    {
        if (!isActive)
            return;
        ShowErrorPanel(false);
        // The field is not cleared when a routine ends, so this shows the rows only before the
        // first update; after that the update decides whether rows or a message appear.
        if (updateScoresCoroutine is null)
            ShowRows(true);
        // Before it is known whose board it is there is nothing to ask for.
        if (currentLevel is not null)
            UpdateScores(currentLevel, currentDifficulty);
    }

    public void SetGlobalFilter(bool on) => SetFilter(LeaderboardFilter.Global, on);

    public void SetFriendsFilter(bool on) => SetFilter(LeaderboardFilter.Friends, on);

    public void SetAroundMeFilter(bool on) => SetFilter(LeaderboardFilter.AroundMe, on);

    private void SetFilter(LeaderboardFilter filter, bool on)
    {
        // A button that goes off changes nothing, so moving from one filter to another reads the
        // board once.
        if (!on)
            return;
        // Kept even when no level is known yet; the first request then uses it.
        currentFilter = filter;
        if (currentLevel is not null)
            UpdateScores(currentLevel, currentDifficulty);
    }

    /// <summary>Reads the board of that level; whatever was under way is forgotten.</summary>
    public void UpdateScores(LevelData? level, LevelSettings.Difficulty difficulty)
    {
        // This ends only the waiting routine. A request already sent goes on, and its answer is
        // turned away by the page number.
        StopRoutine(updateScoresCoroutine);
        updateScoresCoroutine = StartRoutine(DoUpdateScores(level, difficulty));
    }

    public void UpdateLevelAndDifficulty(LevelData? level, LevelSettings.Difficulty difficulty)
    {
        (currentLevel, currentDifficulty) = (level, difficulty);
        // Without a level, or with the text switched off, the label is cleared, so no earlier name
        // stays behind.
        if (level is not null && displayLevelNameText)
            levelNameText?.SetIdOrName(level.levelDisplayName);
        else
            levelNameText?.ClearValue();
        if (level is not null && displayDifficultyText && HasDifficulties(level))
            difficultyText?.SetStringId(LocalizationManager.GetDifficultySettingsId(difficulty));
        else
            difficultyText?.ClearValue();
    }

    private void ScoreManager_OnLeaderboardScoreCaptured(LevelData level, LevelSettings.Difficulty difficulty)
    {
        // Skips the network check and its messages, so the present rows stay until the answer is
        // taken. The board then moves to the level and difficulty of this event, whatever it
        // showed before.
        if (updateOnLeaderboardCapture)
            RequestPage(level, difficulty);
    }
}
