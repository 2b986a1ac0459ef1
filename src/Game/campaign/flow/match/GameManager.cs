namespace Vorax.Campaign;

/// <summary>
/// One match of one level, from its presentation to its review. The game sequence of the level's mode says when the match
/// goes on to its next state; whoever reacts to the course of a match listens here.
/// </summary>
public sealed partial class GameManager : Singleton<GameManager>, IMatch
{
    // Parts of the level's scene; any may be missing.
    public LevelStartPopup? levelStartPopup => droneWithScreen?.levelStartPopup;
    public DroneWithScreen? droneWithScreen;
    public EndGameSequenceController? endGameSequenceController;
    public LevelReviewSequenceController? levelReviewSequenceController;

    /// <summary>Shown while the game waits for the player's first move.</summary>
    public GameObject? fireGrapplesToStartText;
    public SubtitlesTriggerSoundEvent? subtitlesTrigger;
    public PoolingManager? poolingManager;

    /// <summary>The level of this match: what the scene says, unless one was chosen.</summary>
    public LevelData? levelData;

    /// <summary>Off: nothing of this match is stored.</summary>
    public bool trackPlayerScore = true;

    private readonly StateMachine gameModeStateMachine = new();
    private GameSequenceController gameSequenceController = null!;
    private float matchClock;

    public event Action<GameMode>? OnGameModeSet;

    /// <summary>Raised whenever the state is written.</summary>
    public event Action<GameState>? OnGameStateSet;

    /// <summary>The level has been presented and the start popup is closed.</summary>
    public event Action<LevelData?>? OnGameReady;

    public event Action<LevelData?>? OnGameStart;

    public event Action<LevelData?, GameCompleteCondition>? OnGameComplete;

    public event Action? OnLevelStartPopupShown;

    /// <summary>Asks the HUD to show a text.</summary>
    public event Action<LocalizableString>? OnHUDNotificationShown;

    /// <summary>The clock of the mode's rules, in seconds.</summary>
    public float gameTime
    {
        get => matchClock;
        set => matchClock = Math.Max(0, value);
    }

    /// <summary>Number of the wave that was started last.</summary>
    public int wave { get; private set; }

    /// <summary>How often all waves were played through.</summary>
    public int levelLoops { get; private set; }

    public GameMode gameMode
    {
        get;
        set
        {
            field = value;
            OnGameModeSet?.Invoke(value);
        }
    }

    public GameState state
    {
        get;
        private set
        {
            field = value;
            if (value == GameState.Intro)
                gameSequenceController = new GameSequenceController(this);
            OnGameStateSet?.Invoke(value);
        }
    }

    public LevelSettings.Difficulty difficultySetting { get; private set; } = LevelSettings.difficulty;

    public GrapplePlayer? player => EntityManager.Instance?.player.OrNone();

    public bool isActive => state == GameState.Active;

    public bool isComplete => state == GameState.Complete;

    public bool isTutorial => gameMode == GameMode.Tutorial;

    public bool isSandbox => gameMode == GameMode.Sandbox;

    public bool isMultiplayer => IsHub(gameMode);

    protected override void Initialize()
    {
        if (LevelSettings.activeLevelData is { } chosen)
        {
            levelData = chosen;
            difficultySetting = LevelSettings.difficulty;
            SetGameMode(chosen.gameMode);
        }
        state = GameState.Intro;
    }

    public void SetGameMode(GameMode mode)
    {
        gameModeStateMachine.ChangeState(RulesOf(mode));
        gameMode = mode;
    }

    private BaseGameMode? RulesOf(GameMode mode)
    {
        if (LevelSettings.mods.noEnemies)
            return new AnnihilationGameMode(this);
        return mode switch
        {
            GameMode.Annihilation or GameMode.Sandbox or GameMode.Collection => new AnnihilationGameMode(this),
            GameMode.Timed => new TimedGameMode(this, levelData!.gameDuration, subtitlesTrigger),
            GameMode.Survival => new SurvivalGameMode(this, levelData!.pointsPerSecond),
            GameMode.Boss => new BossGameMode(this),
            GameMode.Tutorial => new TutorialGameMode(this),
            GameMode.Endless => new EndlessGameMode(this),
            _ when IsHub(mode) => new HubGameMode(this),
            _ => null,
        };
    }

    /// <summary>Several players are there, whether they meet each other or only fly about.</summary>
    internal static bool IsHub(GameMode mode) => mode == GameMode.Freeroam || GameManagerUtility.IsMultiplayer(mode);

    protected override void OnStart()
    {
        // A hub has no end: its record would grow for ever.
        if (!isMultiplayer)
            ListenToMatch();
        StartRoutine(gameSequenceController.Start(
            onGameReady: () => OnGameReady?.Invoke(levelData),
            onLevelStartPopupShown: () => OnLevelStartPopupShown?.Invoke(),
            onWaitForPlayerBegin: () => state = GameState.Ready,
            onWaitForPlayerEnd: () => state = GameState.Active));
    }

    protected override void OnFrame() => gameModeStateMachine.Update();

    protected override void OnDestroy()
    {
        LetLeave();
        player?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        StopListening();
        gameModeStateMachine.ChangeState(null);
        if (!isMultiplayer)
            TimeManager.UpdateAlteredTimeScale(1);
    }

    public bool Lets(ref Blow blow) => gameModeStateMachine.currentState is not BaseGameMode rules || rules.Lets(ref blow);

    /// <summary>Play begins.</summary>
    public void BeginGame()
    {
        gameStartTime = Clock.Time;
        ownRules.CopyFrom(LevelSettings.mods);
        // Some matches end only with the player. Whoever leaves one keeps what his death would have left him.
        KeepWhenLeft(GameCompleteCondition.PlayerKilled);
        OnGameStart?.Invoke(levelData);
    }

    /// <summary>Everything back to the beginning of a match, in the same scene.</summary>
    public void ResetGame()
    {
        player?.Reset();
        ScoreManager.Instance?.ResetPoints();
        wave = 0;
        levelLoops = 0;
        reboundReports.Clear();
        damageReports.Clear();
        killReports.Clear();
        difficultySetting = LevelSettings.difficulty;
    }
}
