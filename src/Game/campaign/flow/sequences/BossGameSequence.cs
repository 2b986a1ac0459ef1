namespace Vorax.Campaign;

/// <summary>The boss makes an entrance before the player may begin, and brings the music along.</summary>
public sealed class BossGameSequence(GameManager gameManager) : CampaignGameSequence(gameManager)
{
    private const float PauseBeforeEntrance = 0.5f;
    private const float PauseAfterEntrance = 1.2f;

    /// <summary>No entrance takes longer; the match begins all the same.</summary>
    private const float LongestEntrance = 20;

    // Where no entrance brings it.
    protected override bool shouldPlayMusic => LevelSettings.mods.noEnemies || LevelSettings.levelLoadedAsRetry;

    protected override bool shouldPlaySFXOnLevelStartPopupHide => false;

    // Many look at another program while a level loads; the benchmark needs nobody.
    private bool IsWatched => gameManager.World.Headset.HasFocus || BenchmarkManager.Instance is { running: true };

    protected override IEnumerator<Wait> WaitForSceneFadeIn()
    {
        yield return Wait.Run(base.WaitForSceneFadeIn());
        if (!LevelSettings.levelLoadedAsRetry)
            yield return Wait.Seconds(PauseBeforeEntrance);
    }

    protected override IEnumerator<Wait> LoadBeforeShowingReadyButton()
    {
        while (!IsWatched)
            yield return Wait.Frame;
        if (SpawnBoss() is not { } boss)
            yield break;
        boss.spawnIn = false;
        if (boss.skipSpawnEffects)
            yield break;
        yield return Wait.Run(ShowWhile(() => IsArriving(boss), LongestEntrance));
        yield return Wait.Run(ShowWhile(static () => true, PauseAfterEntrance));
        gameManager.World.Sound.Post("Boss_Intro_Info_Panel_Appear", gameManager.Object);
    }

    // Whoever looks at another program in the middle of it sees the rest when he is back.
    private IEnumerator<Wait> ShowWhile(Func<bool> goesOn, float atMost)
    {
        var clock = gameManager.Clock;
        for (double end = clock.Time + atMost; TimeManager.isPaused || (clock.Time < end && goesOn());)
        {
            if (IsWatched)
                TimeManager.Unpause();
            else
                TimeManager.Pause();
            yield return Wait.Frame;
        }
    }

    protected override IEnumerator<Wait> DoEndGameSequence(GameManager.GameCompleteCondition gameCompleteCondition)
    {
        ScoreManager.Instance?.SetBossPoints(gameManager.succeeded ? levelData.GetBossPoints(gameManager.gameTime) : 0);
        yield return Wait.Run(base.DoEndGameSequence(gameCompleteCondition));
    }

    private GrappleEnemy? SpawnBoss()
    {
        if (LevelSettings.mods.noEnemies || levelData.bossSpawnDefinition is not { entityPrefab: not null } definition || SpawnManager.Instance is not { } spawner)
            return null;
        return spawner.ground.SpawnEntities(definition).FirstOrDefault()?.Get<GrappleEnemy>();
    }

    private static bool IsArriving(GrappleEnemy boss) =>
        boss.Exists() && boss.lifeCycleState == PlayerEntity.LifeCycleState.Activating;
}
