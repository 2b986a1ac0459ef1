namespace Vorax.Bosses.Snake;

/// <summary>Circles the arena while its minions fight for it. Nothing can hurt it until they are gone, or too slow.</summary>
public sealed class SnakeBossOrbit(SnakeBoss owner, bool applySlitherModifier) : BaseSnakeBossState(owner)
{
    private const float LongestOrbit = 20;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.OrbitPosition(applySlitherModifier);
    }

    public override void Execute()
    {
        base.Execute();
        if (GameManager.Instance is { IsActive: true } && (owner.remainingSpawnedEnemies <= 0 || stateTime > LongestOrbit) && player is { } prey)
            owner.TelegraphRam(prey);
    }

    public override void Exit()
    {
        owner.weakpointMonitor?.KillWeakpointShields();
        owner.weakpointMonitor?.SetWeakpointsVulnerable(true);
    }
}
