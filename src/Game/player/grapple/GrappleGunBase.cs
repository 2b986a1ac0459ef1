namespace Vorax.Player;

/// <summary>
/// A hand weapon with a hook on a rope. Its grapple state decides what the grip does; its gun mode, which every weapon
/// installs for itself, turns the trigger into shots.
/// </summary>
public abstract partial class GrappleGunBase : Gun, IPlayerHandObject, IRope
{
    private const float GunPitch = 20;
    private const float noClipSpeed = 30;
    private const float gunHapticPulseDuration = 0.1f;
    private const float gunHapticPulseFrequency = 5;

    public InputManager.Hand hand;
    public bool hapticsEnabled = true;

    /// <summary>Heard when a shot is refused.</summary>
    public string cantFireSound = "Player_UI_Play_Dry_Fire";
    public GrappleGunData grappleGunData = new();

    /// <summary>Where the rope leaves the gun.</summary>
    public GameObject ropeStartTransform = null!;

    /// <summary>Where the rope seems to leave it, when the gun is not drawn exactly where the hand is.</summary>
    public GameObject? ropeDrawnFrom;

    /// <summary>The hook that sits on the gun while none is out.</summary>
    public MeshRenderer? hookRenderer;
    public Reticle? reticle;
    public Animator? gunAnimator;

    private GrapplePlayer? player;
    private GrappleGunStates state;
    private GameObject? blinkHUDIndicator;
    private GameObject? grappleAimAssistObject;
    private EntityManager? heardRegistry;

    public event Action? OnHooked;

    public event Action? OnUnhooked;

    public event Action<GameObject?>? OnZip;

    public event Action<bool>? OnGunActivityChanged;

    /// <summary>A weapon that was picked up has nothing left to shoot.</summary>
    public abstract event Action? OnFiringComplete;

    /// <summary>What is shown and hidden with the gun.</summary>
    public List<GameObject> visibleObjects { get; } = [];

    public StateMachine gunModeStateMachine { get; } = new();

    public InputManager.Controller controller => InputManager.Instance!.GetController(hand);

    /// <summary>The rig that holds the gun, when a rig does.</summary>
    public GrapplePlayer? ownerAsPlayer => player ??= owner as GrapplePlayer;

    public bool isActive { get; set; }

    public bool isVisible { get; private set; }

    /// <summary>On while the weapon is the one that its hand has finished drawing.</summary>
    public bool isGunActive { get; private set; }

    public GrappleGunStates grappleGunState
    {
        get => state;
        private set
        {
            canZip = false;
            canBlink = false;
            DisableBlinkHudIndicator();
            state = value;
        }
    }

    protected override void OnStart()
    {
        TimeManager.OnTimePaused += TimeManager_OnTimePaused;
        GameSettingsManager.OnGunAngleDegreesChanged += GameSettingsManager_OnGunAngleDegreesChanged;
        GameSettingsManager_OnGunAngleDegreesChanged(GameSettingsManager.gunAngleDegrees);
        BeginScene();
        if (ownerAsPlayer is { } rig)
            rig.OnSceneBegun += BeginScene;
        blinkHUDIndicator = grappleGunData.blinkReticlePrefab?.Create(parent: Object, active: false);
        grappleAimAssistObject = grappleGunData.grappleAimAssistObjectPrefab?.Create(active: false);
        grappleAimAssistObject?.KeepAcrossScenes();
    }

    // The gun outlives scenes, their hook points do not.
    private void BeginScene()
    {
        if (EntityManager.Instance is not { } registry || registry == heardRegistry)
            return;
        heardRegistry = registry;
        hookPointColliders.Clear();
        registry.OnHookPointRegistered += EntityManager_OnHookPointRegistered;
        registry.OnHookPointUnregistered += EntityManager_OnHookPointUnregistered;
        foreach (var point in registry.hookPoints)
            EntityManager_OnHookPointRegistered(point);
    }

    private void EntityManager_OnHookPointRegistered(HookPoint point)
    {
        if (point.hookPointCollider is { } collider)
            hookPointColliders.Add(collider);
    }

    private void EntityManager_OnHookPointUnregistered(HookPoint point)
    {
        if (point.hookPointCollider is { } collider)
            hookPointColliders.Remove(collider);
    }

    protected override void OnDestroy()
    {
        TimeManager.OnTimePaused -= TimeManager_OnTimePaused;
        GameSettingsManager.OnGunAngleDegreesChanged -= GameSettingsManager_OnGunAngleDegreesChanged;
        if (EntityManager.Instance is { } registry)
        {
            registry.OnHookPointRegistered -= EntityManager_OnHookPointRegistered;
            registry.OnHookPointUnregistered -= EntityManager_OnHookPointUnregistered;
        }
        grappleAimAssistObject.OrNone()?.Destroy();
    }

    private void TimeManager_OnTimePaused(bool isTimePaused)
    {
        if (!isTimePaused)
            return;
        // It has ended with the pause: whoever asks for it as soon as that is over gets it anew.
        slowmoActive = false;
        EndSlowmoZipTargeting();
        ReleaseGrapple(false);
    }

    private void GameSettingsManager_OnGunAngleDegreesChanged(float gunAngleDegrees) =>
        Object.LocalRotation = Maths.Euler(GunPitch - gunAngleDegrees, 0, 0);

    protected override void OnFrame()
    {
        base.OnFrame();
        hoveredHookPoint = null;
        if (!isActive)
            return;
        if (ownerAsPlayer is { noClipActive: true } flying && controller.gripPressed)
            flying.Position += gunBarrelTransformMain!.Forward * (noClipSpeed * controller.gripPressAmount * Clock.UnscaledDeltaTime);
        if (ownerAsPlayer is { blinkActive: true })
        {
            UpdateReticle(simple: true);
            // A trigger that comes up on the way must be heard, and a beam goes along.
            gunModeStateMachine.Update();
            return;
        }
        switch (grappleGunState)
        {
            case GrappleGunStates.Idle:
                UpdateIdleState();
                break;
            case GrappleGunStates.Grappling:
                UpdateGrapplingState();
                break;
            case GrappleGunStates.AimingZip:
                UpdateAimingZipState();
                break;
        }
        UpdateReticle(simple: false);
        gunModeStateMachine.Update();
    }

    public virtual void SetVisibility(bool isVisible)
    {
        if (gunAnimator is not null)
            gunAnimator.Enabled = isVisible;
        foreach (var part in visibleObjects)
            part.SetActive(isVisible);
        this.isVisible = isVisible;
    }

    public virtual void SetActive(bool isActive) => this.isActive = isActive;

    public virtual void SetGunActivity(bool isActive)
    {
        if (!isActive)
            DisableBlinkHudIndicator();
        // The next aim shows it again; a gun that was put away leaves no mark behind.
        grappleAimAssistObject?.SetActive(false);
        isGunActive = isActive;
        OnGunActivityChanged?.Invoke(isActive);
    }

    /// <summary>The hand in which this gun is the drawn weapon.</summary>
    public GrappleGunHand GetHand()
    {
        if (ownerAsPlayer is not { } rig)
            return GrappleGunHand.None;
        if (rig.handLeft.activeGrappleGun == this)
            return GrappleGunHand.Left;
        return rig.handRight.activeGrappleGun == this ? GrappleGunHand.Right : GrappleGunHand.None;
    }

    // A hand that hangs on its rope cannot shoot.
    protected bool MayFire => isActive && !isHooked && rope is null;

    public override void FireBullets()
    {
        if (MayFire)
            base.FireBullets();
    }

    /// <returns>None when the hand hangs on its rope.</returns>
    public override List<GameObject>? FireProjectiles() => MayFire ? base.FireProjectiles() : null;

    public override void FireGun()
    {
        base.FireGun();
        if (hapticsEnabled)
            controller.TriggerHapticPulse(gunHapticPulseDuration, gunHapticPulseFrequency, 1, hand);
    }
}
