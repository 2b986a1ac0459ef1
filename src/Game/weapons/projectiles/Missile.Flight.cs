namespace Vorax.Weapons;

// The way from the barrel to the target.
public partial class Missile
{
    private const float StraightAhead = 2500;
    private const float TargetingPositionReached = 2;
    private const float OrderedPositionReached = 5;

    private readonly IEnumerable<Wait> flight;
    private readonly Action arrive;
    private readonly Action detonate;
    private Routine? flightRoutine;
    private bool hasArrived;

    public Missile()
    {
        flight = Fly();
        arrive = () => hasArrived = true;
        detonate = () => Detonate(true);
    }

    /// <summary>Sends it somewhere to go off there, whatever it was after.</summary>
    public void DetonateAtPosition(Vector3 position)
    {
        StopRoutine(flightRoutine);
        movementController?.MoveToPosition(position, new PositionInRangeCallback(OrderedPositionReached, detonate));
    }

    protected void SetFlight(bool isOn)
    {
        StopRoutine(flightRoutine);
        if (isOn)
            flightRoutine = StartRoutine(flight);
        else
            movementController?.Idle();
    }

    private IEnumerable<Wait> Fly()
    {
        yield return Wait.Seconds(movementDelay);
        if (movementController is not { } steering)
            yield break;
        steering.MoveToPosition(Position + Object.Forward * StraightAhead);
        yield return Wait.Seconds(targetSeekDelay);

        var thrower = owner as GrappleEnemy;
        if (targetingPosition != default)
            yield return Wait.Run(TakePosition(steering, thrower));
        if (!findsOwnPrey && thrower?.target is { } hunted)
            target = hunted;
        if (HasTarget)
            steering.FollowTarget(target!.Object, followRange: 0, leadTime: (target as PlayerBody)?.aimAhead ?? 0);
    }

    private IEnumerator<Wait> TakePosition(MovementController steering, GrappleEnemy? thrower)
    {
        bool flocked = steering.movementSettings.flockWithNeighbors;
        steering.movementSettings.flockWithNeighbors = false;
        // Also when its life ends on the way: the next one would fly alone.
        try
        {
            hasArrived = false;
            steering.MoveToPosition(targetingPosition, new PositionInRangeCallback(TargetingPositionReached, arrive));
            while (!hasArrived)
                yield return Wait.Frame;
            if (thrower?.target is { } prey)
                steering.LookAtTarget(prey);
            yield return Wait.Seconds(targetingDelay);
        }
        finally
        {
            steering.movementSettings.flockWithNeighbors = flocked;
        }
    }
}
