namespace Vorax.Multiplayer;

/// <summary>What stands between an enemy and its hunters.</summary>
public abstract class EnemyShield : GameEntity
{
    protected override void RegisterSelf() => EntityManager.Instance?.RegisterShield(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterShield(this);
}
