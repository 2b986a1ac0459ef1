namespace Vorax;

/// <summary>What the player at the desk does in this frame. Without a source nobody plays.</summary>
public sealed class PlayerActions(Devices desk)
{
    private readonly ButtonState[] states = MakeStates();
    private readonly bool[] switchedOn = new bool[Enum.GetValues<PlayerAction>().Length];

    public IActionSource? source { get; set; }

    public ButtonState this[PlayerAction action] => states[(int)action];

    /// <summary>Degrees to turn the view in this frame: x to the right, y upwards.</summary>
    public Vector2 look { get; set; }

    /// <summary>Where to walk: x to the right, y forward, at most 1 long.</summary>
    public Vector2 walk { get; set; }

    /// <summary>The pointer in the picture, from (-1, -1) at the lower left to (1, 1) at the upper right.</summary>
    public Vector2 pointer { get; set; }

    /// <summary>The player has moved the pointer in this frame. The program moves it too, whenever the mouse begins to steer it.</summary>
    public bool isPointing { get; set; }

    /// <summary>Turns of the wheel in this frame; up is positive.</summary>
    public float scroll { get; set; }

    /// <summary>Menus set this: the pointer moves freely and no motion turns the view.</summary>
    public bool isPointerFree
    {
        get => desk.IsPointerFree;
        set => desk.IsPointerFree = value;
    }

    /// <summary>What the player used last. Texts name its keys.</summary>
    public InputDevice device { get; set; }

    /// <summary>True while any key or button at all is down.</summary>
    public bool isAnythingHeld { get; set; }

    /// <summary>The control that went down in this frame: what a page for changing keys waits for.</summary>
    public Control pressedControl { get; set; }

    public ControlSettings settings { get; } = new();

    /// <summary>Names of keys in the player's own language, where the game has them.</summary>
    public Func<Control, string?>? translation { get; set; }

    /// <summary>Grows with every change of keys or of their names: whoever has written one down can tell whether it still holds.</summary>
    public int nameChanges => settings.bindings.Changes + desk.LayoutChanges;

    /// <summary>The name of what triggers the action on the device in use, such as "E" or "RB"; empty when nothing does.</summary>
    public string NameOf(PlayerAction action)
    {
        var control = settings.bindings.First(action, device);
        // A gamepad has a trigger for each hand instead of one that fires both.
        if (control == Control.None && action == PlayerAction.Fire)
            control = settings.bindings.First(PlayerAction.FireRight, device);
        return NameOf(control);
    }

    public string NameOf(Control control) => translation?.Invoke(control) ?? desk.NameOf(control);

    /// <summary>Ends what a key switched on that works as an on/off switch, when the game itself has ended it.</summary>
    public void SwitchOff(PlayerAction action) => switchedOn[(int)action] = false;

    internal bool IsSwitchedOn(PlayerAction action) => switchedOn[(int)action];

    internal void Switch(PlayerAction action) => switchedOn[(int)action] ^= true;

    internal void Read(float seconds) => source?.Fill(this, seconds);

    private static ButtonState[] MakeStates()
    {
        var made = new ButtonState[Enum.GetValues<PlayerAction>().Length];
        for (int i = 0; i < made.Length; i++)
            made[i] = new ButtonState();
        return made;
    }
}
