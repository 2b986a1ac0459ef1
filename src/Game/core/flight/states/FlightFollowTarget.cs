namespace Vorax;

/// <summary>Chases something that moves, or keeps a distance to it.</summary>
public sealed class FlightFollowTarget : FlightMoveToPosition
{
    /// <summary>Metres nearer than its range that it comes.</summary>
    private const float Inside = 0.3f;

    /// <summary>Metres that are no way any more: whoever looks where he flies would turn to the rounding of his place.</summary>
    private const float NoWay = 0.001f;

    private GameObject? transformTarget;
    private IFlightTarget? playerEntity;
    private float followRange;
    private float leadTime;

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
        else
            longestStep = float.PositiveInfinity;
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
        // No farther in one frame: it would wait for him in the next, and beside whoever flies on stop dead again and again.
        float nearest = followRange - Inside;
        longestStep = away.Length() - nearest;
        movementActive = mayFollow && longestStep > NoWay;
        return movementActive ? goal + Maths.NormalizeSafely(away) * nearest : goal;
    }
}
