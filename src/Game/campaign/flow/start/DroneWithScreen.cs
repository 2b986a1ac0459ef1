namespace Vorax.Campaign;

/// <summary>Brings the start popup to the player, and then the scoreboard to its place in the arena.</summary>
public sealed class DroneWithScreen : Component
{
    public Template? prefabLevelStartPopup;
    public Template? prefabScoreboardPopup;
    public GameObject? levelStartPopupUITransform;
    public GameObject? scoreboardUITransform;

    private readonly RendererManager body = new();
    private Animator? animator;
    private GameObject? uiScoreboard;

    public event Action? OnReachedPlayerPosition;

    public LevelStartPopup? levelStartPopup { get; private set; }

    public void Initialize()
    {
        animator = Get<Animator>();
        body.renderers.Clear();
        Object.GetAllInChildren(body.renderers, includeInactive: true);
        if (levelStartPopup is null && prefabLevelStartPopup is not null)
        {
            levelStartPopup = prefabLevelStartPopup.Build().Get<LevelStartPopup>()!;
            levelStartPopup.pauseMenuController = EntityManager.Instance?.player.OrNone()?.pauseMenuController;
            Mount(levelStartPopup.Object, levelStartPopupUITransform);
        }
        if (uiScoreboard is null && prefabScoreboardPopup is not null)
            Mount(uiScoreboard = prefabScoreboardPopup.Build(), scoreboardUITransform);
        if (GameManager.Instance is { } match)
        {
            StopListening(match);
            match.OnGameStateSet += GameManager_OnGameStateSet;
            match.OnGameStart += GameManager_OnGameStart;
            match.OnGameComplete += GameManager_OnGameComplete;
        }
        Reset();
    }

    /// <summary>Unseen until it has reached the arena.</summary>
    public void Reset()
    {
        Move(visible: true, toArena: false);
        levelStartPopup?.Object.SetActive(false);
        uiScoreboard?.SetActive(false);
        body.SetRenderersEnabled(false);
    }

    // Called by the drone's animation.

    public void NotifyReachedPlayerPosition() => OnReachedPlayerPosition?.Invoke();

    public void NotifyReachedArenaPosition()
    {
        body.SetRenderersEnabled(true);
        animator?.SetTrigger(AnimatorHashes.ScaleUp);
        levelStartPopup?.Object.SetActive(false);
    }

    public void NotifyFinishedRotating() => uiScoreboard?.SetActive(true);

    protected override void OnDestroy()
    {
        if (GameManager.Instance is { } match)
            StopListening(match);
    }

    private void StopListening(GameManager match)
    {
        match.OnGameStateSet -= GameManager_OnGameStateSet;
        match.OnGameStart -= GameManager_OnGameStart;
        match.OnGameComplete -= GameManager_OnGameComplete;
    }

    private void GameManager_OnGameStateSet(GameManager.GameState state)
    {
        if (state == GameManager.GameState.Intro)
            Reset();
    }

    private void GameManager_OnGameStart(LevelData? levelData) => Move(visible: true, toArena: true);

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteState) =>
        Move(visible: false, toArena: false);

    private void Move(bool visible, bool toArena)
    {
        animator?.SetBool(AnimatorHashes.IsVisible, visible);
        animator?.SetBool(AnimatorHashes.MoveToArenaPosition, toArena);
    }

    private void Mount(GameObject screen, GameObject? place)
    {
        screen.SetActive(false);
        screen.SetParent(place ?? Object, keepWorldPose: false);
        screen.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        screen.LocalScale = Vector3.One;
    }
}
