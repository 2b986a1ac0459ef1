namespace Vorax.Enemies;

public partial class SnakeEnemy
{
    private const float SpeedOfDying = 0.5f;
    private const float DyingKnotRadius = 12;
    private const float DyingKnotRange = 15;

    /// <summary>Dying, it bursts segment by segment. Otherwise its body stays.</summary>
    public bool destroyTrailOnDeath = true;

    /// <summary>The last weak point takes the snake along.</summary>
    public bool killOnWeakPointsDestroyed;

    /// <summary>All weak points are gone.</summary>
    public readonly AuthoredEvent onVulnerable = new();

    protected virtual void WeakpointMonitor_onWeakpointDestroyed() => Damaged();

    private void WeakpointMonitor_OnAllWeakPointsDestroyed(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType)
    {
        onVulnerable.Raise();
        rendererColorManager?.SetVulnerableState(true);
        if (killOnWeakPointsDestroyed)
            Kill(killingEntity, damageType, earnPoints: true);
        else
            objectTrail?.SetSegmentsVulnerable(true);
    }

    private void ShowDamage(float amount)
    {
        if (snakeEnemyState != SnakeEnemyStates.Dead)
            objectTrail?.FlashDamage();
    }

    private void ReboundSurface_OnReboundPlayer()
    {
        if (snakeEnemyState == SnakeEnemyStates.Follow)
            SlitherAwayFromPlayer();
    }

    /// <summary>It bursts piece by piece, or stays.</summary>
    protected override bool vanishesOnDeath => false;

    // Where it is decided it shows all that as it dies.
    protected override void ShowDeath()
    {
        base.ShowDeath();
        if (IsDecidedHere)
            return;
        SetReboundActive(false);
        if (destroyTrailOnDeath)
            objectTrail?.DestroySegments(onCompleteCallback: null);
    }

    protected override bool PlayKillEffects(PlayerEntity? killingEntity, Action onComplete)
    {
        rendererColorManager?.SetVulnerableState(false);
        objectTrail?.SetSegmentsVulnerable(false);
        ClearAIState();
        snakeMovementController.speedScale = SpeedOfDying;
        snakeMovementController.WeakpointDamaged(DyingKnotRadius, DyingKnotRange);
        SetReboundActive(false);
        if (destroyTrailOnDeath && objectTrail is { } body)
            body.DestroySegments(onComplete);
        else
            onComplete();
        return true;
    }
}
