namespace Vorax.Enemies;

/// <summary>Chases the target and calls back in every frame in which it has reached it.</summary>
public sealed class FollowTargetToCallback(EnemyAI owner, Action? callback, float leadTime = 0) : BaseAIState(owner)
{
    private const float Patrol = 50;

    public override void Enter()
    {
        if (movementController is not { } movement)
            return;
        // Whoever finds nobody flies about where it belongs.
        if (target is null && owner.ground is { isShared: true } home)
        {
            movement.MoveToPosition(Ground.GetNearbyPointInBounds(home.box, owner.Position, Patrol, boundsScale: 1));
            return;
        }
        PositionInRangeCallback? inRange = callback is null ? null : new(movement.movementSettings.positionReachedRange, callback);
        movement.FollowTarget(target?.Object, 0, inRange, leadTime);
    }
}
