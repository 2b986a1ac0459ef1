namespace Vorax.Enemies;

/// <summary>Chases the nearest shard, and looks again every second which one that is.</summary>
public sealed class MoveToPointsMultiplier : BaseAIState
{
    private const float searchRate = 1;
    private const float FollowRange = 1;
    private const float BiteRange = 2;

    private readonly Action<ShardPickup> targetReachedCallback;
    private readonly Action noPickupsCallback;
    private readonly Action arrive;
    private double lastSearchTime;
    private ShardPickup? fallen;

    public MoveToPointsMultiplier(EnemyAI owner, Action<ShardPickup> targetReachedCallback, Action noPickupsCallback) : base(owner)
    {
        this.targetReachedCallback = targetReachedCallback;
        this.noPickupsCallback = noPickupsCallback;
        arrive = Arrive;
    }

    public ShardPickup? pickupTarget { get; private set; }

    public override void Enter() => lastSearchTime = double.NegativeInfinity;

    public override void Execute()
    {
        if (owner.Clock.Time - lastSearchTime >= searchRate)
            UpdateTarget();
    }

    public override void Exit()
    {
        SetTarget(null);
        movementController?.Idle();
    }

    private void UpdateTarget()
    {
        lastSearchTime = owner.Clock.Time;
        SetTarget(FindNearest());
        if (pickupTarget is null)
            noPickupsCallback();
        else
            movementController?.FollowTarget(pickupTarget.Object, FollowRange, new PositionInRangeCallback(BiteRange, arrive));
    }

    private ShardPickup? FindNearest()
    {
        ShardPickup? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var shard in EntityManager.Instance?.shards ?? [])
        {
            float distance = Vector3.DistanceSquared(shard.Position, owner.Position);
            // One that has just died is still in the list.
            if (distance >= least || !shard.isInitialized || shard == fallen || owner.ground?.LetsFollow(owner.Position, shard.Position) == false)
                continue;
            least = distance;
            nearest = shard;
        }
        return nearest;
    }

    private void SetTarget(ShardPickup? shard)
    {
        pickupTarget?.onDeath.Remove(Shard_OnDeath);
        pickupTarget = shard;
        shard?.onDeath.Add(Shard_OnDeath);
    }

    private void Shard_OnDeath()
    {
        fallen = pickupTarget;
        SetTarget(null);
        UpdateTarget();
        fallen = null;
    }

    private void Arrive()
    {
        if (pickupTarget is { } reached)
            targetReachedCallback(reached);
    }
}
