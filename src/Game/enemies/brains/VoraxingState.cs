namespace Vorax.Enemies;

/// <summary>Flies from place to place of the brain's formation, and looks out for the target.</summary>
public class VoraxingState : BaseAIState
{
    private const float ChaseRange = 60;

    private readonly VoraxMonitor? voraxMonitor;
    private readonly Action chase;
    private readonly Action moveOn;

    /// <param name="owner">Who flies.</param>
    /// <param name="voraxMonitor">Binds him to his brain.</param>
    /// <param name="chase">What he does about a target that comes near.</param>
    public VoraxingState(EnemyAI owner, VoraxMonitor? voraxMonitor, Action chase) : base(owner)
    {
        this.chase = chase;
        this.voraxMonitor = voraxMonitor;
        moveOn = MoveOn;
    }

    public override void Enter() => MoveOn();

    public override void Execute()
    {
        if (target is { } prey && Vector3.Distance(owner.Position, prey.Position) < ChaseRange)
            chase();
    }

    private void MoveOn()
    {
        if (voraxMonitor is null || movementController is not { } movement)
            return;
        var next = voraxMonitor.GetNextPosition();
        if (owner.isAlive)
            movement.MoveToPosition(next, new PositionInRangeCallback(movement.movementSettings.positionReachedRange, moveOn));
    }
}
