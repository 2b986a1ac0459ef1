/*
 * Registers with the EntityManager as a gun pickup when Pickup initializes, and unregisters on
 * cleanup or unload.
 */
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A weapon waiting to be taken.</summary>
public class GunPickup : Pickup
{
    protected override void RegisterSelf() => EntityManager.Instance.OrNone()?.RegisterGunPickup(this);

    protected override void UnregisterSelf() => EntityManager.Instance.OrNone()?.UnregisterGunPickup(this);
}
