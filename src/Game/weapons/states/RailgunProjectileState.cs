namespace Vorax.Weapons;

/// <summary>Gathers while the trigger is held and sends one ray on release. The hand feels when somebody is in its way.</summary>
public sealed class RailgunProjectileState(Railgun railgun, ProjectileSettings projectileSettings)
    : GrubbProjectileState(railgun, projectileSettings, railgun.secondsPerProjectileAmount)
{
    private const float VibrationAtFullCharge = 0.25f;
    private const float VibrationOnTarget = 0.75f;

    protected override float VibrationByCharge =>
        railgun.chargeAmount * VibrationAtFullCharge + (railgun.isOnTarget ? VibrationOnTarget : 0);
}
