namespace Vorax.Weapons;

/// <summary>Fires missiles that hunt whatever the barrel points at.</summary>
public sealed class MissileLauncher : PickupWeapon
{
    public int maxAmmo = 10;
    public string fireSound = "Player_UI_Play_Missile_Launch";

    /// <summary>Shown about the enemy that the next missile will hunt.</summary>
    public GameObject? targetLockHudIndicator;

    public int ammoRemaining { get; set; }

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (!isActive)
            return;
        ammoRemaining = maxAmmo;
        gunModeStateMachine.ChangeState(new MissileState(this, projectileSettings, targetLockHudIndicator));
    }

    public override void FireGun()
    {
        base.FireGun();
        gunAnimator?.SetTrigger(AnimatorHashes.Shoot);
        World.Sound.Post(fireSound, Object);
        ammoRemaining--;
        if (ammoRemaining <= 0)
            CompleteFiring();
    }
}
