namespace Vorax.Weapons;

/// <summary>Tuning of one kind of gun, shared by all guns of that kind and never written while the game runs.</summary>
public sealed class GunData
{
    /// <summary>Projectiles fly through every shield that stands at the moment of the shot.</summary>
    public bool ignoreShields;
    public string chargeStartSound = "";
    public string chargeStopSound = "";
    public ProjectileSettings projectileSettings = new();
    public BulletSettings bulletSettings = new();
    public bool isMultiplayer;
    public Template? bulletTrailPrefab;
    public Template? muzzleFlashPrefab;
}
