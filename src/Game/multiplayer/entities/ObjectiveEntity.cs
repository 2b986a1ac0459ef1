using System.Numerics;

namespace Vorax.Multiplayer;

/// <summary>Something that players defend.</summary>
public sealed class ObjectiveEntity : GameEntity
{
    private IEntityData? entityData;

    public override void Impact(in Vector3 position, in Vector3 direction, float force) { }

    protected override IEntityData? GetEntityData() => entityData ??= Get<IEntityData>();

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterObjective(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterObjective(this);
}
