namespace Vorax.Weapons;

/// <summary>Throws a grenade and sets it off at the next pull. The last one has to go off before the weapon makes way.</summary>
public sealed class GrenadeLauncher : PickupWeapon
{
    public int maxAmmo = 10;
    public string fireSound = "Player_UI_Play_GrenadeLaunch_Shot";
    public string detonateSound = "Player_UI_Play_GrenadeLaunch_Explosion";

    public int ammoRemaining { get; set; }

    /// <summary>Who hangs on his rope may still set off what he threw.</summary>
    public override bool usesTriggerWhileHanging => true;

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (!isActive)
            return;
        ammoRemaining = maxAmmo;
        gunModeStateMachine.ChangeState(new RemoteGrenadeState(this, projectileSettings, RemoteGrenadeState_OnDetonate));
    }

    public override void FireGun()
    {
        base.FireGun();
        World.Sound.Post(fireSound, Object);
        ammoRemaining--;
    }

    private void RemoteGrenadeState_OnDetonate()
    {
        World.Sound.Post(detonateSound, Object);
        if (ammoRemaining <= 0)
            CompleteFiring();
    }
}
