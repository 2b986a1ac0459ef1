namespace Vorax.Engine;

public enum InputDevice
{
    KeyboardAndMouse,
    Gamepad,
}
