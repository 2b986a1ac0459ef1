namespace Vorax.Enemies;

/// <summary>Hovers and holds its fire.</summary>
public class EnemyIdle(EnemyAI owner) : BaseAIState(owner)
{
    public override void Enter()
    {
        movementController?.Idle();
        rangedAttackController?.EndFiring();
    }
}
