namespace Vorax.Weapons;

/// <summary>Locks on to the enemy ahead and gives it to each missile as its target. A lock outlives the aim by a moment.</summary>
public sealed class MissileState : ProjectileState
{
    internal const float AimRadius = 5;
    internal const float AimRange = 10000;

    /// <summary>Real seconds for which a lock holds on without aim, and after a shot without a new one.</summary>
    private const float LockOutlivesAim = 0.3f;

    /// <summary>Share of the way to the target that the mark glides in a frame at 60 frames a second.</summary>
    private const float MarkGlide = 0.33f;
    private const float UsualFrameRate = 60;

    private static readonly int EnemyMask = Layers.Mask(Layers.Enemy);

    private readonly MissileLauncher missileLauncher;
    private readonly GameObject? targetLockHudIndicator;
    private readonly Animator? targetLockHudIndicatorAnimator;
    private readonly PlayerEntity.DeathHandler feelHit;
    private GrappleEnemy? lockedTarget;
    private bool targetLocked;
    private bool firedAtLockedTarget;
    private double lockEndsAt = double.PositiveInfinity;

    public MissileState(MissileLauncher missileLauncher, ProjectileSettings projectileSettings, GameObject? targetLockHudIndicator)
        : base(missileLauncher, projectileSettings)
    {
        this.missileLauncher = missileLauncher;
        this.targetLockHudIndicator = targetLockHudIndicator;
        targetLockHudIndicatorAnimator = targetLockHudIndicator?.Get<Animator>();
        feelHit = FeelHit;
    }

    public override void Enter()
    {
        base.Enter();
        targetLockHudIndicatorAnimator?.SetBool(AnimatorHashes.Fired, false);
        targetLockHudIndicator?.KeepAcrossScenes();
    }

    public override void Exit()
    {
        base.Exit();
        targetLockHudIndicator?.SetActive(false);
        targetLockHudIndicator?.SetParent(missileLauncher.Object);
    }

    public override void Execute()
    {
        if (missileLauncher.Clock.UnscaledTime >= lockEndsAt)
            Unlock();
        base.Execute();
        // The last shot ends this mode.
        if (missileLauncher.gunModeStateMachine.currentState != this)
            return;
        if (missileLauncher.hook is not null)
            lockedTarget = null;
        bool wasLocked = targetLocked;
        targetLocked = firedAtLockedTarget;
        if (MayShoot && !firedAtLockedTarget && missileLauncher.hook is null)
            SeekTarget(ref wasLocked);
        ShowMark(wasLocked);
    }

    private void SeekTarget(ref bool wasLocked)
    {
        var barrel = missileLauncher.gunBarrelTransform!;
        if (!missileLauncher.World.Physics.SphereCast(barrel.Position, AimRadius, barrel.Forward, out var hit, AimRange, EnemyMask)
            || hit.Body?.Get<GrappleEnemy>() is not { } enemy)
            return;
        if (enemy != lockedTarget)
            wasLocked = false;
        lockedTarget = enemy;
        targetLocked = true;
        HoldLock();
    }

    private void HoldLock() => lockEndsAt = missileLauncher.Clock.UnscaledTime + LockOutlivesAim;

    private void Unlock()
    {
        lockEndsAt = double.PositiveInfinity;
        lockedTarget = null;
        targetLocked = false;
        firedAtLockedTarget = false;
        targetLockHudIndicatorAnimator?.SetBool(AnimatorHashes.Fired, false);
    }

    private void ShowMark(bool wasLocked)
    {
        if (targetLockHudIndicator is not { } mark)
            return;
        var rig = missileLauncher.ownerAsPlayer;
        bool isFree = MayShoot && missileLauncher.ammoRemaining > 0 && rig is not { blinkActive: true }
            && missileLauncher.grappleGunState != GrappleGunStates.AimingZip;
        if (!isFree || lockedTarget is not { isAlive: true } target)
        {
            mark.SetActive(false);
            return;
        }
        if (!mark.ActiveSelf)
        {
            mark.SetActive(true);
            mark.Position = target.Position;
        }
        if (!wasLocked && targetLocked)
            missileLauncher.World.Sound.Post("UI_Acquire_Target", rig?.Object ?? missileLauncher.Object);
        float glide = 1 - MathF.Pow(1 - MarkGlide, missileLauncher.Clock.UnscaledDeltaTime * UsualFrameRate);
        mark.Position = Vector3.Lerp(mark.Position, target.Position, glide);
        if (!firedAtLockedTarget)
            targetLockHudIndicatorAnimator?.SetBool(AnimatorHashes.Locked, targetLocked);
    }

    protected override void Fire()
    {
        base.Fire();
        if (!HasFired)
        {
            missileLauncher.World.Sound.Post(missileLauncher.cantFireSound, missileLauncher.Object);
            return;
        }
        SetMissileTarget(activeProjectiles!);
        firedAtLockedTarget = true;
        HoldLock();
        targetLockHudIndicatorAnimator?.SetBool(AnimatorHashes.Fired, true);
    }

    private void SetMissileTarget(List<GameObject> volley)
    {
        if (!targetLocked || !lockedTarget.Exists())
            return;
        foreach (var fired in volley)
        {
            if (fired.Get<Missile>() is not { } missile)
                continue;
            missile.target = lockedTarget;
            missile.OnDeath += feelHit;
        }
    }

    private void FeelHit(PlayerEntity? killingEntity, PlayerEntity missile, DamageTypes damageType)
    {
        missile.OnDeath -= feelHit;
        missileLauncher.controller.TriggerHapticPulse(0.2f, 0.2f, 1, missileLauncher.hand);
    }
}
