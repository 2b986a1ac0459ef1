/*
 * Keeps a list for each kind of thing in the scene and raises an event when one comes or goes.
 * Things register themselves, as Enemy and EnemyShield do in RegisterSelf and UnregisterSelf, and
 * AddOnce and Remove tell whether a list really changed. Lists change before their events are
 * raised, so a listener already sees the new state. Enemies are counted against the caps as well,
 * after their event.
 */
using System.Diagnostics.CodeAnalysis;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>
/// What lives in an online scene, by kind, and the place through which every damage, kill and rebound is reported. Each peer
/// registers what exists on it; whoever registers a thing twice or removes one that is not there changes nothing.
/// </summary>
public sealed partial class EntityManager : PerformantSingleton<EntityManager>
{
    /// <summary>
    /// A list is made when its type is first registered and stays when it runs empty.
    /// </summary>
    private readonly Dictionary<Type, List<NetworkIdentity>> networkIdentities = [];

    public delegate void EnemyRegisteredHandler(Enemy enemy);

    public delegate void PlayerRegisteredHandler(IPlayer player);

    public delegate void NetworkedPlayerRegisteredHandler(NetworkedPlayer networkedPlayer);

    public delegate void PickupRegisteredHandler(Pickup pickup);

    public delegate void ShieldRegisteredHandler(EnemyShield shield);

    public delegate void HookPointRegisteredHandler(HookPoint hookPoint);

    public delegate void ShardRegisteredHandler(ShardPickup shard);

    public event EnemyRegisteredHandler? OnEnemyRegistered;

    public event EnemyRegisteredHandler? OnEnemyUnregistered;

    public event PlayerRegisteredHandler? OnPlayerRegistered;

    public event PlayerRegisteredHandler? OnPlayerUnregistered;

    public event NetworkedPlayerRegisteredHandler? OnNetworkedPlayerRegistered;

    /// <summary>
    /// May come for one that was never announced as registered, or more than once for the same one.
    /// </summary>
    public event NetworkedPlayerRegisteredHandler? OnNetworkedPlayerUnregistered;

    /// <summary>
    /// Raised here for shards, after their own event.
    /// </summary>
    public event PickupRegisteredHandler? OnPickupRegistered;

    public event PickupRegisteredHandler? OnPickupUnregistered;

    public event ShieldRegisteredHandler? OnShieldRegistered;

    public event ShieldRegisteredHandler? OnShieldUnregistered;

    public event HookPointRegisteredHandler? OnHookPointRegistered;

    public event HookPointRegisteredHandler? OnHookPointUnregistered;

    public event ShardRegisteredHandler? OnShardRegistered;

    public event ShardRegisteredHandler? OnShardUnregistered;

    /// <summary>This client's own rig; none on a server.</summary>
    public IPlayer? player { get; private set; }

    // All in the order in which they were registered. They are for reading.
    public List<NetworkedPlayer> networkedPlayers { get; } = [];

    /// <summary>
    /// The constructor hands this very list to the caps, so it has to be changed in place and never
    /// replaced.
    /// </summary>
    public List<Enemy> enemies { get; } = [];

    public List<HookPoint> hookPoints { get; } = [];

    public List<ObjectiveEntity> objectives { get; } = [];

    public List<EnemyShield> shields { get; } = [];

    public List<ShardPickup> shards { get; } = [];

    /// <summary>The body of this client's own player.</summary>
    public PlayerAvatar? localMultiplayerAvatar { get; private set; }

    public NetworkIdentity? localMultiplayerAvatarIdentity { get; private set; }

    /// <summary>This client's own player among the networked ones; none on a server.</summary>
    public NetworkedPlayer? networkedPlayer
    {
        // Searched anew at each call. Entries that no longer exist are passed over, and so are
        // those whose controller has no target yet.
        get
        {
            foreach (var candidate in networkedPlayers)
            {
                if (candidate.Exists() && candidate.networkedPlayerControllerIdentity.Target is { IsOwned: true })
                    return candidate;
            }
            return null;
        }
    }

    /// <summary>The bodies of all players.</summary>
    public List<NetworkIdentity>? multiplayerAvatarIdentities => networkIdentities.GetValueOrDefault(typeof(PlayerAvatar));

    public bool IsLocalPlayer(NetworkedPlayer? candidate) => candidate is not null && IsLocalPlayer(candidate.Identity);

    /// <summary>
    /// Null is ruled out first: without an own player the right side would compare null with null
    /// and call it a match.
    /// </summary>
    public bool IsLocalPlayer(NetworkIdentity? identity) => identity is not null && networkedPlayer?.Identity == identity;

    public bool TryGetNetworkedPlayer(NetworkIdentity? identity, [NotNullWhen(true)] out NetworkedPlayer? found)
    {
        found = identity is null ? null : networkedPlayers.Find(candidate => candidate.Identity == identity);
        return found is not null;
    }

    /// <summary>
    /// True for any type that was ever registered, even if its list is empty by now. The list is
    /// the live one, so walk a copy if entries may leave meanwhile.
    /// </summary>
    public bool GetNetworkIdentities(Type type, [NotNullWhen(true)] out List<NetworkIdentity>? identities) =>
        networkIdentities.TryGetValue(type, out identities);

    /// <summary>A second rig is refused while one is registered.</summary>
    public void RegisterPlayer(IPlayer? rig)
    {
        if (rig is null || player is not null)
            return;
        player = rig;
        OnPlayerRegistered?.Invoke(rig);
    }

    public void UnregisterPlayer(IPlayer? rig)
    {
        // A rig that was refused must not clear the one that holds the place: if A is registered
        // and B was turned away, B's leaving changes nothing.
        if (rig is null || player != rig)
            return;
        player = null;
        OnPlayerUnregistered?.Invoke(rig);
    }

    /// <summary>
    /// Both are set together so that they never disagree; null clears both.
    /// </summary>
    public void SetLocalMultiplayerAvatar(PlayerAvatar? avatar) =>
        (localMultiplayerAvatar, localMultiplayerAvatarIdentity) = (avatar, avatar?.Identity);

    public void RegisterNetworkedPlayer(NetworkedPlayer? joining)
    {
        if (AddOnce(networkedPlayers, joining))
            OnNetworkedPlayerRegistered?.Invoke(joining);
    }

    /// <summary>Announced in any case: one that left before it was set up counts too.</summary>
    public void UnregisterNetworkedPlayer(NetworkedPlayer? leaving)
    {
        if (leaving is null)
            return;
        // Whether it was in the list is ignored on purpose of the announcement below.
        networkedPlayers.Remove(leaving);
        OnNetworkedPlayerUnregistered?.Invoke(leaving);
    }

    public void RegisterEnemy(Enemy? enemy)
    {
        if (!AddOnce(enemies, enemy))
            return;
        // Listeners hear of the enemy before it is counted, because the caps hold a callback that
        // despawns enemies and counting may use it.
        OnEnemyRegistered?.Invoke(enemy);
        CountIn(enemy);
    }

    public void UnregisterEnemy(Enemy? enemy)
    {
        if (!Remove(enemies, enemy))
            return;
        // The enemy is out of the list by now, for the listeners as well as for the caps.
        OnEnemyUnregistered?.Invoke(enemy);
        CountOut(enemy);
    }

    public void RegisterHookPoint(HookPoint? hookPoint)
    {
        if (AddOnce(hookPoints, hookPoint))
            OnHookPointRegistered?.Invoke(hookPoint);
    }

    public void UnregisterHookPoint(HookPoint? hookPoint)
    {
        if (Remove(hookPoints, hookPoint))
            OnHookPointUnregistered?.Invoke(hookPoint);
    }

    /// <summary>
    /// Objectives have no events; whoever needs them reads the list.
    /// </summary>
    public void RegisterObjective(ObjectiveEntity? objective) => AddOnce(objectives, objective);

    public void UnregisterObjective(ObjectiveEntity? objective) => Remove(objectives, objective);

    public void RegisterShield(EnemyShield? shield)
    {
        if (AddOnce(shields, shield))
            OnShieldRegistered?.Invoke(shield);
    }

    public void UnregisterShield(EnemyShield? shield)
    {
        if (Remove(shields, shield))
            OnShieldUnregistered?.Invoke(shield);
    }

    public void RegisterShard(ShardPickup? shard)
    {
        if (!AddOnce(shards, shard))
            return;
        // First the shard's own event, then the one for pickups; leaving keeps the same order.
        OnShardRegistered?.Invoke(shard);
        OnPickupRegistered?.Invoke(shard);
    }

    public void UnregisterShard(ShardPickup? shard)
    {
        if (!Remove(shards, shard))
            return;
        OnShardUnregistered?.Invoke(shard);
        OnPickupUnregistered?.Invoke(shard);
    }

    public void RegisterNetworkEntity(Type type, NetworkIdentity? identity)
    {
        if (identity is null)
            return;
        if (!networkIdentities.TryGetValue(type, out var known))
            networkIdentities[type] = known = [];
        // Type is the key just as the caller gives it: a subclass registered under its own type is
        // not found under its base.
        AddOnce(known, identity);
    }

    public void UnregisterNetworkEntity(Type type, NetworkIdentity? identity)
    {
        // An unknown type or a null identity changes nothing.
        if (networkIdentities.TryGetValue(type, out var known))
            Remove(known, identity);
    }

    protected override void Initialize() { }

    /// <summary>
    /// True only if the item is new and not null, which lets callers raise their event without a
    /// check of their own. The search runs through the whole list, and new items go to the end,
    /// which keeps the order of registration.
    /// </summary>
    private static bool AddOnce<T>(List<T> list, [NotNullWhen(true)] T? item) where T : class
    {
        if (item is null || list.Contains(item))
            return false;
        list.Add(item);
        return true;
    }

    /// <summary>
    /// Taking out the first match is enough, since AddOnce lets nothing in twice.
    /// </summary>
    private static bool Remove<T>(List<T> list, [NotNullWhen(true)] T? item) where T : class => item is not null && list.Remove(item);
}
