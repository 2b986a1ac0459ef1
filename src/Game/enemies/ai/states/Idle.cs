namespace Vorax.Enemies.General;

/// <summary>Hovers and holds its fire.</summary>
public class Idle(EnemyAI owner) : BaseAIState(owner)
{
    public override void Enter()
    {
        movementController?.Idle();
        rangedAttackController?.EndFiring();
    }
}
