namespace Vorax.Player;

// What the desk asks before it presses a button for the player.
public abstract partial class GrappleGunBase : IDeskGun
{
    /// <summary>The weapon charges or detonates while its hand hangs on a rope.</summary>
    public virtual bool UsesTriggerWhileHanging => false;

    public bool CanBeDropped => this is not Pistol;

    public bool CanAimZip =>
        isActive && grappleGunState == GrappleGunStates.Idle && hook is null && !TimeManager.isPaused
        && ownerAsPlayer is { blinkActive: false };

    public bool CanHook => CanAimZip && ownerAsPlayer is { grapplingEnabled: true };

    public bool IsAimingAtHookPoint => hoveredHookPoint.Exists();

    public Vector3? HookPosition => hook?.Position;

    public bool IsHanging => isHooked;

    public bool IsAimingZip => grappleGunState == GrappleGunStates.AimingZip;

    public bool HasZipTarget => canZip || canBlink;

    public Quaternion BarrelTurn => Object.LocalRotation;
}
