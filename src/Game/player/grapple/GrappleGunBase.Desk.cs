namespace Vorax.Player;

// What the desk asks before it presses a button for the player.
public abstract partial class GrappleGunBase : IDeskGun
{
    /// <summary>The weapon charges or detonates while its hand hangs on a rope.</summary>
    public virtual bool usesTriggerWhileHanging => false;

    public bool canBeDropped => this is not Pistol;

    public bool canAimZip =>
        isActive && grappleGunState == GrappleGunStates.Idle && hook is null && !TimeManager.isPaused
        && ownerAsPlayer is { blinkActive: false, IsHeld: false };

    public bool canHook => canAimZip && ownerAsPlayer is { grapplingEnabled: true };

    // Not what the gun found in the last frame: a quick turn has left that behind, or has only now come to the next one.
    public bool isAimingAtHookPoint
    {
        get
        {
            var view = ownerAsPlayer!.view;
            var place = view.Position + Vector3.Transform(DeskHands.BesideEye(hand), view.Rotation);
            var direction = Maths.NormalizeSafely(ownerAsPlayer.FindAimPoint() - place);
            return FastGrappleAimAssist(place, direction, grappleRange, grappleGunData.grappleLayerMask, hookPointColliders, false, out _);
        }
    }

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
