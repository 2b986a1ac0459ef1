namespace Vorax.Enemies;

/// <summary>Shoots bullets that hit at once.</summary>
public sealed class GunController : RangedAttackController
{
    public BulletSettings bulletSettings = new();

    public override bool gunCharged => gun is not null && gun.currentChargeTime >= bulletSettings.chargeUpDuration;

    protected override void OnStart()
    {
        if (gun is null)
            return;
        gun.bulletSettings = bulletSettings;
        gun.chargeMax = bulletSettings.chargeUpDuration;
    }

    protected override void OnDisable() => EndFiring();

    protected override void Fire() => gun?.FireBullets();
}
