using SDL;
using static SDL.SDL3;

namespace Vorax.Engine.Desktop;

/// <summary>Carries what happens to window, keyboard, mouse and gamepads over to <see cref="Devices"/>.</summary>
public sealed class DeviceReader : IDisposable
{
    private readonly Window window;
    private readonly Devices devices;
    private bool ignoresMotion;

    public DeviceReader(Window window, Devices devices)
    {
        this.window = window;
        this.devices = devices;
        Gamepads = new Gamepads(devices);
    }

    public Gamepads Gamepads { get; }

    /// <summary>True once the player closed the window or the system asked the program to end.</summary>
    public bool IsAskedToQuit { get; private set; }

    /// <summary>Raised by the keys that switch between window and full screen.</summary>
    public event Action? FullScreenAsked;

    /// <summary>The mouse turns the view (captured) or moves a cursor.</summary>
    public void CaptureMouse(bool captured)
    {
        if (window.CapturesMouse == captured)
            return;
        window.CapturesMouse = captured;
        // The cursor jumps to or from the middle of the window then; that is no motion of the player's.
        ignoresMotion = true;
    }

    /// <summary>Reads everything that has happened since the last call.</summary>
    public unsafe void Read()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Handle(happened);
        ignoresMotion = false;
    }

    /// <summary>What the player's own layout prints on the key; null for keys that print nothing.</summary>
    public static string? NameInLayout(Control control)
    {
        bool prints = control
            is (>= Control.A and <= Control.Digit0) or (>= Control.Minus and <= Control.Slash) or Control.IsoBackslash;
        if (!prints)
            return null;
        string? name = SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)control, default, false));
        return string.IsNullOrEmpty(name) ? null : name;
    }

    public void Dispose() => Gamepads.Dispose();

    private void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsAskedToQuit = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                devices.ReleaseAll(InputDevice.KeyboardAndMouse);
                devices.ReleaseAll(InputDevice.Gamepad);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                HandleKey(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                devices.ReportLayout();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (happened.button.button is >= 1 and <= 5)
                    devices.Report(Control.MouseLeft + happened.button.button - 1, happened.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                HandleMotion(happened.motion);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                devices.ReportWheel(happened.wheel.y);
                break;
            default:
                Gamepads.Handle(happened);
                break;
        }
    }

    private void HandleKey(in SDL_KeyboardEvent key)
    {
        bool isFullScreenKey = key.scancode == SDL_Scancode.SDL_SCANCODE_F11
            || (key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);
        if (!isFullScreenKey)
            HandleLetter(key);
        else if (key.down && !key.repeat)
            FullScreenAsked?.Invoke();
    }

    private void HandleLetter(in SDL_KeyboardEvent key)
    {
        devices.Report((Control)key.scancode, key.down);
        if (key.down && !key.repeat)
            devices.ReportTyped(new KeyStroke((Control)key.scancode, SignOf(key)));
    }

    // Keys that write nothing have numbers beyond all signs.
    private static char SignOf(in SDL_KeyboardEvent key)
    {
        uint sign = (uint)SDL_GetKeyFromScancode(key.scancode, key.mod, false);
        return sign <= char.MaxValue ? (char)sign : '\0';
    }

    private void HandleMotion(in SDL_MouseMotionEvent motion)
    {
        var (width, height) = window.Size();
        devices.Pointer = new Vector2(2 * motion.x / width - 1, 1 - 2 * motion.y / height);
        if (!ignoresMotion)
            devices.ReportMotion(new Vector2(motion.xrel, motion.yrel));
    }
}
