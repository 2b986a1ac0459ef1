using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>An enemy of the online game.</summary>
public abstract class Enemy : GameEntity
{
    private IEntityData? entityData;

    /// <summary>Sends the enemy away without killing it.</summary>
    public virtual void Despawn(bool silent) => SimplePool.Despawn(Object);

    protected override IEntityData? GetEntityData() => entityData ??= Get<IEntityData>();

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterEnemy(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterEnemy(this);
}
