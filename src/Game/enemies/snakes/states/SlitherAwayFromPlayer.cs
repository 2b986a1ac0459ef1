namespace Vorax.Enemies;

/// <summary>Somebody bumped into it: it seeks a place far from him.</summary>
public sealed class SlitherAwayFromPlayer(SnakeEnemy owner, Action callback) : SnakeEnemyState(owner)
{
    private const float SafeDistance = 100;
    private const float ArrivedRange = 10;

    public override void Enter()
    {
        if (owner.ground is { } home)
            snakeEnemy.snakeMovementController.SlitherToPosition(
                home.GetRandomPositionAwayFromPlayer(SafeDistance), new PositionInRangeCallback(ArrivedRange, callback));
        else
            callback();
    }
}
