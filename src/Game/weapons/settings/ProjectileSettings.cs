namespace Vorax.Weapons;

/// <summary>Tuning of shots that fly.</summary>
public sealed class ProjectileSettings : ShotSettings
{
    /// <summary>Without one the gun fires no projectiles.</summary>
    public Template? prefab;

    /// <summary>Impulse along the direction of the shot.</summary>
    public float force = 3750;
}
