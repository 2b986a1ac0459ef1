namespace Vorax.Multiplayer;

/// <summary>What a fallen enemy leaves behind for a player.</summary>
public sealed class ShardPickup : Pickup
{
    protected override void OnEnable() => EntityManager.Instance?.RegisterShard(this);

    protected override void OnDisable() => EntityManager.Instance?.UnregisterShard(this);
}
