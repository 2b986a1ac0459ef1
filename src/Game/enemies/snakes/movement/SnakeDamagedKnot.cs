namespace Vorax.Enemies;

/// <summary>Writhes in pain around the place where it was hit.</summary>
public sealed class SnakeDamagedKnot(float radius, float positionDist) : FlightMoveToPosition
{
    private const int positions = 1000;
    private const float additionalSpeed = 20;

    private KnotWalk knot;
    private float addedSpeed;
    private Loan loan;

    public override void Enter()
    {
        knot = new KnotWalk(Object.Position, radius, positions, positionDist);
        knot.Step();
        positionTarget = knot.Point;
        // Who dies writhes slowly.
        float scale = Math.Min(((SnakeMovementController)owner).speedScale, 1);
        addedSpeed = (movementSettings.moveSpeed + additionalSpeed) * scale - movementSettings.moveSpeed;
        movementSettings.moveSpeed += addedSpeed;
        loan = movementSettings.Borrow(FlightValues.Flocking);
        movementSettings.flockWithNeighbors = false;
        base.Enter();
    }

    public override void Execute()
    {
        knot.Follow(Object.Position, owner.Clock.DeltaTime);
        positionTarget = knot.Point;
        base.Execute();
    }

    public override void Exit()
    {
        movementSettings.moveSpeed -= addedSpeed;
        movementSettings.GiveBack(loan);
    }
}
