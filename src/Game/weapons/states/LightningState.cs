namespace Vorax.Weapons;

/// <summary>Holds lightning, and lets it be heard when it bites.</summary>
public sealed class LightningState(LightningGun lightningGun, ProjectileSettings projectileSettings, Action triggerDown, Action triggerUp)
    : HeldProjectileState(lightningGun, projectileSettings, triggerDown, triggerUp)
{
    private bool damagingEnemies;

    protected override bool MayHold => base.MayHold && lightningGun.hook is null;

    protected override void Fire()
    {
        base.Fire();
        damagingEnemies = false;
    }

    protected override void Hold()
    {
        bool bites = activeProjectiles!.Exists(static held => held.Get<ChainProjectile>() is { hasTarget: true });
        if (bites == damagingEnemies)
            return;
        damagingEnemies = bites;
        lightningGun.World.Sound.Post(
            bites ? lightningGun.fireAndDamageSound : lightningGun.fireAndDamageStopSound, lightningGun.Object);
    }
}
