namespace Vorax.Engine;

public static class ControlNames
{
    public static InputDevice Device(this Control control) =>
        control >= Control.PadSouth ? InputDevice.Gamepad : InputDevice.KeyboardAndMouse;

    public static bool IsStickWay(this Control control) => control >= Control.PadLeftStickUp;

    /// <summary>What a player reads on the control, on an American keyboard.</summary>
    public static string DisplayName(this Control control) => control switch
    {
        Control.None => "",
        >= Control.Digit1 and <= Control.Digit0 => control.ToString()[^1..],
        Control.Minus => "-",
        Control.Equals => "=",
        Control.LeftBracket => "[",
        Control.RightBracket => "]",
        Control.Backslash or Control.IsoBackslash => "\\",
        Control.Semicolon => ";",
        Control.Apostrophe => "'",
        Control.Grave => "`",
        Control.Comma => ",",
        Control.Period => ".",
        Control.Slash => "/",
        Control.CapsLock => "Caps Lock",
        Control.PageUp => "Page Up",
        Control.PageDown => "Page Down",
        Control.LeftShift => "Shift",
        Control.LeftCtrl => "Ctrl",
        Control.LeftAlt => "Alt",
        Control.RightShift => "Right Shift",
        Control.RightCtrl => "Right Ctrl",
        Control.RightAlt => "Right Alt",
        Control.MouseLeft => "Left Mouse Button",
        Control.MouseMiddle => "Middle Mouse Button",
        Control.MouseRight => "Right Mouse Button",
        Control.MouseBack => "Mouse Button 4",
        Control.MouseForward => "Mouse Button 5",
        Control.PadSouth => "A",
        Control.PadEast => "B",
        Control.PadWest => "X",
        Control.PadNorth => "Y",
        Control.PadBack => "Back",
        Control.PadStart => "Start",
        Control.PadLeftStick => "Left Stick Click",
        Control.PadRightStick => "Right Stick Click",
        Control.PadLeftShoulder => "LB",
        Control.PadRightShoulder => "RB",
        Control.PadLeftTrigger => "LT",
        Control.PadRightTrigger => "RT",
        Control.PadUp => "D-Pad Up",
        Control.PadDown => "D-Pad Down",
        Control.PadLeft => "D-Pad Left",
        Control.PadRight => "D-Pad Right",
        Control.PadLeftStickUp => "Left Stick Up",
        Control.PadLeftStickDown => "Left Stick Down",
        Control.PadLeftStickLeft => "Left Stick Left",
        Control.PadLeftStickRight => "Left Stick Right",
        Control.PadRightStickUp => "Right Stick Up",
        Control.PadRightStickDown => "Right Stick Down",
        Control.PadRightStickLeft => "Right Stick Left",
        Control.PadRightStickRight => "Right Stick Right",
        _ => control.ToString(),
    };
}
