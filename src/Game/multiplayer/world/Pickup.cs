using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>Something that players collect online.</summary>
public abstract class Pickup : Component
{
    /// <summary>Takes it back to its pool, collected or not.</summary>
    public virtual void Kill() => SimplePool.Despawn(Object);
}
