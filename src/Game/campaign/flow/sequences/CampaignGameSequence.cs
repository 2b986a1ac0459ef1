namespace Vorax.Campaign;

/// <summary>
/// The usual course of a level: it is presented, waits for the player's first move, is fought out, ended and reviewed.
/// It waits for what really happens, never for a fixed time.
/// </summary>
public partial class CampaignGameSequence : GameSequence
{
    private readonly Routine poolsFilled;

    public CampaignGameSequence(GameManager gameManager) : base(gameManager)
    {
        SimplePool.Spawn(levelData.arenaPrefab);
        gameManager.poolingManager?.Preload();
        var fill = LevelPreload.PreloadEnemies(
            gameManager.poolingManager, levelData, preloadOnlyOne: false,
            capPreloadCounts: levelData.gameMode == GameManager.GameMode.Endless, performGC: true);
        poolsFilled = gameManager.StartRoutine(gameManager.World.Scenes.CountsFrames ? fill : OnceLevelIsSeen(fill));
    }

    protected virtual bool shouldShowFireGrapplesToStartText => true;

    protected virtual bool shouldInitializePlayer => true;

    protected virtual bool shouldPlayMusic => true;

    protected virtual bool shouldPlaySFXOnLevelStartPopupHide => true;

    protected virtual bool shouldEnablePlayerShootingOnActive => true;

    private EntityManager? Registry => EntityManager.Instance;

    private SpawnManager? Spawner => SpawnManager.Instance;

    private StuntManager? Stunts => StuntManager.Instance;

    public override IEnumerator<Wait> Start(
        Action onGameReady, Action onLevelStartPopupShown, Action onWaitForPlayerBegin, Action onWaitForPlayerEnd)
    {
        gameManager.droneWithScreen?.Initialize();
        // On another try the music goes on, unless it ended with the boss.
        if (!LevelSettings.levelLoadedAsRetry || gameManager.World.Sound.State(BossPhase.Group) == BossPhase.Fall)
            PlayMusic();
        ResetPlayer();
        HideHookPoints();
        yield return Wait.Run(WaitForSceneFadeIn());
        yield return Wait.For(poolsFilled);
        yield return Wait.Run(LoadBeforeShowingReadyButton());
        if (ScoreManager.Instance is { } score)
            yield return Wait.Run(score.UpdatePriorHighscore(levelData, LevelSettings.difficulty));
        if (levelData.showLevelStartPopup && BenchmarkManager.Instance is not { running: true })
            yield return Wait.Run(ShowLevelStartPopup(onLevelStartPopupShown));
        else
            onLevelStartPopupShown();
        onGameReady();
        yield return Wait.Run(AnimateInHookPoints());
        yield return Wait.Run(PlayTipsAudio());
        yield return Wait.Run(InitializeGame(onWaitForPlayerBegin, onWaitForPlayerEnd));
    }

    // Enemies come only after the briefing: nobody has to wait for them before a covered view.
    private static IEnumerator<Wait> OnceLevelIsSeen(IEnumerator<Wait> work)
    {
        while (SceneLoader.Instance is { loadingScene: true })
            yield return Wait.Frame;
        yield return Wait.Run(work);
    }

    /// <summary>What else must be there before the player may begin.</summary>
    protected virtual IEnumerator<Wait> LoadBeforeShowingReadyButton()
    {
        yield return Wait.Frame;
    }

    protected virtual IEnumerator<Wait> WaitForSceneFadeIn()
    {
        while (SceneLoader.Instance is { loadingScene: true })
            yield return Wait.Frame;
    }

    protected virtual IEnumerator<Wait> ShowLevelStartPopup(Action onLevelStartPopupShown)
    {
        var filter = ColorFilter.Instance;
        filter?.SetActiveColorFilter(ColorFilter.ColorFilterChannel.LevelStart, 1);
        levelStartPopup?.ShowPopup(levelData);
        player?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
        while (levelStartPopup is { isVisible: true } or { showOnUnpause: true })
            yield return Wait.Frame;
        if (shouldPlaySFXOnLevelStartPopupHide)
            gameManager.World.Sound.Post("Boss_Intro_Info_Panel_Appear", gameManager.Object);
        filter?.SetActiveColorFilter(ColorFilter.ColorFilterChannel.Slowmo, 0);
        onLevelStartPopupShown();
    }

    protected IEnumerator<Wait> InitializeGame(Action onWaitForPlayerBegin, Action onWaitForPlayerEnd)
    {
        if (shouldShowFireGrapplesToStartText)
            gameManager.fireGrapplesToStartText?.SetActive(true);
        TimeManager.SetNormalTimeScale(1);
        if (Registry is { } registry)
        {
            registry.Reset();
            bool isWithoutEnd = levelData.gameMode is GameManager.GameMode.Survival or GameManager.GameMode.Endless;
            registry.capEnemies = isWithoutEnd ? EnemyCapStyle.HaltSpawnWave : EnemyCapStyle.None;
        }
        gameManager.ResetGameTime();
        gameManager.ResetGameSessionInfo();
        InitializePlayer();
        onWaitForPlayerBegin();
        while (player is { isStarted: false })
            yield return Wait.Frame;
        onWaitForPlayerEnd();
        if (shouldEnablePlayerShootingOnActive && player is { } rig)
            rig.shootingAllowed = true;
        BeginFight();
        levelStartPopup?.HidePopup();
        gameManager.fireGrapplesToStartText?.SetActive(false);
        gameManager.BeginGame();
    }

    private void BeginFight()
    {
        if (Stunts is { } stunts)
            stunts.stuntsEnabled = levelData.stuntsEnabled;
        if (levelData.gameMode is GameManager.GameMode.Sandbox or GameManager.GameMode.Tutorial)
            return;
        if (AudioManager.Instance is { } audio)
            SayGo(audio);
        // A boss may come without any waves.
        if (!LevelSettings.mods.noEnemies && (levelData.spawnWaves.Count > 0 || levelData.bossSpawnDefinition is null))
            Spawner?.BeginSpawning(levelData.spawnWaves, 0);
    }

    private void SayGo(AudioManager audio)
    {
        bool isTold = gameManager.World.Sound.IsPlaying(ownTip);
        // Who begins before the tip has ended must not hear two voices at once.
        audio.StopTips();
        audio.Play(AudioManager.Announcement.Start, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
        if (isTold)
            gameManager.StartRoutine(TellOwnTipAgain(audio));
    }

    protected void PlayMusic()
    {
        if (shouldPlayMusic)
            AudioManager.Instance?.PlayMusic(levelData.music);
    }

    private void ResetPlayer()
    {
        Spawner?.MovePlayerToStartPosition();
        if (player is { } rig)
            rig.shootingAllowed = false;
    }

    private void InitializePlayer()
    {
        if (!shouldInitializePlayer || player is not { } rig)
            return;
        rig.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: true);
        rig.ResetAbilities();
        rig.shootingAllowed = false;
    }
}
