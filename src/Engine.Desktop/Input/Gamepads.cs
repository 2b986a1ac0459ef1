using SDL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>All gamepads that are plugged in. The one that the player used last plays, and shakes while he uses no mouse.</summary>
public sealed unsafe class Gamepads : IDisposable
{
    private const float FullAxis = short.MaxValue;
    private const byte LastButton = (byte)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT;

    // Shaking goes on for so long when nobody changes it; the caller repeats it in time.
    private const uint RumbleMilliseconds = 1000;

    // Remappers show one gamepad as two, which say the same almost at once. Nobody changes hands so quickly.
    private const ulong NanosecondsToChange = 200_000_000;

    private readonly Devices devices;
    private readonly Dictionary<SDL_JoystickID, nint> open = [];
    private SDL_JoystickID inHand;
    private ulong lastUse;
    private bool wasUnplugged;

    public Gamepads(Devices devices)
    {
        this.devices = devices;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            Log.Warning($"Gamepads do not work: {SDL_GetError()}");
    }

    /// <summary>True after the gamepad in use was unplugged, until there is one again or the player takes up another device.</summary>
    public bool IsLost => wasUnplugged && devices.LastUsed == InputDevice.Gamepad;

    /// <summary>Shakes the left and the right side, 0 to 1 each.</summary>
    public void Shake(float left, float right)
    {
        if (devices.LastUsed != InputDevice.Gamepad)
            left = right = 0;
        if (open.TryGetValue(inHand, out nint pad))
            SDL_RumbleGamepad((SDL_Gamepad*)pad, Strength(left), Strength(right), RumbleMilliseconds);
    }

    /// <summary>What stands on a button of the gamepad in use; null where that is nothing special.</summary>
    public string? NameOf(Control control)
    {
        if (control is < Control.PadSouth or > Control.PadNorth || !open.TryGetValue(inHand, out nint pad))
            return null;
        return SDL_GetGamepadButtonLabel((SDL_Gamepad*)pad, (SDL_GamepadButton)(control - Control.PadSouth)) switch
        {
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => "A",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => "B",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => "X",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => "Y",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CROSS => "✕",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CIRCLE => "○",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_SQUARE => "□",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_TRIANGLE => "△",
            _ => null,
        };
    }

    public void Dispose()
    {
        foreach (nint pad in open.Values)
            SDL_CloseGamepad((SDL_Gamepad*)pad);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    internal void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Add(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                Remove(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                HandleButton(happened.gbutton);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                HandleAxis(happened.gaxis);
                break;
        }
    }

    private static ushort Strength(float amount) => (ushort)(Math.Clamp(amount, 0, 1) * ushort.MaxValue);

    private void Add(SDL_JoystickID id)
    {
        var pad = SDL_OpenGamepad(id);
        if (pad is null)
        {
            Log.Warning($"A gamepad cannot be used: {SDL_GetError()}");
            return;
        }
        wasUnplugged = false;
        // Texts name its buttons before the player has pressed any.
        if (!open.ContainsKey(inHand))
        {
            inHand = id;
            devices.ReportLayout();
        }
        open[id] = (nint)pad;
        Log.Info($"Gamepad: {SDL_GetGamepadName(pad)}");
    }

    private void Remove(SDL_JoystickID id)
    {
        if (!open.Remove(id, out nint pad))
            return;
        SDL_CloseGamepad((SDL_Gamepad*)pad);
        if (id != inHand)
            return;
        wasUnplugged = true;
        devices.ReleaseAll(InputDevice.Gamepad);
    }

    private void HandleButton(in SDL_GamepadButtonEvent button)
    {
        if (button.down)
            TakeUp(button.which, button.timestamp);
        if (button.which == inHand && button.button <= LastButton)
            devices.Report(Control.PadSouth + button.button, button.down);
    }

    // One that lies on the table trembles, or its stick is worn: that takes nothing out of the player's hands.
    private void HandleAxis(in SDL_GamepadAxisEvent axis)
    {
        if (Math.Abs(axis.value / FullAxis) >= Devices.Meant)
            TakeUp(axis.which, axis.timestamp);
        if (axis.which == inHand && open.TryGetValue(inHand, out nint pad))
            ReportAxis((SDL_Gamepad*)pad, (SDL_GamepadAxis)axis.axis, axis.value);
    }

    private void TakeUp(SDL_JoystickID id, ulong now)
    {
        bool isTwin = id != inHand && open.ContainsKey(inHand) && now < lastUse + NanosecondsToChange;
        if (isTwin || !open.TryGetValue(id, out nint handle))
            return;
        lastUse = now;
        wasUnplugged = false;
        if (id == inHand)
            return;
        inHand = id;
        devices.ReportLayout();
        var pad = (SDL_Gamepad*)handle;
        for (byte i = 0; i <= LastButton; i++)
            devices.Report(Control.PadSouth + i, SDL_GetGamepadButton(pad, (SDL_GamepadButton)i));
        for (var axis = SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX; axis < SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT; axis++)
            ReportAxis(pad, axis, SDL_GetGamepadAxis(pad, axis));
    }

    private void ReportAxis(SDL_Gamepad* pad, SDL_GamepadAxis axis, short value)
    {
        switch (axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER:
                devices.Report(Control.PadLeftTrigger, value / FullAxis);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER:
                devices.Report(Control.PadRightTrigger, value / FullAxis);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                devices.ReportStick(
                    Control.PadLeftStickUp,
                    Stick(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY));
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY:
                devices.ReportStick(
                    Control.PadRightStickUp,
                    Stick(pad, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY));
                break;
        }
    }

    // Downwards counts as positive there.
    private static Vector2 Stick(SDL_Gamepad* pad, SDL_GamepadAxis x, SDL_GamepadAxis y) =>
        new(SDL_GetGamepadAxis(pad, x) / FullAxis, -SDL_GetGamepadAxis(pad, y) / FullAxis);
}
