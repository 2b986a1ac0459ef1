namespace Vorax.Scenarios;

/// <summary>Uses menus through the reports of a device, so that the game's own input code is tried too.</summary>
public abstract class MenuHand(World world, Devices devices)
{
    private const float LongestSearch = 8;

    protected World World => world;

    protected Devices Devices => devices;

    /// <summary>Uses of controls so far.</summary>
    public int Uses { get; private set; }

    public abstract InputDevice Device { get; }

    /// <summary>The button that opens and ends a pause.</summary>
    public abstract Control PauseKey { get; }

    /// <summary>Waits until a control of that name is there, goes to it and uses it.</summary>
    public IEnumerator<Wait> Use(string name)
    {
        for (double end = world.Clock.UnscaledTime + LongestSearch; Find(name) is null && world.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        if (Find(name) is { } element)
            yield return Wait.Run(Use(element));
    }

    public IEnumerator<Wait> Use(UIElementBase element)
    {
        Uses++;
        yield return Wait.Run(GoTo(element));
        yield return Wait.Run(Press(UseKey));
    }

    public IEnumerator<Wait> Press(Control control)
    {
        devices.Report(control, true);
        yield return Wait.Frame;
        yield return Wait.Frame;
        devices.Report(control, false);
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    public PlayerBindings Bindings => world.Actions.settings.bindings;

    /// <summary>A key of the device that triggers nothing where that action counts.</summary>
    public Control FreeKey(PlayerAction action) => Enum.GetValues<Control>().Last(control =>
        control.Device() == Device
        && control is not (Control.None or Control.PadStart)
        && Enum.GetValues<PlayerAction>().All(other => (other.Sets() & action.Sets()) == 0 || !Bindings[other].Contains(control)));

    /// <summary>Chooses another value than the present one.</summary>
    public abstract IEnumerator<Wait> Change(UISlider slider);

    public UIElementBase? Find(string name) =>
        world.Shared<UIElements>().All.FirstOrDefault(element => element.Object.Name == name && element.canBeHovered && element.isEnabled);

    protected abstract Control UseKey { get; }

    /// <summary>Brings pointer or focus to a control.</summary>
    protected abstract IEnumerator<Wait> GoTo(UIElementBase element);

    protected void PointAt(Vector3 place)
    {
        var inView = world.Drawing.MainCamera!.WorldToViewport(place);
        devices.Pointer = new Vector2(inView.X, inView.Y) * 2 - Vector2.One;
        devices.ReportMotion(new Vector2(200, 0));
    }
}
