namespace Vorax.Enemies;

/// <summary>Writhes, for it has lost a weak point.</summary>
public sealed class SnakeEnemyDamaged(SnakeEnemy owner) : SnakeEnemyState(owner)
{
    private const float Pain = 1.5f;
    private const float KnotRadius = 2.5f;
    private const float KnotRange = 10;

    public override void Enter()
    {
        snakeEnemy.snakeMovementController.WeakpointDamaged(KnotRadius, KnotRange);
        Plan(GoOn());
    }

    private IEnumerator<Wait> GoOn()
    {
        yield return Wait.Seconds(Pain);
        if (snakeEnemy.isAlive)
            snakeEnemy.Follow();
    }
}
