namespace Vorax.Player;

// A zip: a straight rush to a target, or a blink onto an enemy that allows it.
public abstract partial class GrappleGunBase
{
    private const float zipRange = GrappleGunData.Reach;
    private const float ZipHookTime = 0.25f;

    private DelayedCall? zipRelease;

    /// <summary>What the zip keeps to while nothing better comes under the aim.</summary>
    private GameObject? latestZipTarget;

    /// <summary>What was under the aim as the player let go. The press that fires comes a frame later, when he may look elsewhere.</summary>
    private GrappleHit? chosenZip;

    /// <summary>The zip that is being aimed has a target.</summary>
    public bool canZip { get; private set; }

    /// <summary>The target of the zip is an enemy to blink onto.</summary>
    public bool canBlink { get; private set; }

    private bool IsZipHand => GetHand() == GrappleGunHand.Right;

    private bool IsZipAimWanted =>
        IsZipHand && (controller.buttonOneDown || (controller.buttonTwoDown && ownerAsPlayer is { freeroamControls: false }));

    private bool TryAimZip()
    {
        if (!IsZipAimWanted || ownerAsPlayer is not { zipEnabled: true } rig)
            return false;
        if (rig.zips <= 0)
        {
            World.Sound.Post(NoEnergySound, Object);
            return false;
        }
        SetSlowmoActive(false);
        chosenZip = null;
        StartSlowmoZipTargeting(slowmoZipTargetingDuration);
        grappleGunState = GrappleGunStates.AimingZip;
        UpdateAimingZipState();
        return true;
    }

    private void UpdateAimingZipState()
    {
        canZip = false;
        canBlink = false;
        if (TimeManager.isPaused)
        {
            World.Sound.Post("Player_UI_Zip_Cancel", Object);
            StopAimingZip();
            UpdateIdleState();
            return;
        }
        slowmoZipTargetBtnReleased |= IsZipHand && !IsAbilityButtonHeld;
        var hit = chosenZip is { collider.ActiveAndEnabled: true } chosen && IsValidGrappleHit(chosen.collider, isZip: true) ? chosen : AimZip();
        var target = hit?.target ?? latestZipTarget.OrNone();
        if (target is not null)
            MarkZipTarget(target, hit?.point ?? target.Position);
        else
            DisableBlinkHudIndicator();
        chosenZip = slowmoZipTargetBtnReleased && hasZipTarget ? hit : null;
        if (IsZipDue)
            EndZipAim(hit);
    }

    private GrappleHit? AimZip()
    {
        var barrel = gunBarrelTransformMain!;
        return GetGrappleHit(barrel.Position, barrel.Forward, zipRange, grappleGunData.zipLayerMask, true, out var hit) ? hit : null;
    }

    private bool IsZipDue =>
        !slowmoZipTargetingActive || (slowmoZipTargetBtnReleased && (IsZipHand && IsAbilityButtonDown || IsZipGivenUp));

    // Where time goes on no window closes by itself: whoever lets go with nothing under the aim has given up.
    private bool IsZipGivenUp => ownerAsPlayer is { canModifyTime: false } && !hasZipTarget;

    private void MarkZipTarget(GameObject target, Vector3 aimPoint)
    {
        var rig = ownerAsPlayer!;
        if (target.Get<HookPoint>() is { } point)
        {
            hoveredHookPoint = point;
            point.SetHighlightState(HookPointHighlightState.ZipTargetted);
            aimPoint = target.Position;
        }
        canZip = rig.zipEnabled;
        if (rig.blinkEnabled && target.Get<GrappleEnemy>() is { } enemy)
        {
            canZip = false;
            canBlink = enemy.IsValidBlinkTarget();
            aimPoint = canBlink ? target.Position : aimPoint;
        }
        ShowBlinkHudIndicator(target, aimPoint);
        if (canZip || canBlink)
            latestZipTarget = target;
    }

    private void ShowBlinkHudIndicator(GameObject target, Vector3 aimPoint)
    {
        if (blinkHUDIndicator is not { } indicator)
            return;
        bool isShown = canZip || canBlink;
        if (isShown && (!indicator.ActiveSelf || target != latestZipTarget))
            World.Sound.Post("UI_Acquire_Target", ownerAsPlayer!.Object);
        indicator.SetActive(isShown);
        if (!isShown)
            return;
        indicator.KeepAcrossScenes();
        indicator.Position = aimPoint;
    }

    private void DisableBlinkHudIndicator()
    {
        if (blinkHUDIndicator is not { } indicator)
            return;
        indicator.SetParent(Object);
        indicator.SetActive(false);
    }

    private void EndZipAim(GrappleHit? hit)
    {
        DisableBlinkHudIndicator();
        var rig = ownerAsPlayer!;
        if ((canZip || canBlink) && latestZipTarget.Exists() && rig.zips > 0)
        {
            slowmoActive = false;
            FireZip(hit?.point ?? latestZipTarget.Position, hit?.target ?? latestZipTarget, canBlink, false);
        }
        else
        {
            CancelZipAim(rig);
        }
        latestZipTarget = null;
    }

    private void CancelZipAim(GrapplePlayer rig)
    {
        rig.zips--;
        grappleGunState = GrappleGunStates.Idle;
        rig.SetSlowmoActive(false, force: false, silent: false);
        World.Sound.Post("Player_UI_Zip_Cancel", Object);
    }

    /// <summary>The player aims a zip with this gun.</summary>
    public bool isAimingZip => grappleGunState == GrappleGunStates.AimingZip;

    public void StopAimingZip()
    {
        grappleGunState = GrappleGunStates.Idle;
        DisableBlinkHudIndicator();
        canZip = false;
        canBlink = false;
        EndSlowmoZipTargeting();
        latestZipTarget = null;
    }

    /// <summary>Throws the player to a target and spends a zip.</summary>
    public void FireZip(Vector3 target, GameObject? targetObject, bool blink, bool silent)
    {
        if (!isActive || isHooked || ownerAsPlayer is not { } rig)
            return;
        grappleGunState = GrappleGunStates.Grappling;
        rig.StopAimingZips();
        if (rig.isHooked)
            rig.ReleaseGrapples();
        rig.SetSlowmoActive(false, force: true, silent: false);
        if (ThrowHook(zipping: true) is not { } marker)
            return;
        marker.Position = target;
        DrawRope(marker);
        rope?.PlayZipEffect();
        rig.zips--;
        if (!silent)
            PulseForThrow();
        if (blink)
            rig.Blink(target, targetObject);
        else
            Zip(rig);
        World.Sound.Post("Player_UI_Zip_Use", Object);
        if (!silent)
            World.Sound.Post("Player_UI_Play_Grapple_Whip", Object);
        zipRelease = CallLater(release, ZipHookTime);
        OnZip?.Invoke(targetObject);
    }

    private void Zip(GrapplePlayer rig)
    {
        // A body that does not move yet would take no velocity.
        rig.StartOnHook();
        BeginReel();
        var direction = GetGrappleDirection();
        float speed = GrapplePlayer.rules.zipKeepsSpeed ? Math.Max(grappleGunData.zipForce, rig.speed) : grappleGunData.zipForce;
        var velocity = direction * speed;
        if (direction.Y > 0)
            velocity.Y += grappleGunData.upwardZipForce;
        rigidbody!.Velocity = velocity;
        hoveredHookPoint?.PlayZipEffect(rig.Position);
    }
}
