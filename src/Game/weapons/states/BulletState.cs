namespace Vorax.Weapons;

/// <summary>Single shots that hit at once.</summary>
public class BulletState(GrappleGunBase grappleGun, BulletSettings bulletSettings) : BaseGunState(grappleGun, bulletSettings)
{
    protected readonly BulletSettings bulletSettings = bulletSettings;

    public override void Enter()
    {
        base.Enter();
        grappleGun.bulletSettings = bulletSettings;
    }

    protected override void Fire() => grappleGun.FireBullets();
}
