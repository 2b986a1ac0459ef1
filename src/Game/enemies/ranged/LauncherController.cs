namespace Vorax.Enemies;

/// <summary>Shoots projectiles, and may hold them at the barrel for as long as it fires.</summary>
public sealed class LauncherController : RangedAttackController
{
    /// <summary>Holds what it has fired at the barrel; the end of the burst takes it back.</summary>
    public bool syncProjectileTransform;

    /// <summary>Shared by all enemies of a kind.</summary>
    public ProjectileSettings projectileSettings = new();

    private const double BetweenShots = 1e-6;

    private readonly HeldProjectiles activeProjectiles = new();
    private double lastShot;

    /// <summary>Of its shots on a client.</summary>
    internal Template? seenBullet => projectileSettings.prefab?.Specimen.Get<Projectile>()?.seenAs;

    public override bool gunCharged => gun is not null && gun.currentChargeTime >= projectileSettings.chargeUpDuration;

    protected override void OnStart()
    {
        if (gun is null)
            return;
        gun.projectileSettings = projectileSettings;
        if (World.Network is { IsServer: true })
            gun.fireBullet = FireBullet;
    }

    // On a server plain shots are bullets by the shared clock: as fast, as many and as scattered as at home.
    private bool FireBullet(Vector3 direction)
    {
        if (GlobalEvents.Instance is not { } shots || projectileSettings.prefab?.Specimen is not { } shot || shot.Get<Projectile>() is not { } bullet
            || bullet.GetType() != typeof(Projectile) || Object.GetInParents<NetworkIdentity>() is not { IsSpawned: true } shooter)
            return false;
        // Two never leave at the same moment: it names them.
        lastShot = Math.Max(World.Network!.Time, lastShot + BetweenShots);
        float speed = projectileSettings.force / shot.Get<Body>()!.Mass;
        shots.FireBulletProjectile(new BulletProjectileData(
            shooter, lastShot, 0, gun!.gunBarrelTransform!.Position, Maths.LookRotation(direction), speed, Vector3.Zero, bullet.damage));
        return true;
    }

    /// <summary>Its server has fired: flash and sound, once for all bullets of a shot.</summary>
    internal void SeeShot()
    {
        if (gun is { } seen && seen.lastFireTime < Clock.Time)
            seen.FireGun();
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
        if (gun?.FireProjectiles() is not { Count: > 0 } fired)
            return;
        if (syncProjectileTransform)
            activeProjectiles.Take(fired);
        // What flies by itself all see; who has sent it off they are told.
        if (World.Network is { IsServer: true } && Object.GetInParents<NetworkIdentity>() is { IsSpawned: true } shooter)
            GlobalEvents.Instance?.TellOfThrow(shooter);
    }
}
