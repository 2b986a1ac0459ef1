namespace Vorax.Bosses;

/// <summary>Takes its distance.</summary>
public sealed class FactoryBossFinalPhaseStrafeState(FactoryBoss owner, Action onComplete) : BaseFactoryBossState(owner)
{
    private const float Distance = 90;
    private const float ReachedRange = 40;

    public override void Enter()
    {
        if (targetDistance >= Distance)
            onComplete();
        else
            movementController.MoveToPosition(AwayFromTarget(Distance), new PositionInRangeCallback(ReachedRange, onComplete));
    }

    public override void Exit()
    {
        base.Exit();
        movementController.LookAtTarget(target);
    }
}
