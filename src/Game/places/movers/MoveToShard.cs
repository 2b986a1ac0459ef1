namespace Vorax.Places;

/// <summary>Flies to the nearest shard; while there is none, after the player.</summary>
public sealed class MoveToShard : FollowTarget
{
    /// <summary>Seconds between two looks around.</summary>
    public float searchRate = 1;

    private ShardPickup? shard;
    private float untilSearch;

    public delegate void PickupTargetChangedHandler(ShardPickup? pickup);

    public event PickupTargetChangedHandler? OnPickupTargetChanged;

    public ShardPickup? pickupTarget
    {
        get => shard;
        set
        {
            shard?.onDeath.Remove(Shard_OnDeath);
            shard = value;
            OnPickupTargetChanged?.Invoke(value);
            if (value is null)
                return;
            transformTarget = value.Object;
            value.onDeath.Add(Shard_OnDeath);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        untilSearch = 0;
    }

    protected override void OnDisable() => pickupTarget = null;

    protected override void OnFrame()
    {
        untilSearch -= Clock.DeltaTime;
        if (untilSearch > 0)
            return;
        untilSearch = searchRate;
        UpdateTarget();
    }

    public void UpdateTarget()
    {
        if (GetNearestShard() is { } nearest)
            pickupTarget = nearest;
        else
            transformTarget = EntityManager.Instance?.player.OrNone()?.Object;
    }

    public ShardPickup? GetNearestShard()
    {
        ShardPickup? nearest = null;
        foreach (var candidate in EntityManager.Instance?.shards ?? [])
        {
            if (nearest is null || DistanceTo(candidate) < DistanceTo(nearest))
                nearest = candidate;
        }
        return nearest;
    }

    private float DistanceTo(ShardPickup candidate) => Vector3.DistanceSquared(Position, candidate.Position);

    private void Shard_OnDeath()
    {
        pickupTarget = null;
        UpdateTarget();
    }
}
