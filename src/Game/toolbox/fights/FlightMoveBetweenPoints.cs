/*
 * Leads a flight through a list of points and starts over after the last. Along sets the list and
 * the first goal; Execute lets the base state fly, then either rests or looks whether the point is
 * reached. A rest sets moveSpeed to 0, and speedBeforeHold both keeps the old speed and marks that
 * a rest is on.
 */
namespace Vorax.Toolbox;

/// <summary>A patrol from point to point without end.</summary>
public class FlightMoveBetweenPoints : FlightMoveToPosition
{
    private IReadOnlyList<Vector3> pointPositions = [];
    private float destinationReachedHoldDuration;
    private float pointReachedDistance;
    private int heading;
    private float holdLeft;

    // A state that is left during a rest must give the speed back, or the enemy never flies again.
    private float? speedBeforeHold;

    public FlightMoveBetweenPoints Along(IReadOnlyList<Vector3> points, float holdDuration, float reachedDistance, PositionInRangeCallback? inRange = null)
    {
        // The list is kept and not copied, so later changes to it change the route.
        pointPositions = points;
        destinationReachedHoldDuration = holdDuration;
        pointReachedDistance = reachedDistance;
        heading = 0;
        SetGoal(points.Count > 0 ? points[0] : Object.Position, inRange);
        return this;
    }

    public override void Execute()
    {
        base.Execute();
        if (speedBeforeHold is not null)
            Rest();
        else if (pointPositions.Count > 0 && Vector3.Distance(Object.Position, positionTarget) <= pointReachedDistance)
            Arrive();
    }

    public override void Exit()
    {
        base.Exit();
        EndRest();
    }

    private void Arrive()
    {
        // Without a hold it turns to the next point in the same call and leaves moveSpeed alone.
        if (destinationReachedHoldDuration <= 0)
        {
            HeadForNext();
            return;
        }
        speedBeforeHold = movementSettings.moveSpeed;
        movementSettings.moveSpeed = 0;
        holdLeft = destinationReachedHoldDuration;
    }

    private void Rest()
    {
        holdLeft -= owner.Clock.DeltaTime;
        if (holdLeft > 0)
            return;
        EndRest();
        HeadForNext();
    }

    private void EndRest()
    {
        if (speedBeforeHold is { } speed)
            movementSettings.moveSpeed = speed;
        // Cleared so that a second call does nothing, as when Exit follows a finished rest.
        speedBeforeHold = null;
    }

    private void HeadForNext()
    {
        // Three points give 0, 1, 2, 0. The list must not be empty here, or the modulus would
        // divide by zero.
        heading = (heading + 1) % pointPositions.Count;
        positionTarget = pointPositions[heading];
    }
}
