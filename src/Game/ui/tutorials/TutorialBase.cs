namespace Vorax.UI;

/// <summary>
/// A lesson: a start menu, then one step after the other. Each step says what to do, waits until it is done and brings the player
/// back for the next one; whoever dies has another try at the same step.
/// </summary>
public abstract partial class TutorialBase : Singleton<TutorialBase>
{
    // The looks; each may be missing.
    public Animator? tutorialTextAnimator;
    public TextLocalizationController? tutorialTitle;
    public KeyTextController? tutorialText;
    public Animator? startMenuAnimator;
    public List<UIButton> startMenuButtons = [];

    /// <summary>Raises the parts of the arena that the steps need.</summary>
    public Animator? arenaAnimator;

    /// <summary>Asks the player to hook on, where a step begins with that.</summary>
    public Animator? grappleToStartAnimator;
    public List<WallText> wallTexts = [];
    public SubtitlesTriggerSoundEvent? subtitlesTrigger;

    protected GrapplePlayer player { get; private set; } = null!;

    /// <summary>Stands behind every number on the counters.</summary>
    protected string wallTextSuffix { get; set; } = "";

    /// <summary>Done once, when the player hooks on.</summary>
    protected List<Action> playerStartActions { get; } = [];

    /// <summary>The present step. Kept when it has ended, until it was passed: so a death knows that there is something to repeat.</summary>
    protected Routine? tutorialRoutine { get; set; }

    /// <summary>Counted from 1, where the lesson reports its steps.</summary>
    public int currentStep { get; protected set; }

    public int currentStepAttempts { get; private set; }

    public bool tutorialStarted { get; private set; }

    public bool tutorialCompleted { get; private set; }

    public int numberOfPlayerDeaths { get; set; }

    /// <summary>The player has pressed a button of the start menu.</summary>
    public event Action? OnTutorialFirstInteraction;

    public event Action? OnTutorialStart;

    public event Action? OnTutorialSkip;

    /// <summary>A step was passed; at which attempt.</summary>
    public event Action<int, int>? OnTutorialStep;

    /// <summary>Left in the middle of a step; in which attempt.</summary>
    public event Action<int, int>? OnTutorialQuit;

    public event Action? OnTutorialComplete;

    protected override void Initialize() { }

    protected override void OnStart()
    {
        player = EntityManager.Instance!.player!;
        GameManager.Instance!.OnResetPlayerFadedOut += GameManager_OnResetPlayerFadedOut;
        if (ScoreManager.Instance is { } score)
            score.OnPointsChanged += ScoreManager_OnPointsChanged;
        player.OnPlayerStart += Player_OnPlayerStart;
        player.OnDeath += Player_OnDeath;
        InitializeTutorial();
    }

    protected override void OnDestroy()
    {
        // Another lesson was there first: this one has never begun.
        if (player is null)
            return;
        if (GameManager.Instance is { } match)
            match.OnResetPlayerFadedOut -= GameManager_OnResetPlayerFadedOut;
        if (ScoreManager.Instance is { } score)
            score.OnPointsChanged -= ScoreManager_OnPointsChanged;
        if (player.Exists())
        {
            player.OnPlayerStart -= Player_OnPlayerStart;
            player.OnDeath -= Player_OnDeath;
        }
        StopVoiceOver();
        if (tutorialStarted && !tutorialCompleted)
            OnTutorialQuit?.Invoke(currentStep, currentStepAttempts);
        LevelSettings.mods.Reset();
    }

    /// <summary>The lesson as it waits behind its start menu.</summary>
    public virtual void InitializeTutorial()
    {
        tutorialTextAnimator?.SetBool(AnimatorHashes.IsActive, false);
        grappleToStartAnimator?.SetBool(AnimatorHashes.IsActive, false);
        SetWallTextsActive(false);
        player.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        player.slowmoAllowed = player.zipAllowed = player.blinkAllowed = false;
        player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Disabled);
        ResetScore();
        startMenuAnimator?.SetBool(AnimatorHashes.IsActive, true);
        SetStartMenuButtonsVisible(true);
    }

    public virtual void BeginTutorial()
    {
        StopVoiceOver();
        currentStepAttempts = 1;
        OnTutorialFirstInteraction?.Invoke();
        OnTutorialStart?.Invoke();
        player.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: true);
        ProgressTutorialState();
        tutorialStarted = true;
    }

    public virtual void SkipTutorial()
    {
        OnTutorialFirstInteraction?.Invoke();
        OnTutorialSkip?.Invoke();
        LevelSettings.returnToMenuFromTutorial = true;
        LevelManager.Instance.LeaveLessons();
    }

    /// <summary>Begins the step after the present one, or ends the lesson.</summary>
    public abstract void ProgressTutorialState();

    /// <summary>Clears away what is left of the present attempt, and begins the step anew.</summary>
    public virtual void ResetTutorialState()
    {
        tutorialRoutine?.Stop();
        // What waited for the first hook belongs to the attempt that is over.
        playerStartActions.Clear();
        StopVoiceOver();
        ClearEntities();
        ResetScore();
        player.Reset();
        InitializeStep();
    }

    /// <summary>Sets the present step up. Before the first one that is the start menu.</summary>
    protected abstract void InitializeStep();

    /// <summary>For buttons that end all lessons at once.</summary>
    public virtual void SetTutorialComplete() => ProgressManager.SetTutorialProgress(true);

    public virtual void CompletedTutorialStep(int step, int attempts) => OnTutorialStep?.Invoke(step, attempts);

    /// <summary>Another try, for whoever has got lost. It counts as a death.</summary>
    public void StopPlayerAndReset()
    {
        player.StopPlayer();
        FailStep();
    }

    protected void SetStartMenuButtonsVisible(bool visible)
    {
        foreach (var button in startMenuButtons)
            button.SetVisible(visible);
    }

    public static void ClearEntities()
    {
        SpawnManager.Instance?.StopSpawning();
        if (EntityManager.Instance is not { } registry)
            return;
        registry.DespawnAllEnemies(silent: false);
        registry.KillAllCollectionTokens();
        registry.KillAllShards();
    }

    public static void ResetScore() => ScoreManager.Instance?.ResetPoints();
}
