namespace Vorax.Player;

/// <summary>
/// The player of the campaign: a body that hangs on the ropes of two hands, carries the view and holds the abilities.
/// Abilities work in the state <see cref="PlayerState.Play"/> only; the flow of the game sets the state, never the rig.
/// </summary>
public sealed partial class GrapplePlayer : PlayerBody
{
    public enum PlayerState
    {
        Disabled = 0,
        Menu = 1,
        Play = 2,
        PauseMenu = 3,
    }

    public PlayerHand handLeft = null!;
    public PlayerHand handRight = null!;

    /// <summary>The eyes.</summary>
    public GameObject hmdTransform = null!;
    public Camera hmdCamera = null!;

    /// <summary>Controls of the free roam: the second button belongs to the booster.</summary>
    public bool freeroamControls => rules.hasBoosterAndFeet;

    public readonly AuthoredEvent onPlayerBlinded = new();
    public readonly AuthoredEvent onButtonOneDown = new();

    /// <summary>What the player is in the middle of: nothing special, slow motion, or gliding to a stop.</summary>
    private readonly StateMachine stateMachine = new();

    public PlayerState state { get; set; } = PlayerState.Menu;

    public PlayerHand[] playerHands { get; private set; } = [];

    public PauseMenuController? pauseMenuController { get; private set; }

    public PlayerHUDController? hudController { get; private set; }

    protected override void OnCreate()
    {
        // The first rig lives on through all scenes; one that comes with a later scene makes way for it.
        if (Living is not null)
        {
            Object.SetActive(false);
            Object.Destroy();
            return;
        }
        Living = this;
        Object.KeepAcrossScenes();
        World.Scenes.Loaded += BeginScene;
        base.OnCreate();
        Initialize();
        ResetEnergy();
        hudController = Object.GetInChildren<PlayerHUDController>(includeInactive: true);
        pauseMenuController = Object.GetInChildren<PauseMenuController>(includeInactive: true);
        if (pauseMenuController is not null)
            pauseMenuController.OnPaused += PauseMenuController_OnPaused;
    }

    public override void Initialize()
    {
        LevelSettings.OnDifficultyChanged += SetDifficultySettings;
        playerHands = [handLeft, handRight];
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    public override void Cleanup()
    {
        LevelSettings.OnDifficultyChanged -= SetDifficultySettings;
        base.Cleanup();
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterPlayer(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterPlayer(this);

    protected override void OnStart()
    {
        ListenToHands();
        ListenToHealth();
        StopPlayerImmediate();
        RecenterPlayer(resetPosition: false);
        ResetAbilities();
        StartRoutine(SampleSpeed());
        World.Headset.Recentred += FaceForward;
        TimeManager.OnTimePaused += StopWithTime;
    }

    protected override void OnDestroy()
    {
        if (pauseMenuController is not null)
            pauseMenuController.OnPaused -= PauseMenuController_OnPaused;
        LevelSettings.OnDifficultyChanged -= SetDifficultySettings;
        World.Headset.Recentred -= FaceForward;
        TimeManager.OnTimePaused -= StopWithTime;
        World.Scenes.Loaded -= BeginScene;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        CapSpeed();
        World.Sound.SetParameter("Player_Speed", rigidbody!.Velocity.Length());
        stateMachine.Update();
        UpdateBooster();
        if (!isAlive)
            return;
        if (isHooked)
            timeSinceLastGrapple = (float)Clock.Time;
        ArmMelee();
        RechargeEnergy();
        RechargeZips();
        if (InputManager.Instance is { controllerR.buttonOneDown: true })
            onButtonOneDown.Raise();
    }

    private void PauseMenuController_OnPaused(bool isPaused)
    {
        if (canModifyTime)
            rigidbody!.Interpolate = !isPaused;
        if (isPaused)
            StopForMenu();
        HoldForMenu(isPaused && !canModifyTime);
    }

    // Whatever makes time stand still: slow motion is paid in real time, and costs nobody who reads.
    private void StopWithTime(bool isPaused)
    {
        if (isPaused)
            StopForMenu();
    }

    private void StopForMenu()
    {
        if (slowmoActive)
            ResetPlayerState();
        StopBlink();
        EndBlinkAfterglow();
        // Guns hear when time stops. Where it does not, ropes stay out.
        if (!canModifyTime && rightGun is { IsAimingZip: true })
            handRight.StopAimingZip();
    }

    /// <summary>Sets the state and, when asked, lets go of both ropes.</summary>
    public void SetPlayerState(PlayerState newState, bool releaseGrapples)
    {
        state = newState;
        if (releaseGrapples)
            ReleaseGrapples();
    }
}
