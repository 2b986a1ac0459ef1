namespace Vorax.Weapons;

/// <summary>Shots that fly. Remembers those of the last volley that are still under way.</summary>
public class ProjectileState(GrappleGunBase grappleGun, ProjectileSettings projectileSettings)
    : BaseGunState(grappleGun, projectileSettings)
{
    protected readonly ProjectileSettings projectileSettings = projectileSettings;

    /// <summary>None when the weapon refused the last shot.</summary>
    protected List<GameObject>? activeProjectiles { get; set; } = [];

    /// <summary>Whether the gun has shot in this frame, also when a server makes what has left it.</summary>
    protected bool HasFired => activeProjectiles is not null && grappleGun.lastFireTime >= grappleGun.Clock.Time;

    public override void Enter()
    {
        base.Enter();
        grappleGun.projectileSettings = projectileSettings;
    }

    public override void Execute()
    {
        if (IsHeldBack())
            return;
        DropThoseGone();
        base.Execute();
    }

    protected void DropThoseGone() => activeProjectiles?.RemoveAll(static projectile => !projectile.Exists() || !projectile.Active);

    protected override void Fire() => activeProjectiles = grappleGun.FireProjectiles();
}
