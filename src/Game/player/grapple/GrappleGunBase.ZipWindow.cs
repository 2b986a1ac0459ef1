namespace Vorax.Player;

// For a moment of real time a zip is aimed while the game runs slowly.
public abstract partial class GrappleGunBase
{
    private const float slowmoZipTargetingDuration = 0.75f;
    private const float TargetingTimeScale = 0.5f;

    private Routine? slowmoZipTargetingCoroutine;
    private bool slowmoZipTargetBtnReleased;

    /// <summary>Without power over time the window stays open until a second press fires.</summary>
    public bool slowmoZipTargetingActive { get; private set; }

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
}
