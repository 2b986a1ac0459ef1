namespace Vorax.Bosses;

/// <summary>Writhes in pain; then it hides among its minions, or rams when it has nothing left to defend.</summary>
public sealed class SnakeBossDamaged(SnakeBoss owner) : BaseSnakeBossState(owner)
{
    private const float Pain = 1.5f;
    private const float KnotRadius = 2.5f;
    private const float KnotRange = 10;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.WeakpointDamaged(KnotRadius, KnotRange);
    }

    public override void Execute()
    {
        base.Execute();
        if (stateTime <= Pain)
            return;
        if (owner.weakpointMonitor is not { remainingWeakPointCount: > 0 } && prey is { } found)
            owner.TelegraphRam(found);
        else
            owner.Orbit(applySlitherModifier: true);
    }
}
