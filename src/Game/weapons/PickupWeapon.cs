namespace Vorax.Weapons;

/// <summary>
/// A weapon that is found on the way. Once it is spent it only clicks, and a moment later the hand goes back to its pistol.
/// </summary>
public abstract class PickupWeapon : GrappleGunBase
{
    private const float DepletedTime = 1;

    private Routine? firingCompleteCoroutine;

    /// <summary>Raised a moment after <see cref="CompleteFiring"/>, once no zip is aimed and no hook flies.</summary>
    public override event Action? OnFiringComplete;

    private bool IsSpent => firingCompleteCoroutine is { IsRunning: true };

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsSpent && controller.indexTriggerDown)
            World.Sound.Post(cantFireSound, Object);
    }

    /// <summary>Put away it has no gun mode. Whoever overrides this loads the weapon and gives it one when it is drawn.</summary>
    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        firingCompleteCoroutine?.Stop();
        if (!isActive)
            gunModeStateMachine.ChangeState(null);
    }

    /// <summary>Nothing is left to shoot. Only the first call counts.</summary>
    protected void CompleteFiring()
    {
        if (!IsSpent)
            firingCompleteCoroutine = StartRoutine(MakeWay());
    }

    /// <summary>The gun mode is gone; what else the weapon shows or plays ends here.</summary>
    protected virtual void FallSilent() { }

    private IEnumerator<Wait> MakeWay()
    {
        World.Sound.Post("UI_Ammunition_Depleted", Object);
        gunModeStateMachine.ChangeState(null);
        FallSilent();
        yield return Wait.Seconds(DepletedTime);
        // The next weapon would break off a zip that is being aimed, and a hook that is still on its way.
        while (isAimingZip || hook is { attached: false })
            yield return Wait.Frame;
        OnFiringComplete?.Invoke();
    }
}
