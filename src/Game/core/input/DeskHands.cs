namespace Vorax;

/// <summary>
/// Plays with mouse, keys and gamepad as if with a head and two hands. The mouse turns the whole player sideways and only
/// the head up and down, so that looking around pulls no rope; the rules of the game see hands and never a desk.
/// </summary>
[RunsFirst]
public sealed class DeskHands : Component, IHeadsetDriver
{
    private const float SteepestLook = 88;
    private static readonly Vector3 RightHandBesideEye = new(0.25f, -0.2f, 0.5f);

    private readonly PullStroke stroke = new();
    private readonly DeskZip zip = new();
    private readonly DeskBooster booster = new();
    private DeskHand left = null!;
    private DeskHand right = null!;
    private IDeskPlayer player = null!;
    private float pitch;
    private bool dropsRight;

    /// <summary>Head and hands are measured in the frame of this object.</summary>
    public GameObject playSpace { get; set; } = null!;

    /// <summary>Where a free hand is, as the eyes see it.</summary>
    public static Vector3 BesideEye(InputManager.Hand side) =>
        side == InputManager.Hand.RightHand ? RightHandBesideEye : RightHandBesideEye with { X = -RightHandBesideEye.X };

    protected override void OnCreate()
    {
        player = Get<IDeskPlayer>()!;
        right = new DeskHand(World.Headset.Right, BesideEye(InputManager.Hand.RightHand));
        left = new DeskHand(World.Headset.Left, BesideEye(InputManager.Hand.LeftHand));
    }

    protected override void OnEnable() => World.Headset.Driver = this;

    protected override void OnDisable()
    {
        if (World.Headset.Driver == this)
            World.Headset.Driver = null;
    }

    public void Drive(Headset headset)
    {
        Look(headset);
        PressHands();
        PressAbilities(headset);
        headset.MenuButton.Follow(World.Actions[PlayerAction.Pause].Held);
    }

    private void Look(Headset headset)
    {
        var look = World.Actions.look;
        if (!player.isTurnedByGame && look.X != 0)
            Object.LocalRotation = Maths.Euler(0, look.X, 0) * Object.LocalRotation;
        pitch = Math.Clamp(pitch - look.Y, -SteepestLook, SteepestLook);
        headset.Head = new Pose(Vector3.Zero, Maths.Euler(pitch, 0, 0));
    }

    /// <summary>Looks straight ahead again.</summary>
    public void LevelView() => pitch = 0;

    /// <summary>Fire that is held down now ends until it is pressed anew.</summary>
    public void LetGoOfTriggers()
    {
        left.LetGoOfTrigger();
        right.LetGoOfTrigger();
    }

    private void PressHands()
    {
        var actions = World.Actions;
        float seconds = Clock.UnscaledDeltaTime;
        bool both = actions[PlayerAction.Fire].Held;
        left.Press(player.leftGun, actions[PlayerAction.HookLeft], both || actions[PlayerAction.FireLeft].Held, seconds);
        right.Press(player.rightGun, actions[PlayerAction.HookRight], both || actions[PlayerAction.FireRight].Held, seconds);
    }

    private void PressAbilities(Headset headset)
    {
        var actions = World.Actions;
        headset.Right.ButtonOne.Follow(zip.Follow(actions[PlayerAction.Zip], player, right.Grip, Clock.UnscaledDeltaTime));
        if (player.hasBooster)
            headset.Left.ButtonTwo.Follow(IsBoosterWanted(actions));
        else
            SlowTime(headset.Left.ButtonTwo);
        headset.Left.Stick = player.mayWalk ? actions.walk : Vector2.Zero;
        bool locks = actions[PlayerAction.LockRope].Held;
        headset.Left.ButtonThree.Follow(locks && left.IsHanging(player.leftGun));
        headset.Right.ButtonThree.Follow(locks && right.IsHanging(player.rightGun));
        var drop = actions[PlayerAction.Drop];
        // One press drops one weapon, however long it lasts.
        if (drop.Pressed)
            dropsRight = player.rightGun is { canBeDropped: true };
        headset.Right.StickClick.Follow(drop.Held && dropsRight);
        headset.Left.StickClick.Follow(drop.Held && !dropsRight);
    }

    private bool IsBoosterWanted(PlayerActions actions)
    {
        // A gamepad pulls with the stick that also walks.
        bool pullsByStick = actions.device == InputDevice.Gamepad;
        bool hooks = actions[PlayerAction.HookLeft].Held || actions[PlayerAction.HookRight].Held;
        return booster.Follow(actions[PlayerAction.Boost], actions[PlayerAction.Pull], pullsByStick || hooks);
    }

    // Pressed during a zip or a blink, or while time comes back after a pause, it waits, and is pressed anew afterwards.
    private void SlowTime(ButtonState button)
    {
        bool isInTheWay = zip.isBusy || player.isBlinking || TimeManager.state == TimeManager.State.Unpausing;
        button.Follow(World.Actions[PlayerAction.SlowMotion].Held && !isInTheWay);
        // A gamepad switches it on and off: when the game has ended it, the next press must start it again.
        if (button.Held && !button.Pressed && !player.isSlowMotionActive)
            World.Actions.SwitchOff(PlayerAction.SlowMotion);
    }

    protected override void OnPhysicsStep()
    {
        if (left.HasJustHooked(player.leftGun) | right.HasJustHooked(player.rightGun))
            stroke.Restart();
        stroke.Step(World.Actions[PlayerAction.Pull].Amount, Clock.PhysicsDelta);
        PointAtHook(left, player.leftGun);
        PointAtHook(right, player.rightGun);
    }

    protected override void OnFrame()
    {
        var eye = World.Headset.Head;
        var aim = playSpace.InverseTransformPoint(player.FindAimPoint());
        if (!PointAtHook(left, player.leftGun))
            left.PointAtAim(player.leftGun, eye, aim);
        if (!PointAtHook(right, player.rightGun))
            right.PointAtAim(player.rightGun, eye, aim);
    }

    private bool PointAtHook(DeskHand hand, IDeskGun? gun)
    {
        if (gun?.hookPosition is not { } hook)
            return false;
        hand.PointAtHook(gun, playSpace.InverseTransformPoint(hook), hand.IsHanging(gun) ? stroke.length : 0);
        return true;
    }
}
