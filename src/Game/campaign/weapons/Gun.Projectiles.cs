using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.Weapons;

// Projectiles fly on their own. A volley is one straight ahead and the others on one ring around it, or two.
public partial class Gun
{
    private const int ProjectilesOnInnerRing = 6;

    private readonly List<Collider> projectileColliders = new(4);
    private readonly List<GameObject> fired = new(4);

    /// <summary>
    /// None when a weapon refused to try; an empty list when the shot was not ready. The list is the gun's own and changes
    /// with its next volley.
    /// </summary>
    public virtual List<GameObject>? FireProjectiles()
    {
        fired.Clear();
        if (projectiles.prefab is null || !projectilesCooledDown || !projectilesCharged || gunBarrelTransform is not { } barrel)
        {
            ReleaseCharge();
            return fired;
        }
        float deviation = Math.Max(0, projectiles.spread) / SpreadOfOne;
        fired.Add(FireProjectile(projectiles.count == 1 ? ScatterAround(barrel, deviation) : barrel.Forward));
        FireRings(barrel, deviation);
        FireGun();
        OnProjectilesFired?.Invoke(fired);
        return fired;
    }

    private static Vector3 ScatterAround(GameObject barrel, float deviation) => deviation <= 0
        ? barrel.Forward
        : barrel.Forward
            + barrel.Right * RandomGaussian.NextGaussian(0, deviation)
            + barrel.Up * RandomGaussian.NextGaussian(0, deviation);

    private void FireRings(GameObject barrel, float deviation)
    {
        int count = projectiles.count;
        if (count <= 1)
            return;
        bool hasOuterRing = count > ProjectilesOnInnerRing;
        FireRing(barrel, Math.Min(count - 1, ProjectilesOnInnerRing), hasOuterRing ? deviation / 2 : deviation);
        if (hasOuterRing)
            FireRing(barrel, count - ProjectilesOnInnerRing, deviation);
    }

    private void FireRing(GameObject barrel, int count, float deviation)
    {
        foreach (var point in SpawnFormationUtilities.GetUniformPointsOnCircle(count))
            fired.Add(FireProjectile(barrel.Forward + (barrel.Right * point.X + barrel.Up * point.Y) * deviation));
    }

    public GameObject FireProjectile() => FireProjectile(gunBarrelTransform!.Forward);

    public GameObject FireProjectile(Vector3 direction)
    {
        var projectile = SimplePool.Spawn(projectiles.prefab, gunBarrelTransform!.Position, Quaternion.Identity)!;
        projectile.Forward = direction;
        projectile.Get<Body>()?.Push(direction * projectiles.force, PushKind.Impulse);
        projectile.Get<IWeapon>()?.SetOwner(owner);
        LetThrough(projectile);
        return projectile;
    }

    private void LetThrough(GameObject projectile)
    {
        projectileColliders.Clear();
        projectile.GetAllInChildren(projectileColliders, includeInactive: true);
        if (gunData.ignoreShields && EntityManager.Instance is { } registry)
        {
            foreach (var shield in registry.shields)
                Ignore(shield.shieldColliders);
        }
        Ignore(collidersToIgnore);
    }

    private void Ignore(List<Collider> others)
    {
        foreach (var mine in projectileColliders)
        {
            foreach (var other in others)
            {
                if (other.Exists())
                    World.Physics.IgnoreCollision(mine, other);
            }
        }
    }
}
