using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Something that flies to the player and is gone once collected.</summary>
public abstract class Pickup : Component, IPoolable
{
    public readonly AuthoredEvent onDeath = new();

    /// <summary>Raised when the pickup leaves, after it has left the registry.</summary>
    public event Action<Pickup>? OnCleanup;

    public bool collected { get; protected set; }

    public virtual void Initialize()
    {
        collected = false;
        RegisterSelf();
    }

    public virtual void Cleanup()
    {
        UnregisterSelf();
        OnCleanup?.Invoke(this);
    }

    public virtual void Unload() => UnregisterSelf();

    protected abstract void RegisterSelf();

    protected abstract void UnregisterSelf();

    public virtual void Collect(GameObject collector)
    {
        if (collected)
            return;
        collected = true;
        Kill();
    }

    public virtual void Kill()
    {
        StopAllRoutines();
        onDeath.Raise();
        SimplePool.Despawn(Object);
    }
}
