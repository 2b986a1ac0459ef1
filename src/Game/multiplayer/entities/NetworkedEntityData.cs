using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>
/// The state of an entity that the server owns. Clients follow, hear of the same changes, and play what a change of health looks
/// like.
/// </summary>
public class NetworkedEntityData : NetworkComponent, IEntityData
{
    private readonly Synced<float> networkedHealth;
    private readonly Synced<float> networkedHealthMax;
    private readonly Synced<bool> networkedIsInvulnerable;
    private readonly Synced<IEntityData.LifeCycleState> networkedLifeCycleState;
    private IEntity? entity;

    public NetworkedEntityData()
    {
        networkedHealth = Sync<float>(NetworkedHealthChanged);
        networkedHealthMax = Sync<float>(NetworkedHealthMaxChanged);
        networkedIsInvulnerable = Sync<bool>((_, value) => OnIsInvulnerableChanged?.Invoke(value));
        networkedLifeCycleState = Sync<IEntityData.LifeCycleState>((_, value) => OnLifeCycleStateChanged?.Invoke(owner, value));
    }

    public event IEntityData.FloatValueChangedHandler? OnHealthChanged;

    public event IEntityData.FloatValueChangedHandler? OnHealthMaxChanged;

    public event IEntityData.FloatValueChangedHandler? OnNormalizedHealthChanged;

    public event IEntityData.BoolValueChangedHandler? OnIsInvulnerableChanged;

    public event IEntityData.LifeCycleStateChangedHandler? OnLifeCycleStateChanged;

    public IEntity? owner => GetEntity();

    public bool isLocal => false;

    public bool isNetworked => true;

    public bool isLocalOrServer => IsServer;

    public virtual bool isPlayer => false;

    /// <summary>The server may hold more than the greatest health.</summary>
    public float health
    {
        get => networkedHealth;
        set
        {
            float old = networkedHealth;
            if (Accepts(networkedHealth, value))
                NetworkedHealthChanged(old, value);
        }
    }

    public float healthMax
    {
        get => networkedHealthMax;
        set
        {
            float old = networkedHealthMax;
            if (Accepts(networkedHealthMax, value))
                NetworkedHealthMaxChanged(old, value);
        }
    }

    public bool isInvulnerable
    {
        get => networkedIsInvulnerable;
        set
        {
            if (Accepts(networkedIsInvulnerable, value))
                OnIsInvulnerableChanged?.Invoke(value);
        }
    }

    public IEntityData.LifeCycleState lifeCycleState
    {
        get => networkedLifeCycleState;
        set
        {
            if (Accepts(networkedLifeCycleState, value))
                OnLifeCycleStateChanged?.Invoke(owner, value);
        }
    }

    public virtual IEntity? GetEntity() => entity ??= Get<IEntity>();

    protected override void OnStartServer() => lifeCycleState = IEntityData.LifeCycleState.Activating;

    protected void RegisterNetworkEntity(Type type) => EntityManager.Instance?.RegisterNetworkEntity(type, Identity);

    protected void UnregisterNetworkEntity(Type type) => EntityManager.Instance?.UnregisterNetworkEntity(type, Identity);

    /// <summary>Stores a new value on the server. False: nothing has changed.</summary>
    protected bool Accepts<T>(Synced<T> synced, T value)
    {
        if (!IsServer || EqualityComparer<T>.Default.Equals(synced, value))
            return false;
        synced.Set(value);
        return true;
    }

    private void NetworkedHealthChanged(float oldHealth, float newHealth)
    {
        OnHealthChanged?.Invoke(newHealth);
        OnNormalizedHealthChanged?.Invoke(this.GetNormalizedHealth());
        if (IsServer)
            return;
        // Here these calls change nothing: they show what has happened.
        if (newHealth < oldHealth)
            owner?.Damage(null, DamageTypes.Other, oldHealth - newHealth);
        else
            owner?.Heal(null, newHealth - oldHealth);
    }

    private void NetworkedHealthMaxChanged(float oldMax, float newMax)
    {
        OnHealthMaxChanged?.Invoke(newMax);
        // A client hears of the health first; only now can it tell how much that is.
        if (oldMax <= 0)
            OnNormalizedHealthChanged?.Invoke(this.GetNormalizedHealth());
    }
}
