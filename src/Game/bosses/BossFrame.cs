namespace Vorax.Bosses;

/// <summary>
/// What ties a boss to its match. It stands as a shadow until the match is ready, then shows its health; it fights once the
/// match begins, and the match ends with it. In a hub, where the match never ends, the shadow goes with its entrance.
/// </summary>
/// <param name="boss">Calls <see cref="Listen"/> in its <c>Initialize</c> and <see cref="StopListening"/> in its <c>Cleanup</c>.</param>
/// <param name="whenReady">Usually shows the health bar and ends the shadow.</param>
public sealed class BossFrame(EnemyAI boss, Action whenReady)
{
    private IMatch? match;
    private bool hasFought;

    /// <summary>Whether attacks may begin. Without a match they may at once.</summary>
    public static bool mayFight => IMatch.Now is not { isActive: false };

    /// <summary>Others play there all the time: nobody presents it, and the hub's own bar shows its health.</summary>
    public static bool isInHub => IMatch.Now is { isMultiplayer: true };

    /// <summary>Until somebody has presented it, or until its entrance is over.</summary>
    public bool comesAsShadow => !isInHub || boss.lifeCycleState == PlayerEntity.LifeCycleState.Activating;

    /// <summary>Who tries again has seen the entrance.</summary>
    public static bool isRetry => LevelSettings.levelLoadedAsRetry;

    /// <summary>Only the entrance: the way out is seen each time that the boss has won.</summary>
    public bool skipsEntrance => isRetry && !hasFought;

    public void Listen()
    {
        // Its dives and rams lead it under the sea, and it has not lost because of that.
        boss.immuneToFallThreshold = true;
        StopListening();
        match = IMatch.Now;
        if (match is null)
            return;
        match.OnGameStart += Match_OnGameStart;
        match.OnGameReady += Match_OnGameReady;
    }

    public void StopListening()
    {
        hasFought = false;
        if (match is null)
            return;
        match.OnGameStart -= Match_OnGameStart;
        match.OnGameReady -= Match_OnGameReady;
        match = null;
    }

    /// <summary>Call it as the boss's entrance ends, before anything follows from that.</summary>
    public void EndEntrance()
    {
        if (isInHub)
            whenReady();
    }

    /// <summary>Everybody else leaves, and the match is won. The boss may take its time to die.</summary>
    public void EndMatch()
    {
        EntityManager.Instance?.DespawnAllEnemies(boss, silent: false, boss.ground);
        if (!isInHub)
            IMatch.Now?.EndGame(GameManager.GameCompleteCondition.BossKilled);
    }

    /// <summary>The bar follows the health of the boss, or of the part of it that has some.</summary>
    /// <param name="weakPointCount">Markers to begin with; none: as many as the boss has weak points.</param>
    public static void ShowHealth(GrappleEnemy entity, int? weakPointCount = null)
    {
        if (!isInHub)
            BossHealthBarHUD.Instance?.Activate(entity, weakPointCount);
    }

    // Where others decide about it they say what it does.
    private void Match_OnGameStart(LevelData? levelData)
    {
        hasFought = true;
        if (boss.IsDecidedHere)
            boss.Play();
    }

    private void Match_OnGameReady(LevelData? levelData) => whenReady();
}
