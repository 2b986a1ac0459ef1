namespace Vorax.Weapons;

// Projectiles fly on their own.
public partial class Gun
{
    private readonly List<Collider> projectileColliders = new(4);
    private readonly List<Vector3> directions = new(4);
    private readonly List<GameObject> fired = new(4);

    /// <summary>Fires a bullet that is no thing in place of a projectile. False: this gun's is one.</summary>
    internal Func<Vector3, bool>? fireBullet;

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
        Volley.Aim(directions, barrel, projectiles.count, projectiles.spread);
        foreach (var direction in directions)
        {
            if (fireBullet?.Invoke(direction) != true && !IsMadeElsewhere(projectiles.prefab))
                fired.Add(FireProjectile(direction));
        }
        FireGun();
        OnProjectilesFired?.Invoke(fired);
        return fired;
    }

    public GameObject FireProjectile() => FireProjectile(gunBarrelTransform!.Forward);

    public GameObject FireProjectile(Vector3 direction)
    {
        var projectile = Launch(projectiles, gunBarrelTransform!.Position, direction, owner);
        LetThrough(projectile);
        return projectile;
    }

    /// <summary>Sends off what such a gun shoots.</summary>
    public static GameObject Launch(ProjectileSettings shot, Vector3 place, Vector3 direction, PlayerEntity? by)
    {
        // What an enemy sends off belongs where he does; where others decide it is only seen.
        var projectile = by is GrappleEnemy { IsDecidedHere: true } enemy
            ? enemy.CallUp(shot.prefab, place, Quaternion.Identity)!
            : SimplePool.Spawn(shot.prefab, place, Quaternion.Identity)!;
        projectile.Forward = direction;
        projectile.Get<Body>()?.Push(direction * shot.force, PushKind.Impulse);
        projectile.Get<IWeapon>()?.SetOwner(by);
        if (by is PlayerBody && projectile.Get<Collider>() is { } shell)
            LetOut(shell, by);
        return projectile;
    }

    // He may be faster than what he throws, or stand in a shield. Neither must push it aside.
    private static void LetOut(Collider shell, PlayerEntity by)
    {
        var physics = shell.World.Physics;
        if (by.Get<Collider>() is { } body)
            physics.IgnoreCollision(shell, body);
        if (EntityManager.Instance is not { } registry)
            return;
        foreach (var shield in registry.shields)
        {
            if (!shield.Holds(shell.Position))
                continue;
            foreach (var part in shield.shieldColliders)
                physics.IgnoreCollision(shell, part);
        }
    }

    // What everybody sees and can shoot down a server makes.
    private bool IsMadeElsewhere(Template shot)
    {
        if (IsDecidedHere || !World.Network!.Templates.IsShared(shot))
            return false;
        if (this is GrappleGunBase inHand)
            GlobalEvents.Instance?.UseGun(inHand, GunUse.Throw);
        return true;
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
