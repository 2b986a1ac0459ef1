namespace Vorax.Enemies;

/// <summary>Flies somewhere and calls back in every frame in which it is there.</summary>
public class MoveToPositionToCallback(EnemyAI owner, Vector3 position, Action? callback) : BaseAIState(owner)
{
    protected Vector3 destination { get; set; } = position;

    protected virtual float ArrivalRange => movementController!.movementSettings.positionReachedRange;

    public override void Enter()
    {
        if (movementController is not { } movement)
            return;
        PositionInRangeCallback? inRange = callback is null ? null : new(ArrivalRange, callback);
        movement.MoveToPosition(destination, inRange);
    }
}
