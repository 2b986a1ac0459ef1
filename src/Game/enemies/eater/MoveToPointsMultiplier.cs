namespace Vorax.Enemies;

/// <summary>Chases the nearest shard, and looks again every second which one that is.</summary>
public sealed class MoveToPointsMultiplier : BaseAIState
{
    private const float searchRate = 1;
    private const float FollowRange = 1;
    private const float BiteRange = 2;

    private readonly Action<IShard> targetReachedCallback;
    private readonly Action noPickupsCallback;
    private readonly Action arrive;
    private double lastSearchTime;

    public MoveToPointsMultiplier(EnemyAI owner, Action<IShard> targetReachedCallback, Action noPickupsCallback) : base(owner)
    {
        this.targetReachedCallback = targetReachedCallback;
        this.noPickupsCallback = noPickupsCallback;
        arrive = Arrive;
    }

    public IShard? pickupTarget { get; private set; }

    public override void Enter() => lastSearchTime = double.NegativeInfinity;

    public override void Execute()
    {
        if (owner.Clock.Time - lastSearchTime >= searchRate || pickupTarget is { isFree: false })
            UpdateTarget();
    }

    public override void Exit()
    {
        pickupTarget = null;
        movementController?.Idle();
    }

    private void UpdateTarget()
    {
        lastSearchTime = owner.Clock.Time;
        pickupTarget = FindNearest();
        if (pickupTarget is null)
            noPickupsCallback();
        else
            movementController?.FollowTarget(pickupTarget.Object, FollowRange, new PositionInRangeCallback(BiteRange, arrive));
    }

    private IShard? FindNearest()
    {
        IShard? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var shard in EntityManager.Instance?.loot ?? [])
        {
            var place = shard.Object.Position;
            float distance = Vector3.DistanceSquared(place, owner.Position);
            if (distance >= least || !shard.isFree || !owner.MayFollowTo(place))
                continue;
            least = distance;
            nearest = shard;
        }
        return nearest;
    }

    private void Arrive()
    {
        if (pickupTarget is { } reached)
            targetReachedCallback(reached);
    }
}
