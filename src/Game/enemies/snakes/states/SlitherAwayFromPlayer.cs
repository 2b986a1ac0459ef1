using Vorax.Flight;

namespace Vorax.Enemies.Snake;

/// <summary>Somebody bumped into it: it seeks a place far from him.</summary>
public sealed class SlitherAwayFromPlayer(SnakeEnemy owner, Action callback) : SnakeEnemyState(owner)
{
    private const float SafeDistance = 100;
    private const float ArrivedRange = 10;

    public override void Enter()
    {
        if (SpawnManager.Instance is { } spawner)
            snakeEnemy.snakeMovementController.SlitherToPosition(
                spawner.ground.GetRandomPositionAwayFromPlayer(SafeDistance), new PositionInRangeCallback(ArrivedRange, callback));
        else
            callback();
    }
}
