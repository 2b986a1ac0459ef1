namespace Vorax;

/// <summary>What kind of harm a damage or kill was.</summary>
public enum DamageTypes
{
    Projectile = 0,
    Laser = 1,
    Grenade = 2,
    Missile = 3,
    Electricity = 4,
    KillSphere = 5,
    Rebound = 6,
    Melee = 7,
    Falling = 8,

    /// <summary>Scripted kills that clean up.</summary>
    System = 9,
    Other = 10,
}
