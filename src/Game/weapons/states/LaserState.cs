namespace Vorax.Weapons;

/// <summary>Holds a beam that weakens with the charge of the gun. Once that is spent, the trigger has to be let go first.</summary>
public sealed class LaserState(LaserGun laserGun, ProjectileSettings projectileSettings, Action triggerDown, Action triggerUp)
    : HeldProjectileState(laserGun, projectileSettings, triggerDown, triggerUp)
{
    private bool awaitsRelease;

    protected override float charge => laserGun.storedCharge;

    protected override bool MayHold => base.MayHold && !awaitsRelease;

    public override void Execute()
    {
        awaitsRelease &= laserGun.controller.indexTriggerPressed;
        base.Execute();
    }

    protected override void Fire()
    {
        base.Fire();
        ShowCharge();
    }

    protected override void Hold()
    {
        if (laserGun.storedCharge > 0)
        {
            ShowCharge();
            return;
        }
        awaitsRelease = true;
        PutOut();
    }

    private void ShowCharge()
    {
        if (activeProjectiles is null)
            return;
        foreach (var beam in activeProjectiles)
        {
            if (beam.Get<LaserProjectile>() is { } laser)
                laser.chargeAmount = laserGun.storedCharge;
        }
    }
}
