namespace Vorax.Entities;

/// <summary>
/// What lives in the campaign scene, by kind, and the place through which every damage, kill and rebound is reported.
/// Whoever registers a thing twice or removes one that is not there changes nothing.
/// </summary>
public sealed partial class EntityManager : Singleton<EntityManager>
{
    private readonly HashSet<GrappleEnemy> registeredEnemies = new(256);
    private readonly HashSet<HookPoint> registeredHookPoints = [];
    private readonly List<ObjectiveEntity> registeredObjectives = [];
    private readonly List<GunPickup> registeredGunPickups = [];
    private readonly HashSet<ShardPickup> registeredShards = [];
    private readonly List<IShard> registeredLoot = [];
    private readonly List<CollectionTokenPickup> registeredTokens = [];
    private readonly List<EnemyShield> registeredShields = [];

    // Enemies that help each other listen themselves: hundreds come and go in a fight.
    private readonly AuthoredEvent<GrappleEnemy> enemyRegistered = new();
    private readonly AuthoredEvent<GrappleEnemy> enemyUnregistered = new();

    private bool isZipRangeShown;

    public event Action<GrappleEnemy> OnEnemyRegistered
    {
        add => enemyRegistered.Add(value);
        remove => enemyRegistered.Remove(value);
    }

    public event Action<GrappleEnemy> OnEnemyUnregistered
    {
        add => enemyUnregistered.Add(value);
        remove => enemyUnregistered.Remove(value);
    }

    public event Action<ShardPickup>? OnShardRegistered;

    public event Action<ShardPickup>? OnShardUnregistered;

    /// <summary>Something more to eat.</summary>
    public event Action? OnLootRegistered;

    public event Action<Pickup>? OnPickupRegistered;

    public event Action<Pickup>? OnPickupUnregistered;

    public event Action<EnemyShield>? OnShieldRegistered;

    public event Action<EnemyShield>? OnShieldUnregistered;

    public event Action<HookPoint>? OnHookPointRegistered;

    public event Action<HookPoint>? OnHookPointUnregistered;

    // These are for reading. What fights go through all the time is the collection itself: an interface would make garbage.
    public HashSet<GrappleEnemy> enemies => registeredEnemies;

    public HashSet<HookPoint> hookPoints => registeredHookPoints;

    public IReadOnlyList<ObjectiveEntity> objectives => registeredObjectives;

    public IReadOnlyList<GunPickup> gunPickups => registeredGunPickups;

    public IReadOnlyCollection<ShardPickup> shards => registeredShards;

    /// <summary>All shards that can be eaten, those of events as well.</summary>
    public List<IShard> loot => registeredLoot;

    public IReadOnlyList<CollectionTokenPickup> collectionTokens => registeredTokens;

    public List<EnemyShield> shields => registeredShields;

    /// <summary>How many shards wait that heal whoever collects them.</summary>
    public int healthShardCount
    {
        get
        {
            int count = 0;
            foreach (var shard in registeredShards)
                count += shard.healPlayer ? 1 : 0;
            return count;
        }
    }

    protected override void Initialize() { }

    public void RegisterEnemy(GrappleEnemy? enemy)
    {
        if (enemy is null || !registeredEnemies.Add(enemy))
            return;
        enemyRegistered.Raise(enemy);
        CountIn(enemy);
    }

    public void UnregisterEnemy(GrappleEnemy? enemy)
    {
        if (enemy is null || !registeredEnemies.Remove(enemy))
            return;
        enemyUnregistered.Raise(enemy);
        CountOut(enemy);
    }

    public void RegisterHookPoint(HookPoint? hookPoint)
    {
        if (hookPoint is null || !registeredHookPoints.Add(hookPoint))
            return;
        OnHookPointRegistered?.Invoke(hookPoint);
    }

    public void UnregisterHookPoint(HookPoint? hookPoint)
    {
        if (hookPoint is null || !registeredHookPoints.Remove(hookPoint))
            return;
        OnHookPointUnregistered?.Invoke(hookPoint);
    }

    public void RegisterObjective(ObjectiveEntity? objective) => AddOnce(registeredObjectives, objective);

    public void UnregisterObjective(ObjectiveEntity? objective) => registeredObjectives.Remove(objective!);

    public void RegisterShield(EnemyShield? shield)
    {
        if (AddOnce(registeredShields, shield))
            OnShieldRegistered?.Invoke(shield!);
    }

    public void UnregisterShield(EnemyShield? shield)
    {
        if (registeredShields.Remove(shield!))
            OnShieldUnregistered?.Invoke(shield!);
    }

    public void RegisterGunPickup(GunPickup? pickup)
    {
        if (AddOnce(registeredGunPickups, pickup))
            OnPickupRegistered?.Invoke(pickup!);
    }

    public void UnregisterGunPickup(GunPickup? pickup)
    {
        if (registeredGunPickups.Remove(pickup!))
            OnPickupUnregistered?.Invoke(pickup!);
    }

    public void RegisterCollectionToken(CollectionTokenPickup? token)
    {
        if (AddOnce(registeredTokens, token))
            OnPickupRegistered?.Invoke(token!);
    }

    public void UnregisterCollectionToken(CollectionTokenPickup? token)
    {
        if (registeredTokens.Remove(token!))
            OnPickupUnregistered?.Invoke(token!);
    }

    public void RegisterShard(ShardPickup? shard)
    {
        if (shard is null || !registeredShards.Add(shard))
            return;
        RegisterLoot(shard);
        OnShardRegistered?.Invoke(shard);
        OnPickupRegistered?.Invoke(shard);
    }

    public void RegisterLoot(IShard shard)
    {
        registeredLoot.Add(shard);
        OnLootRegistered?.Invoke();
    }

    public void UnregisterLoot(IShard shard) => registeredLoot.Remove(shard);

    public void UnregisterShard(ShardPickup? shard)
    {
        if (shard is null || !registeredShards.Remove(shard))
            return;
        UnregisterLoot(shard);
        OnShardUnregistered?.Invoke(shard);
        OnPickupUnregistered?.Invoke(shard);
    }

    private static bool AddOnce<T>(List<T> list, T? item) where T : class
    {
        if (item is null || list.Contains(item))
            return false;
        list.Add(item);
        return true;
    }

    protected override void OnFrame()
    {
        bool isSlow = player.Exists() && player.seesZipRange;
        if (isSlow || isZipRangeShown)
            MarkHookPointsInZipRange(isSlow ? player : null);
        isZipRangeShown = isSlow;
    }

    /// <param name="rig">None when slow motion is over: the marks go out.</param>
    private void MarkHookPointsInZipRange(GrapplePlayer? rig)
    {
        foreach (var hookPoint in registeredHookPoints)
        {
            // An aiming gun owns these in this frame.
            if (hookPoint.highlightState is HookPointHighlightState.Targeted or HookPointHighlightState.ZipTargetted)
                continue;
            if (rig is { zipEnabled: true } && Vector3.DistanceSquared(rig.Position, hookPoint.Position) < GrappleGunData.Reach * GrappleGunData.Reach)
                hookPoint.SetHighlightState(HookPointHighlightState.ZipInRange);
            else if (hookPoint.highlightState == HookPointHighlightState.ZipInRange)
                hookPoint.SetHighlightState(HookPointHighlightState.None);
        }
    }
}
