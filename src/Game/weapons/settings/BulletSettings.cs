namespace Vorax.Weapons;

/// <summary>Tuning of shots that hit at once.</summary>
public sealed class BulletSettings : ShotSettings
{
    /// <summary>Layers that a bullet can hit.</summary>
    public int hitMask;
    public float damage = 1;
    public float range = 1000;

    /// <summary>Each bullet shows as a flying projectile instead of a trail.</summary>
    public bool useProjectileVisuals;

    /// <summary>How hard a hit pushes the body that an enemy shows.</summary>
    public float physicsResponseForce = 1000;
}
