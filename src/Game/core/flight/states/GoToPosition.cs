namespace Vorax;

/// <summary>Base of the states that go somewhere: tells in every frame whether the enemy has arrived.</summary>
public abstract class GoToPosition : BaseMovementState
{
    private PositionInRangeCallback? positionInRangeCallback;
    private bool isTelling;

    public Vector3 positionTarget { get; protected set; }

    public bool positionInRange { get; private set; }

    public float positionDistance { get; private set; }

    protected void SetGoal(Vector3 position, PositionInRangeCallback? inRange)
    {
        positionTarget = position;
        positionInRangeCallback = inRange;
        positionInRange = false;
        positionDistance = Vector3.Distance(Object.Position, position);
    }

    public override void Enter() => CheckRange();

    public override void Execute() => CheckRange();

    private void CheckRange()
    {
        positionDistance = Vector3.Distance(Object.Position, positionTarget);
        positionInRange = positionInRangeCallback is { } arrival && positionDistance <= arrival.range;
        // Who arrives is often sent on from inside the call. Where that place is as near, the next update tells, or they would lead round for ever.
        if (!positionInRange || isTelling)
            return;
        isTelling = true;
        try
        {
            positionInRangeCallback!.Value.callback();
        }
        finally
        {
            isTelling = false;
        }
    }

    /// <summary>A push away from a point: full at the point, nothing from the separation distance on.</summary>
    public static Vector3 GetSeparationVector(Vector3 own, Vector3 point, float targetSeparationDistance)
    {
        var offset = own - point;
        float distance = offset.Length();
        return distance == 0 ? Vector3.Zero : offset * (Math.Clamp(1 - distance / targetSeparationDistance, 0, 1) / distance);
    }
}
