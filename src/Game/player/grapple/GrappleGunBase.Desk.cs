namespace Vorax.Player;

// What the desk asks before it presses a button for the player.
public abstract partial class GrappleGunBase : IDeskGun
{
    /// <summary>The weapon charges or detonates while its hand hangs on a rope.</summary>
    public virtual bool usesTriggerWhileHanging => false;

    public bool canBeDropped => this is not Pistol;

    public bool canAimZip =>
        isActive && grappleGunState == GrappleGunStates.Idle && hook is null && !TimeManager.isPaused
        && ownerAsPlayer is { blinkActive: false };

    public bool canHook => canAimZip && ownerAsPlayer is { grapplingEnabled: true };

    public bool isAimingAtHookPoint => hoveredHookPoint.Exists();

    public Vector3? hookPosition => hook?.Position;

    public bool isHanging => isHooked;

    public bool IsAimingZip => grappleGunState == GrappleGunStates.AimingZip;

    public bool hasZipTarget => canZip || canBlink;

    public Quaternion barrelTurn => Object.LocalRotation;

    public void RefuseZip()
    {
        if (ownerAsPlayer is { zipEnabled: true })
            World.Sound.Post(NoEnergySound, Object);
    }
}
