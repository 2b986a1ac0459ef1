using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.Weapons;

// Bullets hit at once: a ray, and when it meets nothing, wider and wider sweeps that forgive a near miss.
public partial class Gun
{
    /// <summary>How near to a bullet's hit a weak point draws it.</summary>
    private const float weakpointAimAssistdist = 2;

    /// <summary>From which distance on a sweep of which radius helps a bullet that missed; the last entry only ends the table.</summary>
    private static readonly (float Distance, float Radius)[] distToRadiusHitscanAimAssist = [(20, 2.5f), (60, 4), (90, 8)];

    // A spread of this many degrees means a deviation of one.
    private const float SpreadOfOne = 180;

    /// <summary>All bullets of one call leave the same barrel.</summary>
    public virtual void FireBullets()
    {
        if (!bulletsCooledDown || !bulletsCharged || gunBarrelTransform is not { } barrel)
        {
            ReleaseCharge();
            return;
        }
        for (int i = 0; i < bulletSettings.count; i++)
            FireBullet(barrel);
        FireGun();
    }

    private void FireBullet(GameObject barrel)
    {
        var origin = barrel.Position;
        var direction = Scatter(barrel.Forward);
        bool hasHit = FindTarget(origin, direction, out var hit);
        var end = hasHit ? Strike(hit, direction) : origin + direction * bulletSettings.range;
        if (bulletSettings.useProjectileVisuals)
            FireProjectile(hasHit ? Maths.NormalizeSafely(end - origin) : barrel.Forward);
        else
            ShowTrail(barrel, end);
    }

    private Vector3 Scatter(Vector3 direction)
    {
        if (bulletSettings.spread <= 0)
            return direction;
        float deviation = bulletSettings.spread / SpreadOfOne;
        direction.X += RandomGaussian.NextGaussian(0, deviation);
        direction.Y += RandomGaussian.NextGaussian(0, deviation);
        return direction;
    }

    private bool FindTarget(Vector3 origin, Vector3 direction, out Hit hit)
    {
        var physics = World.Physics;
        if (physics.Raycast(origin, direction, out hit, bulletSettings.range, bulletSettings.hitMask))
            return true;
        for (int i = 0; i < distToRadiusHitscanAimAssist.Length - 1; i++)
        {
            var (distance, radius) = distToRadiusHitscanAimAssist[i];
            if (physics.SphereCast(origin + direction * distance, radius, direction, out hit, bulletSettings.range - distance, bulletSettings.hitMask))
                return true;
        }
        return false;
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
        if (enemy.physicsResponseActive && enemy.isAlive && enemy.physicsResponseRigidbody is { } shown)
            PushShownBody(shown, direction, end);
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
                && Vector3.DistanceSquared(candidate.Position, point) < weakpointAimAssistdist * weakpointAimAssistdist)
                return candidate;
        }
        return null;
    }

    private void PushShownBody(Body shown, Vector3 direction, Vector3 point)
    {
        shown.Kinematic = false;
        shown.Rotation = Quaternion.Identity;
        shown.AngularVelocity = Vector3.Zero;
        shown.PushAt(direction * bulletSettings.physicsResponseForce, point);
    }

    private void ShowTrail(GameObject barrel, Vector3 end)
    {
        if (gunData.bulletTrailPrefab is null)
            return;
        var trail = SimplePool.Spawn(gunData.bulletTrailPrefab, barrel.Position, barrel.Rotation)!;
        trail.Get<BulletTrail>()?.SetStartEnd(barrel.Position, end);
    }
}
