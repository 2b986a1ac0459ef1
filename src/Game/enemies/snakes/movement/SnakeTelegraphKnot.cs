namespace Vorax.Enemies;

/// <summary>Ties a small knot on the spot: the warning before a ram.</summary>
public sealed class SnakeTelegraphKnot : FlightMoveToPosition
{
    private const int positions = 500;
    private const float radius = 1.8f;
    private const float Range = 10;

    /// <summary>The next point must be that far off, or the farthest that there is.</summary>
    private const float LeastWay = 6;

    private Vector3 originalPosition;
    private Vector3 originalDirection;
    private KnotWalk knot;
    private Loan loan;

    public override void Enter()
    {
        originalPosition = Object.Position;
        originalDirection = Object.Forward;
        loan = movementSettings.Borrow(FlightValues.Flocking);
        movementSettings.flockWithNeighbors = false;
        knot = new KnotWalk(Vector3.Zero, radius, positions, Range);
        positionTarget = originalPosition;
        base.Enter();
    }

    public override void Execute()
    {
        if (Vector3.Distance(Object.Position, positionTarget) <= Range)
            GoOn();
        base.Execute();
    }

    public override void Exit() => movementSettings.GiveBack(loan);

    private void GoOn()
    {
        float longest = 0;
        for (int tries = 0; tries < positions && longest < LeastWay; tries++)
        {
            knot.Step();
            var point = Place(knot.Point);
            float way = Vector3.Distance(point, Object.Position);
            if (way <= longest)
                continue;
            longest = way;
            positionTarget = point;
        }
    }

    // The knot stands across the others: its depth lies along x.
    private Vector3 Place(Vector3 point) =>
        (originalPosition + new Vector3(point.Z, point.X, point.Y)).RotateAroundPivot(originalPosition, originalDirection);
}
