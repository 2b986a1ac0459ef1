using Vorax.Engine;

namespace Vorax.Multiplayer;

// Each step of a life follows from a change of the state: where it is written, and on clients when it arrives.
public abstract partial class GameEntity
{
    private bool isActivated;

    public virtual void Initialize() => SetLifeCycleState(IEntityData.LifeCycleState.Activating);

    public virtual void Cleanup() => SetLifeCycleState(IEntityData.LifeCycleState.Inactive);

    public virtual void Unload() => UnregisterSelf();

    /// <summary>Begins another life in place.</summary>
    public virtual void ResetLifeCycle() => SetLifeCycleState(IEntityData.LifeCycleState.Activating);

    protected override void OnCreate()
    {
        avatar = Get<IAvatar>();
        rigidbody = Get<Body>();
        rendererColorManager = Get<RendererColorManager>();
        UpdateRenderers();
        if (data is not { } state)
            return;
        state.OnHealthChanged += HealthChanged;
        state.OnHealthMaxChanged += HealthMaxChanged;
        state.OnLifeCycleStateChanged += LifeCycleStateChanged;
    }

    protected override void OnDestroy()
    {
        // On clients the server's word takes an object away without any pool.
        UnregisterSelf();
        if (data is not { } state)
            return;
        state.OnHealthChanged -= HealthChanged;
        state.OnHealthMaxChanged -= HealthMaxChanged;
        state.OnLifeCycleStateChanged -= LifeCycleStateChanged;
    }

    /// <summary>Adds the entity to its list of the registry.</summary>
    protected abstract void RegisterSelf();

    protected abstract void UnregisterSelf();

    /// <summary>Sets what depends on the difficulty.</summary>
    protected virtual void SetDifficultySettings(LevelSettings.Difficulty difficulty) { }

    protected virtual void LifeCycleStateActivating()
    {
        isActivated = true;
        SetOwner(null);
        data!.healthMax = entitySettings.healthMax;
        data.ResetHealth();
        UpdateRenderers();
        look.ClearTrails();
        SetDifficultySettings(LevelSettings.difficulty);
        aliveTime = Clock.Time;
        RegisterSelf();
        EndLifeCycleStateActivating();
    }

    /// <summary>For those that take their time to appear: called when that is over.</summary>
    protected virtual void EndLifeCycleStateActivating() => SetLifeCycleState(IEntityData.LifeCycleState.Active);

    protected virtual void LifeCycleStateActive()
    {
        if (!isAlive)
            return;
        onAlive.Raise();
        OnAlive?.Invoke(this);
    }

    protected virtual void LifeCycleStateDeactivating() => EndLifeCycleStateDeactivating();

    /// <summary>For those that take their time to leave.</summary>
    protected virtual void EndLifeCycleStateDeactivating() => SetLifeCycleState(IEntityData.LifeCycleState.Inactive);

    protected virtual void LifeCycleStateInactive()
    {
        isActivated = false;
        UnregisterSelf();
        ClearBuffs();
        rendererColorManager?.Reset();
        aliveTime = 0;
    }

    private void SetLifeCycleState(IEntityData.LifeCycleState state)
    {
        if (data is { } own)
            own.lifeCycleState = state;
    }

    private void HealthChanged(float health)
    {
        onHealthChanged.Raise(health);
        onHealthNormalizedChanged.Raise(data!.GetNormalizedHealth());
    }

    private void HealthMaxChanged(float healthMax) => onHealthNormalizedChanged.Raise(data!.GetNormalizedHealth());

    private void LifeCycleStateChanged(IEntity? entity, IEntityData.LifeCycleState state)
    {
        // Who joins later, or sees somebody who appears at once, never hears of the activation.
        if (!isActivated && state is IEntityData.LifeCycleState.Active or IEntityData.LifeCycleState.Deactivating)
            LifeCycleStateActivating();
        switch (state)
        {
            case IEntityData.LifeCycleState.Inactive:
                LifeCycleStateInactive();
                break;
            case IEntityData.LifeCycleState.Activating:
                LifeCycleStateActivating();
                break;
            case IEntityData.LifeCycleState.Active:
                LifeCycleStateActive();
                break;
            case IEntityData.LifeCycleState.Deactivating:
                LifeCycleStateDeactivating();
                break;
        }
    }
}
