using Vorax.Aiming;
using Vorax.Campaign.Weapons;

namespace Vorax.Campaign;

/// <summary>Drives the gun of an enemy of the campaign.</summary>
public abstract class RangedAttackController : BurstController<Gun>;
