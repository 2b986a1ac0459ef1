namespace Vorax;

/// <summary>Chases something that moves, or keeps a distance to it.</summary>
public sealed class FlightFollowTarget : FlightMoveToPosition
{
    private GameObject? transformTarget;
    private IFlightTarget? playerEntity;
    private float followRange;
    private float leadTime;

    // Whoever flew past the edge would stand there until his prey has moved on, and stutter.
    protected override float wayLeft => followRange > 0 && transformTarget.Exists()
        ? Vector3.Distance(Object.Position, transformTarget.Position) - followRange
        : float.PositiveInfinity;

    public FlightFollowTarget After(GameObject? target, float range, PositionInRangeCallback? inRange, float lead)
    {
        transformTarget = target;
        playerEntity = target.OrNone()?.Get<IFlightTarget>();
        followRange = range;
        leadTime = lead;
        SetGoal(target.OrNone()?.Position ?? Vector3.Zero, inRange);
        return this;
    }

    public override void Execute()
    {
        // Whoever has lost him looks where he was.
        if (transformTarget.Exists())
            positionTarget = GoalAt(transformTarget);
        base.Execute();
    }

    private Vector3 GoalAt(GameObject target)
    {
        var away = Object.Position - target.Position;
        var goal = leadTime > 0 && playerEntity is not null ? playerEntity.GetPredictedPosition(leadTime) : target.Position;
        bool mayFollow = self?.MayFollowTo(target.Position) ?? true;
        if (followRange <= 0)
        {
            movementActive = mayFollow;
            return goal;
        }
        movementActive = mayFollow && away.Length() > followRange;
        return movementActive ? goal + Maths.NormalizeSafely(away) * followRange : goal;
    }
}
