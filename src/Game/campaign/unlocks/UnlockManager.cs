namespace Vorax.Campaign;

/// <summary>
/// Hands out what the player earns, one thing at a time: abilities in the review of the level that brings them, tips and pages of
/// the codex in the middle of a match.
/// </summary>
public sealed class UnlockManager : Singleton<UnlockManager>
{
    public const string SLOWMO_LEVEL_NAME = "Level_1-1";
    public const string ZIP_LEVEL_NAME = "Level_1-3";
    private const string TipsLevel = SLOWMO_LEVEL_NAME;
    private const string CompleteKillLevel = "Level_2-2";
    private const string ReviewLevel = "Level_1-4";

    // What presents each; none leaves it locked.
    public Template? zipUnlockExperience;
    public Template? slowmoUnlockExperience;
    public Template? missileLauncherUnlockExperience;
    public Template? seekboiUnlockExperience;
    public Template? shardTipUnlockExperience;
    public Template? completeKillTipUnlockExperience;
    public Template? entityCodexUnlockExperience;
    public Template? killstreakTipUnlockExperience;
    public Template? reviewUnlockExperience;

    public EnemyListData enemyListData = new();
    public WeaponListData weaponListData = new();

    /// <summary>Brings slow motion. Without it the player has that from the start.</summary>
    public UnlockBase? slowmoUnlock;

    /// <summary>Brings zip and blink. Without it the player has them from the start.</summary>
    public UnlockBase? zipUnlock;

    private bool holdsTime;

    /// <summary>Presented one after the other in the review; each leaves the list once it was shown.</summary>
    public List<UnlockBase> levelEndUnlocks { get; } = [];

    /// <summary>Due, and waiting for their turn.</summary>
    public Queue<UnlockBase> triggeredUnlocks { get; } = [];

    public List<UnlockBase> unlocks { get; } = [];

    public bool isPlayingExperience { get; set; }

    /// <summary>Where many play together nobody has it.</summary>
    public static bool hasSlowmo => IMatch.Now is not { isMultiplayer: true } && IsEarned(Instance?.slowmoUnlock);

    /// <summary>Where many play together nobody has to earn it first.</summary>
    public static bool hasZip => IMatch.Now is { isMultiplayer: true } || IsEarned(Instance?.zipUnlock);

    // Whoever has left before a review is taught it in the next one, and flies with it until then.
    private static bool IsEarned(UnlockBase? ability) =>
        ability is null or { isUnlocked: true } || (IMatch.Now is not { isComplete: true } && Instance!.levelEndUnlocks.Contains(ability));

    protected override void Initialize()
    {
        InitializeUnlocks();
        World.Scenes.Loaded += BeginScene;
        GameSettingsManager.OnGameModeChanged += GameSettingsManager_OnGameModeChanged;
    }

    protected override void OnDestroy()
    {
        World.Scenes.Loaded -= BeginScene;
        GameSettingsManager.OnGameModeChanged -= GameSettingsManager_OnGameModeChanged;
    }

    private void InitializeUnlocks()
    {
        foreach (var enemy in enemyListData.enemyList)
            unlocks.Add(new EntityCodexUnlock(entityCodexUnlockExperience, enemy));
        foreach (var weapon in weaponListData.weaponList)
            unlocks.Add(new WeaponCodexUnlock(entityCodexUnlockExperience, weapon));
        zipUnlock = new LevelUnlock(zipUnlockExperience, "Zip", ZIP_LEVEL_NAME);
        slowmoUnlock = new LevelUnlock(slowmoUnlockExperience, "Slowmo", SLOWMO_LEVEL_NAME);
        unlocks.AddRange(
        [
            zipUnlock,
            slowmoUnlock,
            new EntityUnlock(missileLauncherUnlockExperience, "Missile Launcher Enemy"),
            new EntityUnlock(seekboiUnlockExperience, "Gun Pickup (Missile) Variant"),
            new WaveUnlock(shardTipUnlockExperience, "Shard Tip", TipsLevel, wave: 2),
            new WaveUnlock(killstreakTipUnlockExperience, "Killstreak Tip", TipsLevel, wave: 3),
            new WaveUnlock(completeKillTipUnlockExperience, "Complete Kill Tip", CompleteKillLevel, wave: 2),
            new LevelUnlock(reviewUnlockExperience, "Review Modal", ReviewLevel),
        ]);
        foreach (var unlock in unlocks)
        {
            unlock.OnUnlockTriggered += Unlock_OnUnlockTriggered;
            if (unlock is { isUnlocked: true, isEndLevelUnlock: true, prefab: not null } && PersistentData.UntoldUnlocks.Contains(unlock.unlockName + " Unlocked"))
            {
                // Its lesson comes with the next win, however often the program ends before that.
                unlock.isUnlocked = false;
                levelEndUnlocks.Add(unlock);
            }
        }
    }

    // A presentation that ran when the player left has gone back to its pool, and its steps have ended with their scene.
    private void BeginScene(string scene)
    {
        isPlayingExperience = false;
        holdsTime = false;
        triggeredUnlocks.Clear();
        foreach (var unlock in unlocks)
            unlock.BeginScene();
    }

    private static void GameSettingsManager_OnGameModeChanged(GameSettingsManager.GameModes gameMode)
    {
        if (gameMode == GameSettingsManager.GameModes.Debug)
            EntityManager.Instance?.player.OrNone()?.ResetAbilities();
    }

    protected override void OnFrame()
    {
        if (BenchmarkManager.Instance is { running: true })
            return;
        foreach (var unlock in unlocks)
        {
            if (unlock.shouldTriggerExperience && !triggeredUnlocks.Contains(unlock))
                triggeredUnlocks.Enqueue(unlock);
        }
        if (isPlayingExperience)
            return;
        // Not over a pause menu, and not into the end of a match.
        if (triggeredUnlocks.Count > 0 && (holdsTime || !TimeManager.isPaused) && GameManager.Instance is { isActive: true, isMultiplayer: false })
            triggeredUnlocks.Dequeue().TriggerUnlock();
        else if (holdsTime && TimeManager.readyToUnpause)
            LetTimeRun();
    }

    private void Unlock_OnUnlockTriggered(UnlockBase unlock)
    {
        // Nobody is there to answer, and the player shall earn it himself.
        if (BenchmarkManager.Instance is { running: true })
            return;
        if (unlock.isEndLevelUnlock)
        {
            if (unlock.prefab is not null && !levelEndUnlocks.Contains(unlock))
                levelEndUnlocks.Add(unlock);
        }
        else if (isPlayingExperience || TimeManager.isPaused && !holdsTime)
        {
            triggeredUnlocks.Enqueue(unlock);
        }
        else
        {
            StartRoutine(unlock.DoUnlock());
        }
    }

    /// <summary>Brings time to a halt until the last presentation that waits is over.</summary>
    public void HoldTime()
    {
        holdsTime = true;
        TimeManager.Pause();
    }

    private void LetTimeRun()
    {
        holdsTime = false;
        TimeManager.Unpause();
    }

    /// <summary>What is presented next.</summary>
    public Template? PeekNextExperience() => triggeredUnlocks.TryPeek(out var next) ? next.prefab : null;

    public UnlockBase? GetUnlockByName(string name) => unlocks.Find(unlock => unlock.unlockName == name);
}
