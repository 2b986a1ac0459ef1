namespace Vorax.Campaign;

// Adds what happens in a match to its record.
public sealed partial class GameManager
{
    private readonly List<GameSessionInfo.ReboundReport> reboundReports = [];
    private readonly List<GameSessionInfo.DamageReport> damageReports = new(1024);
    private readonly List<GameSessionInfo.KillReport> killReports = new(256);

    private void ListenToMatch()
    {
        if (SpawnManager.Instance is { } spawner)
        {
            spawner.OnWaveStart += SpawnManager_OnWaveStart;
            spawner.OnSpawnWaveLoopComplete += SpawnManager_OnSpawnWaveLoopComplete;
        }
        if (EntityManager.Instance is not { } registry)
            return;
        registry.OnReboundReported += EntityManager_OnReboundReported;
        registry.OnDamageReported += EntityManager_OnDamageReported;
        registry.OnKillReported += EntityManager_OnKillReported;
    }

    private void StopListening()
    {
        if (SpawnManager.Instance is { } spawner)
        {
            spawner.OnWaveStart -= SpawnManager_OnWaveStart;
            spawner.OnSpawnWaveLoopComplete -= SpawnManager_OnSpawnWaveLoopComplete;
        }
        if (EntityManager.Instance is not { } registry)
            return;
        registry.OnReboundReported -= EntityManager_OnReboundReported;
        registry.OnDamageReported -= EntityManager_OnDamageReported;
        registry.OnKillReported -= EntityManager_OnKillReported;
    }

    private void SpawnManager_OnWaveStart(int wave, int waveIndex) => this.wave = wave;

    // A list of waves that is only meant to be cleared once has no passes to count.
    private void SpawnManager_OnSpawnWaveLoopComplete()
    {
        if (levelData is { gameMode: GameMode.Annihilation or GameMode.Boss })
            return;
        if (levelData is not null)
            RewardLoop(levelData);
        levelLoops++;
    }

    private void RewardLoop(LevelData level)
    {
        string bonus = "";
        if (level.levelLoopPoints > 0 && ScoreManager.Instance is { } score)
            bonus = " +" + NumberFormatUtility.Score(score.EarnLevelPoints(level.levelLoopPoints));
        if (!level.showWaveNotifications)
            return;
        var text = new LocalizableString("hud_overlay_notification_level_loop");
        text.variables.Add(new LocalizableString.Variable("points", bonus));
        OnHUDNotificationShown?.Invoke(text);
    }

    private void EntityManager_OnReboundReported(ReboundSurface rebounder, PlayerEntity reboundedEntity) =>
        reboundReports.Add(new GameSessionInfo.ReboundReport(rebounder is { arenaBounds: true }, reboundedEntity?.GetType()));

    private void EntityManager_OnDamageReported(
        PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage, float timeScale) =>
        damageReports.Add(new GameSessionInfo.DamageReport(
            damagingEntity?.GetType(), damagedEntity.GetType(), damageType, damage, timeScale));

    private void EntityManager_OnKillReported(
        PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float timeScale)
    {
        killReports.Add(new GameSessionInfo.KillReport(damagingEntity?.GetType(), damagedEntity.GetType(), damageType, timeScale)
        {
            killerKind = damagingEntity?.type ?? PlayerEntity.PlayerEntityType.Unknown,
        });
        if (damagedEntity is GrapplePlayer && state == GameState.Active && !isSandbox && !isTutorial)
            EndGame(damageType == DamageTypes.Falling ? GameCompleteCondition.PlayerFell : GameCompleteCondition.PlayerKilled);
    }
}
