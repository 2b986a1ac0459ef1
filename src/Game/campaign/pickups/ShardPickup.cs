using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A splinter that a killed enemy leaves behind.</summary>
public class ShardPickup : Pickup
{
    public bool healPlayer;

    protected override void RegisterSelf() => EntityManager.Instance.OrNone()?.RegisterShard(this);

    protected override void UnregisterSelf() => EntityManager.Instance.OrNone()?.UnregisterShard(this);
}
