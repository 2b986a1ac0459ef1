namespace Vorax.Enemies;

/// <summary>Only looks at the target.</summary>
public sealed class Aim(EnemyAI owner) : BaseAIState(owner)
{
    public override void Enter() =>
        movementController?.LookAtTarget(target, rangedAttackController?.predictedPositionLeadTime ?? 0);

    public override void Exit() => movementController?.Idle();
}
