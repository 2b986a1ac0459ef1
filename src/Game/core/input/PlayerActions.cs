namespace Vorax;

/// <summary>What the player at the desk does in this frame. Without a source nobody plays.</summary>
public sealed class PlayerActions(Devices desk)
{
    private readonly ButtonState[] states = MakeStates();
    private readonly bool[] switchedOn = new bool[Enum.GetValues<PlayerAction>().Length];

    public IActionSource? Source { get; set; }

    public ButtonState this[PlayerAction action] => states[(int)action];

    /// <summary>Degrees to turn the view in this frame: x to the right, y upwards.</summary>
    public Vector2 Look { get; set; }

    /// <summary>Where to walk: x to the right, y forward, at most 1 long.</summary>
    public Vector2 Walk { get; set; }

    /// <summary>The pointer in the picture, from (-1, -1) at the lower left to (1, 1) at the upper right.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>The player has moved the pointer in this frame. The program moves it too, whenever the mouse begins to steer it.</summary>
    public bool IsPointing { get; set; }

    /// <summary>Turns of the wheel in this frame; up is positive.</summary>
    public float Scroll { get; set; }

    /// <summary>Menus set this: the pointer moves freely and no motion turns the view.</summary>
    public bool IsPointerFree
    {
        get => desk.IsPointerFree;
        set => desk.IsPointerFree = value;
    }

    /// <summary>What the player used last. Texts name its keys.</summary>
    public InputDevice Device { get; set; }

    /// <summary>True while any key or button at all is down.</summary>
    public bool IsAnythingHeld { get; set; }

    /// <summary>The control that went down in this frame: what a page for changing keys waits for.</summary>
    public Control PressedControl { get; set; }

    public ControlSettings Settings { get; } = new();

    /// <summary>Names of keys in the player's own language, where the game has them.</summary>
    public Func<Control, string?>? Translation { get; set; }

    /// <summary>Grows with every change of keys or of their names: whoever has written one down can tell whether it still holds.</summary>
    public int NameChanges => Settings.Bindings.Changes + desk.LayoutChanges;

    /// <summary>The name of what triggers the action on the device in use, such as "E" or "RB"; empty when nothing does.</summary>
    public string NameOf(PlayerAction action)
    {
        var control = Settings.Bindings.First(action, Device);
        // A gamepad has a trigger for each hand instead of one that fires both.
        if (control == Control.None && action == PlayerAction.Fire)
            control = Settings.Bindings.First(PlayerAction.FireRight, Device);
        return NameOf(control);
    }

    public string NameOf(Control control) => Translation?.Invoke(control) ?? desk.NameOf(control);

    /// <summary>Ends what a key switched on that works as an on/off switch, when the game itself has ended it.</summary>
    public void SwitchOff(PlayerAction action) => switchedOn[(int)action] = false;

    internal bool IsSwitchedOn(PlayerAction action) => switchedOn[(int)action];

    internal void Switch(PlayerAction action) => switchedOn[(int)action] ^= true;

    internal void Read(float seconds) => Source?.Fill(this, seconds);

    private static ButtonState[] MakeStates()
    {
        var made = new ButtonState[Enum.GetValues<PlayerAction>().Length];
        for (int i = 0; i < made.Length; i++)
            made[i] = new ButtonState();
        return made;
    }
}
