namespace Vorax.Enemies;

/// <summary>Coils up: whoever sees it has a moment to get out of the way.</summary>
public sealed class SnakeEnemyTelegraphRam(SnakeEnemy owner, PlayerEntity playerTarget) : SnakeEnemyState(owner)
{
    private const float Warning = 1.3f;

    public override void Enter()
    {
        snakeEnemy.snakeMovementController.TelegraphEnemyRam();
        Plan(RamSoon());
    }

    private IEnumerator<Wait> RamSoon()
    {
        yield return Wait.Seconds(Warning);
        snakeEnemy.Ram(playerTarget);
    }
}
