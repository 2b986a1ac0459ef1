/*
 * Fires by a timer on unscaled time, so slow or fast motion leaves the rate alone. Despite its
 * name, rateOfFire is the gap between shots in seconds: 0.2 allows about five a second.
 */
namespace Vorax.Toolbox;

/// <summary>One projectile after another while the trigger is held.</summary>
public sealed class RapidFireProjectileState(GrappleGunBase grappleGun, ProjectileSettings projectileSettings, float rateOfFire)
    : ProjectileState(grappleGun, projectileSettings)
{
    private float timer;

    public override void Execute()
    {
        base.Execute();
        if (!MayShoot)
            return;
        // Counts on while the trigger is released, so a pull after the gap fires at once.
        timer += grappleGun.Clock.UnscaledDeltaTime;
        if (timer > rateOfFire && grappleGun.controller.indexTriggerPressed)
            Fire();
    }

    protected override void Fire()
    {
        base.Fire();
        timer = 0;
    }
}
