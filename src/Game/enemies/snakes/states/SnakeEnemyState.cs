namespace Vorax.Enemies;

/// <summary>What a snake is about to do. Whatever it has planned for later is forgotten when it does something else.</summary>
public abstract class SnakeEnemyState(SnakeEnemy snake) : BaseAIState(snake)
{
    protected readonly SnakeEnemy snakeEnemy = snake;

    private Routine? plan;

    protected void Plan(IEnumerator<Wait> steps) => plan = snakeEnemy.StartRoutine(steps);

    public override void Exit() => plan?.Stop();
}
