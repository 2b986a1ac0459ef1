namespace Vorax.Enemies;

/// <summary>Shoots projectiles, and may hold them at the barrel for as long as it fires.</summary>
public sealed class LauncherController : RangedAttackController
{
    /// <summary>Holds what it has fired at the barrel; the end of the burst takes it back.</summary>
    public bool syncProjectileTransform;

    /// <summary>Shared by all enemies of a kind.</summary>
    public ProjectileSettings projectileSettings = new();

    private readonly HeldProjectiles activeProjectiles = new();

    public override bool gunCharged => gun is not null && gun.currentChargeTime >= projectileSettings.chargeUpDuration;

    protected override void OnStart()
    {
        if (gun is not null)
            gun.projectileSettings = projectileSettings;
    }

    protected override void OnLateFrame()
    {
        if (syncProjectileTransform)
            activeProjectiles.Follow(gun?.gunBarrelTransform);
    }

    protected override void OnDisable() => activeProjectiles.Return();

    public override void EndFiring()
    {
        base.EndFiring();
        activeProjectiles.Return();
    }

    protected override void Fire()
    {
        if (gun?.FireProjectiles() is { } fired && syncProjectileTransform)
            activeProjectiles.Take(fired);
    }
}
