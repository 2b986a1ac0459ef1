namespace Vorax.Enemies;

/// <summary>Hunts its prey, and rams it now and then as long as it has weak points to defend.</summary>
public sealed class SnakeEnemyFollow(SnakeEnemy owner) : SnakeEnemyState(owner)
{
    private const int ShortestHunt = 4;
    private const int LongestHunt = 7;
    private const float RamRange = 80;

    public override void Enter()
    {
        snakeEnemy.snakeMovementController.FollowTarget(target?.Object);
        if (snakeEnemy.weakpointMonitor is { remainingWeakPointCount: > 0 })
            Plan(RamNowAndThen());
    }

    private IEnumerator<Wait> RamNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(owner.World.Random.Range(ShortestHunt, LongestHunt + 1));
            if (target is { } prey && Vector3.Distance(owner.Position, prey.Position) <= RamRange)
                snakeEnemy.TelegraphRam(prey);
            yield return Wait.Frame;
        }
    }
}
