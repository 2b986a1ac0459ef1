namespace Vorax.Weapons;

// Bullets hit at once.
public partial class Gun
{
    /// <summary>All bullets of one call leave the same barrel.</summary>
    public virtual void FireBullets()
    {
        if (!bulletsCooledDown || !bulletsCharged || gunBarrelTransform is not { } barrel)
        {
            ReleaseCharge();
            return;
        }
        for (int i = 0; i < bulletSettings.count; i++)
        {
            if (owner is GrapplePlayer && GlobalEvents.Instance is { } hub)
                hub.Fire(barrel.Position, Scatter.OfBullet(barrel.Forward, bulletSettings.spread), bulletSettings.damage);
            else
                FireBullet(barrel);
        }
        FireGun();
    }

    private void FireBullet(GameObject barrel)
    {
        var origin = barrel.Position;
        var direction = Scatter.OfBullet(barrel.Forward, bulletSettings.spread);
        bool hasHit = BulletAim.FindTarget(World.Physics, origin, direction, bulletSettings.range, bulletSettings.hitMask, out var hit);
        var end = hasHit ? Strike(hit, direction) : origin + direction * bulletSettings.range;
        if (bulletSettings.useProjectileVisuals)
            FireProjectile(hasHit ? Maths.NormalizeSafely(end - origin) : barrel.Forward);
        else
            ShowTrail(barrel, end);
    }

    // Returns where the bullet ends: a weak point nearby draws it.
    private Vector3 Strike(in Hit hit, Vector3 direction)
    {
        var end = hit.Point;
        if (hit.Body is { } body)
        {
            bool handled = body.Get<GrappleEnemy>() is { } enemy && StrikeEnemy(enemy, direction, ref end);
            if (!handled)
                body.Get<PlayerEntity>()?.Damage(owner, DamageTypes.Projectile, bulletSettings.damage, silent: false);
        }
        hit.Object.Get<ImpactableSurface>()?.Impact(end, hit.Normal);
        if (hit.Collider.Object.Layer == Layers.Shield)
            hit.Collider.Object.GetInParents<EnemyShield>()?.Impact(end);
        return end;
    }

    private bool StrikeEnemy(GrappleEnemy enemy, Vector3 direction, ref Vector3 end)
    {
        bool handled = false;
        if (enemy is Weakpoint && enemy.activeShield.OrNone() is { } shield)
        {
            shield.Impact(end);
            shield.Damage(owner, DamageTypes.Projectile, bulletSettings.damage, silent: false);
            handled = true;
        }
        if (FindWeakPointNear(enemy, end) is { } weakPoint)
        {
            end = weakPoint.Position;
            weakPoint.Damage(owner, DamageTypes.Projectile, bulletSettings.damage, silent: false);
            handled = true;
        }
        enemy.PushShownBody(direction * bulletSettings.physicsResponseForce, end);
        return handled;
    }

    private static Weakpoint? FindWeakPointNear(GrappleEnemy enemy, Vector3 point)
    {
        if (enemy.Get<WeakpointMonitor>() is not { } monitor)
            return null;
        foreach (var candidate in monitor.remainingWeakPoints)
        {
            if (candidate.Exists()
                && candidate.isAlive
                && !candidate.activeShield.Exists()
                && BulletAim.IsDrawnTo(candidate.Position, point))
                return candidate;
        }
        return null;
    }

    /// <summary>What the next bullet draws through the air.</summary>
    protected virtual Template? BulletTrailPrefab => gunData.bulletTrailPrefab;

    private void ShowTrail(GameObject barrel, Vector3 end)
    {
        if (BulletTrailPrefab is null)
            return;
        var trail = SimplePool.Spawn(BulletTrailPrefab, barrel.Position, barrel.Rotation)!;
        trail.Get<BulletTrail>()?.SetStartEnd(barrel.Position, end);
    }
}
