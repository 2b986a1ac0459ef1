namespace Vorax.Places;

/// <summary>A patrol from point to point without end, with a rest at each.</summary>
public class MoveBetweenPoints : MoveToPosition
{
    private const float pointReachedDistance = 1;

    public float destinationReachedHoldDuration;

    private int heading;
    private float holdLeft;

    // Kept during a rest.
    private float? speedBeforeHold;

    /// <summary>It takes two of them to patrol.</summary>
    public List<Vector3> pointPositions { get; } = [];

    protected override void OnEnable()
    {
        base.OnEnable();
        heading = 0;
    }

    protected override void OnDisable() => EndRest();

    protected override void OnPhysicsStep()
    {
        if (speedBeforeHold is not null)
            Rest();
        else if (pointPositions.Count > 1)
            Patrol();
        base.OnPhysicsStep();
    }

    private void Patrol()
    {
        positionTarget = pointPositions[heading];
        if (Vector3.Distance(Position, positionTarget) > pointReachedDistance)
            return;
        heading = (heading + 1) % pointPositions.Count;
        if (destinationReachedHoldDuration <= 0)
            return;
        speedBeforeHold = moveSpeed;
        moveSpeed = 0;
        holdLeft = destinationReachedHoldDuration;
    }

    private void Rest()
    {
        holdLeft -= Clock.PhysicsDelta;
        if (holdLeft <= 0)
            EndRest();
    }

    private void EndRest()
    {
        moveSpeed = speedBeforeHold ?? moveSpeed;
        speedBeforeHold = null;
    }
}
