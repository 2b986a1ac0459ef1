namespace Vorax.Enemies;

/// <summary>Wanders to a place not far away, inside the arena.</summary>
public sealed class MoveNearby(EnemyAI owner, Action callback, float range) : BaseAIState(owner)
{
    private const float ReachedRange = 10;

    public override void Enter()
    {
        var point = owner.FindPlaceNearby(range);
        movementController?.MoveToPosition(point, new PositionInRangeCallback(ReachedRange, callback));
    }

    public override void Exit() => movementController?.Idle();
}
