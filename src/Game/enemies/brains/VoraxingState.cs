namespace Vorax.Enemies;

/// <summary>Flies from place to place of the brain's formation.</summary>
public class VoraxingState : BaseAIState
{
    private readonly VoraxMonitor? voraxMonitor;
    private readonly Action moveOn;

    public VoraxingState(EnemyAI owner, VoraxMonitor? voraxMonitor) : base(owner)
    {
        this.voraxMonitor = voraxMonitor;
        moveOn = MoveOn;
    }

    public override void Enter() => MoveOn();

    private void MoveOn()
    {
        if (voraxMonitor is null || movementController is not { } movement)
            return;
        var next = voraxMonitor.GetNextPosition();
        if (owner.isAlive)
            movement.MoveToPosition(next, new PositionInRangeCallback(movement.movementSettings.positionReachedRange, moveOn));
    }
}
