using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>The state of an entity that exists on one peer only.</summary>
public class LocalEntityData : Component, IEntityData
{
    private float currentHealth;
    private float greatestHealth = 10;
    private bool invulnerable;
    private IEntityData.LifeCycleState state = IEntityData.LifeCycleState.Inactive;
    private IEntity? entity;

    public event IEntityData.FloatValueChangedHandler? OnHealthChanged;

    public event IEntityData.FloatValueChangedHandler? OnHealthMaxChanged;

    public event IEntityData.BoolValueChangedHandler? OnIsInvulnerableChanged;

    public event IEntityData.LifeCycleStateChangedHandler? OnLifeCycleStateChanged;

    public IEntity? owner => GetEntity();

    public bool isLocal => true;

    public bool isNetworked => false;

    public bool isLocalOrServer => true;

    public bool isPlayer => false;

    /// <summary>Held between 0 and the greatest health.</summary>
    public float health
    {
        get => currentHealth;
        set
        {
            float limited = Math.Clamp(value, 0, healthMax);
            if (limited == currentHealth)
                return;
            currentHealth = limited;
            OnHealthChanged?.Invoke(limited);
        }
    }

    /// <summary>Health above a lowered limit stays.</summary>
    public float healthMax
    {
        get => greatestHealth;
        set
        {
            float limited = Math.Max(0, value);
            if (limited == greatestHealth)
                return;
            greatestHealth = limited;
            OnHealthMaxChanged?.Invoke(limited);
        }
    }

    public bool isInvulnerable
    {
        get => invulnerable;
        set
        {
            if (value == invulnerable)
                return;
            invulnerable = value;
            OnIsInvulnerableChanged?.Invoke(value);
        }
    }

    public IEntityData.LifeCycleState lifeCycleState
    {
        get => state;
        set
        {
            if (value == state)
                return;
            state = value;
            OnLifeCycleStateChanged?.Invoke(owner, value);
        }
    }

    public virtual IEntity? GetEntity() => entity ??= Get<IEntity>();
}
