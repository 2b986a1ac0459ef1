namespace Vorax.Bosses;

/// <summary>Hunts. Once it is wounded it drops bombs behind it, and the more it is wounded, the sooner it rams.</summary>
public sealed class SnakeBossFollow(SnakeBoss owner, GameObject? transformTarget, Template? gameObjectToSpawn) : BaseSnakeBossState(owner)
{
    private const float SoonerWhenWounded = 6;
    private const float WeaveWhenExposed = 3;

    private float spawnTimer;
    private float tempSlitherMultiplier;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.FollowTarget(transformTarget);
        tempSlitherMultiplier = snakeMovementController.slitherSpeedMultipler;
        bool isExposed = owner is { isAlive: true, weakpointMonitor: { remainingWeakPointCount: 0 } };
        if (isExposed && IMatch.Now is { isActive: true })
            snakeMovementController.slitherSpeedMultipler = WeaveWhenExposed;
    }

    public override void Execute()
    {
        base.Execute();
        spawnTimer += delta;
        if (gameObjectToSpawn is not null && difficultyScale > 0 && spawnTimer > (owner.orbitSpawnTime - difficultyScale) / owner.timesMore)
        {
            spawnTimer = 0;
            owner.DropBomb(gameObjectToSpawn);
        }
        if (stateTime > owner.longestFollow - SoonerWhenWounded * difficultyScale && transformTarget.OrNone() is { } hunted
            && Vector3.Distance(hunted.Position, owner.Position) <= owner.ramRange && hunted.Get<PlayerEntity>() is { } entity)
            owner.TelegraphRam(entity);
    }

    public override void Exit() => snakeMovementController.slitherSpeedMultipler = tempSlitherMultiplier;
}
