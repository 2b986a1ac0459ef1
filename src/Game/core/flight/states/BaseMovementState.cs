namespace Vorax;

/// <summary>One way to move. Begins anew each time its controller enters it.</summary>
public abstract class BaseMovementState : IState
{
    public FlightController owner { get; init; } = null!;

    protected GameObject Object => owner.Object;

    protected MovementSettings movementSettings => owner.movementSettings;

    protected float moveSpeedMultiplier => owner.moveSpeedMultiplier;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }
}
