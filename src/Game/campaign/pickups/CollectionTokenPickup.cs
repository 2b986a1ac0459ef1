using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>One of the tokens that a collection level asks for.</summary>
public class CollectionTokenPickup : Pickup
{
    protected override void RegisterSelf() => EntityManager.Instance.OrNone()?.RegisterCollectionToken(this);

    protected override void UnregisterSelf() => EntityManager.Instance.OrNone()?.UnregisterCollectionToken(this);
}
