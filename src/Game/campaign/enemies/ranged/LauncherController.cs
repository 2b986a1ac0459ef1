using Vorax.Engine;
using Vorax.Weapons;

namespace Vorax.Campaign;

/// <summary>Shoots projectiles, and may hold them at the barrel for as long as it fires.</summary>
public sealed class LauncherController : RangedAttackController
{
    /// <summary>Holds what it has fired at the barrel; the end of the burst takes it back.</summary>
    public bool syncProjectileTransform;

    /// <summary>Shared by all enemies of a kind.</summary>
    public ProjectileSettings projectileSettings = new();

    private readonly List<HeldProjectile> activeProjectiles = [];

    // A projectile that went back to the pool may already be somebody else's.
    private readonly record struct HeldProjectile(GameObject Projectile, int Use)
    {
        public bool IsStillHeld => Projectile.Exists() && Projectile.Active && SimplePool.UseOf(Projectile) == Use;
    }

    public override bool gunCharged => gun is not null && gun.currentChargeTime >= projectileSettings.chargeUpDuration;

    protected override void OnStart()
    {
        if (gun is not null)
            gun.projectileSettings = projectileSettings;
    }

    protected override void OnLateFrame()
    {
        activeProjectiles.RemoveAll(static held => !held.IsStillHeld);
        if (!syncProjectileTransform || gun?.gunBarrelTransform is not { } barrel)
            return;
        foreach (var held in activeProjectiles)
            held.Projectile.SetPose(barrel.Position, barrel.Rotation);
    }

    protected override void OnDisable() => ReturnProjectiles();

    public override void EndFiring()
    {
        base.EndFiring();
        ReturnProjectiles();
    }

    protected override void Fire()
    {
        if (gun?.FireProjectiles() is not { } fired || !syncProjectileTransform)
            return;
        foreach (var projectile in fired)
            activeProjectiles.Add(new HeldProjectile(projectile, SimplePool.UseOf(projectile)));
    }

    private void ReturnProjectiles()
    {
        foreach (var held in activeProjectiles)
        {
            if (held.IsStillHeld)
                SimplePool.Despawn(held.Projectile);
        }
        activeProjectiles.Clear();
    }
}
