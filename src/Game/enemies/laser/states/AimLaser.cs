namespace Vorax.Enemies;

/// <summary>Looks at the target, unless the next beam moves by itself.</summary>
public sealed class AimLaser(LaserEnemy owner) : BaseLaserEnemyState(owner)
{
    public override void Enter()
    {
        if (owner.AimsAtTarget)
            movementController?.LookAtTarget(target, rangedAttackController?.predictedPositionLeadTime ?? 0);
    }

    public override void Exit() => movementController?.Idle();
}
