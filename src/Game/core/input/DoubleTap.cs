namespace Vorax;

/// <summary>Notices the second of two quick presses and follows it until the button comes up.</summary>
internal struct DoubleTap()
{
    /// <summary>Game time of the last press that did not itself complete a double tap being held.</summary>
    public double LastDownTime { get; private set; } = double.NegativeInfinity;

    public bool Pressed { get; private set; }

    public bool Down { get; private set; }

    public bool Up { get; private set; }

    public void Follow(ButtonState button, double now)
    {
        if (Pressed)
        {
            Down = false;
            Up = button.Released;
            Pressed = button.Held;
            return;
        }
        Pressed = Down = button.Pressed && now - LastDownTime <= InputManager.Controller.doubleTapDelay;
        Up = false;
        if (button.Pressed)
            LastDownTime = now;
    }
}
