namespace Vorax.Player;

// Two windows of real time: one in which a zip is aimed while the game runs slowly, one in which letting go of the grip zips.
public abstract partial class GrappleGunBase
{
    private const float slowmoZipTargetingDuration = 0.75f;
    private const float quickZipBufferDuration = 0.25f;
    private const float TargetingTimeScale = 0.5f;

    private Routine? slowmoZipTargetingCoroutine;
    private Routine? quickZipBufferCoroutine;
    private bool slowmoZipTargetBtnReleased;

    /// <summary>Without power over time the window stays open until a second press fires.</summary>
    public bool slowmoZipTargetingActive { get; private set; }

    public bool quickZipBufferActive => quickZipBufferCoroutine is { IsRunning: true };

    private void StartSlowmoZipTargeting(float duration)
    {
        EndSlowmoZipTargeting();
        slowmoZipTargetingActive = true;
        slowmoZipTargetBtnReleased = false;
        if (ownerAsPlayer is not { canModifyTime: true } rig)
            return;
        if (rig.slowmoActive)
        {
            rig.SetSlowmoActive(false, force: true, silent: true);
            TimeManager.UpdateAlteredTimeScale(TargetingTimeScale);
        }
        else
        {
            TimeManager.AlterTimeScale(TargetingTimeScale, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: false);
        }
        World.Sound.Post("Player_UI_Zip_Init", Object);
        slowmoZipTargetingCoroutine = StartRoutine(CloseTargetingAfter(duration));
    }

    private IEnumerator<Wait> CloseTargetingAfter(float duration)
    {
        yield return Wait.RealSeconds(duration);
        TimeManager.UndoAlterTimeScale(silent: false, immediate: false);
        slowmoZipTargetingActive = false;
    }

    private void EndSlowmoZipTargeting()
    {
        if (slowmoZipTargetingCoroutine is { IsRunning: true } window)
        {
            window.Stop();
            if (ownerAsPlayer is { canModifyTime: true })
                TimeManager.UndoAlterTimeScale(silent: false, immediate: true);
        }
        slowmoZipTargetingActive = false;
    }

    private void StartQuickZipBuffer(float duration)
    {
        EndQuickZipBuffer();
        quickZipBufferCoroutine = StartRoutine(CloseQuickZipAfter(duration));
    }

    private static IEnumerator<Wait> CloseQuickZipAfter(float duration)
    {
        yield return Wait.RealSeconds(duration);
    }

    public void EndQuickZipBuffer() => quickZipBufferCoroutine?.Stop();

    // The grip was let go while the window was open.
    private void QuickZip()
    {
        if (ownerAsPlayer is not { zips: > 0 })
        {
            ReleaseGrapple(false);
            World.Sound.Post(NoEnergySound, Object);
        }
        else if (isHooked)
        {
            QuickZipToHook();
        }
        else
        {
            QuickZipAlongAim();
        }
    }

    private void QuickZipToHook()
    {
        var place = hook!.Position;
        var target = latestGrappleTarget.OrNone();
        ReleaseGrapple(true);
        var enemy = target?.Get<GrappleEnemy>();
        if (enemy is null)
            hoveredHookPoint = target?.Get<HookPoint>() ?? hoveredHookPoint;
        FireZip(place, target, enemy is not null && enemy.IsValidBlinkTarget(), silent: true);
    }

    private void QuickZipAlongAim()
    {
        var barrel = gunBarrelTransformMain!;
        bool found = GetGrappleHit(barrel.Position, barrel.Forward, zipRange, grappleGunData.zipLayerMask, true, out var hit);
        ReleaseGrapple(silent: found);
        if (!found || hit.rigidbody?.Object is not { } target)
            return;
        hoveredHookPoint = target.Get<HookPoint>();
        canZip = hoveredHookPoint is { hookPickup: null };
        canBlink = !canZip && ownerAsPlayer!.blinkEnabled && target.Get<GrappleEnemy>() is { } enemy && enemy.IsValidBlinkTarget();
        if (!canZip && !canBlink)
            return;
        FireZip(hit.point, target, canBlink, silent: true);
        target.Get<ImpactableSurface>()?.Impact(hit.point, hit.normal);
    }
}
