namespace Vorax;

/// <summary>Turns what happens on the desk into actions, by the player's bindings.</summary>
public sealed class DeviceActions(Devices devices) : IActionSource
{
    private const float DegreesPerCount = 0.06f;

    // Full deflection of the stick, degrees a second. Upwards nobody needs to be as fast as to the side.
    private static readonly Vector2 StickTurn = new(260, 170);
    private const float WheelTurnsPerSecond = 12;

    /// <summary>Seconds. Whoever keeps a stick pressed for longer does not click it, but holds it.</summary>
    private const float LongestClick = 0.5f;

    private static readonly PlayerAction[] All = Enum.GetValues<PlayerAction>();

    private float switchHeld;

    public void Fill(PlayerActions actions, float seconds)
    {
        devices.BeginFrame(seconds);
        foreach (var action in All)
            Fill(actions, action, seconds);
        var stick = Axes(actions, PlayerAction.LookRight, PlayerAction.LookLeft, PlayerAction.LookUp, PlayerAction.LookDown);
        actions.look = actions.isPointerFree ? Vector2.Zero : Look(actions.settings, stick, seconds);
        actions.scroll = devices.WheelTurns + (actions.isPointerFree ? stick.Y * WheelTurnsPerSecond * seconds : 0);
        actions.walk = Shorten(
            Axes(actions, PlayerAction.WalkRight, PlayerAction.WalkLeft, PlayerAction.WalkForward, PlayerAction.WalkBack));
        actions.pointer = actions.isPointerFree ? devices.Pointer : Vector2.Zero;
        actions.device = devices.LastUsed;
        actions.isPointing = actions.isPointerFree && actions.device == InputDevice.KeyboardAndMouse && devices.MouseMotion != Vector2.Zero;
        actions.isAnythingHeld = devices.IsAnythingHeld;
        actions.pressedControl = devices.PressedControl;
    }

    private void Fill(PlayerActions actions, PlayerAction action, float seconds)
    {
        bool held = false;
        float amount = 0;
        var controls = actions.settings.bindings[action];
        for (int i = 0; i < controls.Count; i++)
        {
            var state = devices[controls[i]];
            if (IsSwitch(action, controls[i]))
            {
                FollowSwitch(actions, action, state, seconds);
                continue;
            }
            // Another key for it works as usual, even if the gamepad has left it switched on.
            if (state.Pressed)
                actions.SwitchOff(action);
            held |= state.Held;
            amount = Math.Max(amount, state.Amount);
        }
        if (actions.IsSwitchedOn(action))
            (held, amount) = (true, 1);
        actions[action].Follow(held, amount);
    }

    // The texts tell everybody to hold it: whoever does so ends it by letting go, as with a key.
    private void FollowSwitch(PlayerActions actions, PlayerAction action, ButtonState state, float seconds)
    {
        if (state.Pressed)
        {
            actions.Switch(action);
            switchHeld = 0;
        }
        else if (state.Held)
            switchHeld += seconds;
        else if (state.Released && switchHeld > LongestClick)
            actions.SwitchOff(action);
    }

    // A stick can hardly be held pressed while it steers, so there a click switches slow motion on or off.
    private static bool IsSwitch(PlayerAction action, Control control) =>
        action == PlayerAction.SlowMotion && control is Control.PadLeftStick or Control.PadRightStick;

    private Vector2 Look(ControlSettings settings, Vector2 stick, float seconds)
    {
        // A squared deflection aims finely near the middle and still turns fast at the rim.
        var turned = stick * stick.Length() * StickTurn * settings.stickSpeed * seconds;
        var mouse = devices.MouseMotion * DegreesPerCount * settings.mouseSpeed;
        turned += mouse with { Y = -mouse.Y };
        return settings.invertLook ? turned with { Y = -turned.Y } : turned;
    }

    private static Vector2 Axes(
        PlayerActions actions, PlayerAction right, PlayerAction left, PlayerAction up, PlayerAction down) =>
        new(actions[right].Amount - actions[left].Amount, actions[up].Amount - actions[down].Amount);

    private static Vector2 Shorten(Vector2 way)
    {
        float length = way.Length();
        return length > 1 ? way / length : way;
    }
}
