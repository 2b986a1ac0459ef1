namespace Vorax.Enemies;

/// <summary>Turns on its prey and makes for where it will be.</summary>
public sealed class SnakeAimRam : FlightMoveToPosition
{
    private const float additionalSpeed = 20;
    private const float rotationModifier = 10;
    private const float LeadTime = 1;

    public required PlayerEntity playerTarget { get; init; }

    public override void Enter()
    {
        Aim();
        movementSettings.moveSpeed += additionalSpeed;
        movementSettings.rotationSpeed += rotationModifier;
        base.Enter();
    }

    public override void Execute()
    {
        Aim();
        base.Execute();
    }

    public override void Exit()
    {
        movementSettings.moveSpeed -= additionalSpeed;
        movementSettings.rotationSpeed -= rotationModifier;
    }

    private void Aim() => positionTarget = playerTarget.OrNone()?.GetPredictedPosition(LeadTime) ?? positionTarget;
}
