namespace Vorax.Toolbox;

/// <summary>A volley that grows with the charge, from x projectiles to y.</summary>
public sealed class ChargedProjectileState(
    GrappleGunBase grappleGun, ProjectileSettings projectileSettings, float maxChargeTime, Vector2 projectileAmountRange)
    : ProjectileState(grappleGun, projectileSettings)
{
    protected override void Fire()
    {
        float charge = Math.Clamp(grappleGun.currentChargeTime / maxChargeTime, 0, 1);
        projectileSettings.count = (int)MathF.Round(float.Lerp(projectileAmountRange.X, projectileAmountRange.Y, charge));
        base.Fire();
    }
}
