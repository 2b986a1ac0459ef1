namespace Vorax.Places;

/// <summary>Goes to and fro between where it came into play and the place opposite, seen from the middle of the arena.</summary>
public sealed class SentryMovement : MoveBetweenPoints, IMessageReceiver
{
    public bool isXAxisLocked;
    public bool isYAxisLocked = true;
    public bool isZAxisLocked;

    private bool isPlanned;

    protected override void OnEnable()
    {
        base.OnEnable();
        isPlanned = false;
    }

    protected override void OnPhysicsStep()
    {
        if (!isPlanned)
            Plan();
        base.OnPhysicsStep();
    }

    // Only now does it stand where it was put.
    private void Plan()
    {
        isPlanned = true;
        pointPositions.Clear();
        if ((Get<GrappleEnemy>()?.ground ?? Ground.home) is not { } ground)
        {
            Log.Warning(
                $"{Object.Name}'s SentryMovement script belongs to no ground! Unable to set up sentry movement.", this);
            return;
        }
        var here = Position;
        var there = 2 * ground.box.Center - here;
        pointPositions.Add(here);
        pointPositions.Add(new Vector3(isXAxisLocked ? here.X : there.X, isYAxisLocked ? here.Y : there.Y, isZAxisLocked ? here.Z : there.Z));
    }

    public void OnTrailTriggerStay(Body rigidbody) => Log.Info($"Sentry hit: {rigidbody.Object.Name}", this);

    void IMessageReceiver.Receive(string message, object? argument)
    {
        if (message == nameof(OnTrailTriggerStay) && argument is Body touched)
            OnTrailTriggerStay(touched);
    }
}
