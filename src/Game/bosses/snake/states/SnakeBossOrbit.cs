namespace Vorax.Bosses;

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
        if (IMatch.Now is { isActive: true } && (owner.remainingSpawnedEnemies <= 0 || stateTime > LongestOrbit) && prey is { } found)
            owner.TelegraphRam(found);
    }

    public override void Exit()
    {
        owner.weakpointMonitor?.KillWeakpointShields();
        owner.weakpointMonitor?.SetWeakpointsVulnerable(true);
    }
}
