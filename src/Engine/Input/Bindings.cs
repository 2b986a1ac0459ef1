namespace Vorax.Engine;

/// <summary>Which controls trigger which action. The first one of a device is the one that texts name.</summary>
public sealed class Bindings
{
    private static readonly PlayerAction[] Actions = Enum.GetValues<PlayerAction>();

    private readonly List<Control>[] controls = new List<Control>[Actions.Length];

    public Bindings()
    {
        for (int i = 0; i < controls.Length; i++)
            controls[i] = [];
        Reset();
    }

    /// <summary>Grows with every change: whoever has written down the name of a key can tell whether it still holds.</summary>
    public int Changes { get; private set; }

    public IReadOnlyList<Control> this[PlayerAction action] => controls[(int)action];

    public void Reset()
    {
        foreach (var list in controls)
            list.Clear();
        foreach (var (action, defaults) in DefaultBindings.All)
            controls[(int)action].AddRange(defaults);
        Changes++;
    }

    public void Set(PlayerAction action, IEnumerable<Control> to)
    {
        controls[(int)action].Clear();
        foreach (var control in to)
            Add(action, control);
    }

    public void Add(PlayerAction action, Control control)
    {
        if (control != Control.None && !controls[(int)action].Contains(control))
            controls[(int)action].Add(control);
        Changes++;
    }

    public void Remove(PlayerAction action, Control control)
    {
        controls[(int)action].Remove(control);
        Changes++;
    }

    /// <summary>
    /// Puts a control in the place of another one. Who used it before, and counts where this action counts, gets the
    /// old one in exchange, so that no action is ever lost.
    /// </summary>
    public void Replace(PlayerAction action, Control old, Control by)
    {
        var own = controls[(int)action];
        if (old == by || by == Control.None || !own.Contains(old))
            return;
        foreach (var other in Actions)
        {
            if (other != action && (other.Sets() & action.Sets()) != 0)
                Exchange(controls[(int)other], by, old);
        }
        Exchange(own, old, by);
        Changes++;
    }

    /// <summary>The first control of that device that triggers the action.</summary>
    public Control First(PlayerAction action, InputDevice device)
    {
        foreach (var control in controls[(int)action])
        {
            if (control.Device() == device)
                return control;
        }
        return Control.None;
    }

    private static void Exchange(List<Control> list, Control old, Control by)
    {
        int place = list.IndexOf(old);
        if (place < 0)
            return;
        if (list.Contains(by))
            list.RemoveAt(place);
        else
            list[place] = by;
    }
}
