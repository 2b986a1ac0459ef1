namespace Vorax.Weapons;

/// <summary>Charges while the trigger is held and fires on release as many projectiles as the charge is worth.</summary>
public class GrubbProjectileState(
    GrappleGunBase grappleGun, ProjectileSettings projectileSettings, IEnumerable<(float seconds, float amount)> secondsPerProjectileAmount)
    : ProjectileState(grappleGun, projectileSettings)
{
    private readonly ChargeUpGun? chargeUpGun = grappleGun as ChargeUpGun;
    private readonly (float seconds, float amount)[] amounts = [.. secondsPerProjectileAmount.OrderBy(entry => entry.seconds)];

    public override void Execute()
    {
        if (IsHeldBack())
            return;
        var controller = grappleGun.controller;
        if (controller.indexTriggerDown)
            Fire();
        // Nobody has seen it go down if that was before the weapon came or while its hand swung.
        if (controller.indexTriggerDown || (controller.indexTriggerPressed && !grappleGun.isCharging))
            grappleGun.StartCharge();
        if (controller.indexTriggerPressed)
            Vibrate(ChargeVibration, VibrationByCharge);
        if (controller.indexTriggerUp)
        {
            Vibrate(0, 0);
            Fire();
        }
    }

    protected virtual float VibrationByCharge => grappleGun.currentChargeTime / amounts[^1].seconds;

    protected override void Fire()
    {
        projectileSettings.count = ChargeUpGun.AmountAfter(grappleGun.currentChargeTime, amounts);
        float spread = projectileSettings.spread;
        if (projectileSettings.count == 1)
            projectileSettings.spread = 0;
        base.Fire();
        projectileSettings.spread = spread;
    }

    public override void Exit()
    {
        base.Exit();
        chargeUpGun?.StopSoundAndHaptics();
    }
}
