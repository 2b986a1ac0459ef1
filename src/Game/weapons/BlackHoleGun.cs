namespace Vorax.Weapons;

/// <summary>Throws the seed of a black hole and opens it at the next pull. It never runs dry, but takes its time.</summary>
public sealed class BlackHoleGun : PickupWeapon
{
    public override bool usesTriggerWhileHanging => true;

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (isActive)
            gunModeStateMachine.ChangeState(new RemoteGrenadeState(this, projectileSettings, onDetonate: null));
    }
}
