namespace Vorax.Engine;

/// <summary>
/// Which controls trigger which of a game's actions. The first one of a device is the one that texts name.
/// </summary>
public class Bindings<TAction> where TAction : struct, Enum
{
    private readonly Dictionary<TAction, List<Control>> controls = [];
    private readonly IReadOnlyList<(TAction Action, Control[] Controls)> defaults;
    private readonly Func<TAction, TAction, bool> countTogether;

    /// <param name="defaults">What a new player finds.</param>
    /// <param name="countTogether">Tells whether two actions may be wanted at the same time: those never share a key.</param>
    public Bindings(IReadOnlyList<(TAction Action, Control[] Controls)> defaults, Func<TAction, TAction, bool> countTogether)
    {
        this.defaults = defaults;
        this.countTogether = countTogether;
        foreach (var action in Enum.GetValues<TAction>())
            controls[action] = [];
        Reset();
    }

    /// <summary>Grows with every change.</summary>
    public int Changes { get; private set; }

    public IReadOnlyList<Control> this[TAction action] => controls[action];

    public void Reset()
    {
        foreach (var list in controls.Values)
            list.Clear();
        foreach (var (action, first) in defaults)
            controls[action].AddRange(first);
        Changes++;
    }

    public void Set(TAction action, IEnumerable<Control> to)
    {
        controls[action].Clear();
        foreach (var control in to)
            Add(action, control);
    }

    public void Add(TAction action, Control control)
    {
        if (control != Control.None && !controls[action].Contains(control))
            controls[action].Add(control);
        Changes++;
    }

    public void Remove(TAction action, Control control)
    {
        controls[action].Remove(control);
        Changes++;
    }

    /// <summary>
    /// Puts a control in the place of another one. Who used it before, and counts where this action counts, gets the
    /// old one in exchange, so that no action is ever lost. That may push out a third action, which changes as well.
    /// Actions that share a control from the beginning can be parted, and share one again.
    /// </summary>
    public void Replace(TAction action, Control old, Control by)
    {
        var own = controls[action];
        if (old == by || by == Control.None || !own.Contains(old))
            return;
        Move(action, old, by, []);
        Changes++;
    }

    /// <summary>
    /// For an action that is newer than the player's own keys: it gets its first ones, and where he uses one of those for something
    /// else, the one that he gave up for that.
    /// </summary>
    public void SetBesideOthers(TAction action)
    {
        Set(action, []);
        foreach (var control in FirstOf(action))
            Add(action, FindFree(control, action));
    }

    private Control FindFree(Control wanted, TAction action)
    {
        // Each step leads to another action's key.
        for (int steps = 0; steps < controls.Count; steps++)
        {
            var (holder, list) = controls.FirstOrDefault(
                pair => !pair.Key.Equals(action) && pair.Value.Contains(wanted) && countTogether(pair.Key, action));
            if (list is null)
                return wanted;
            wanted = FirstOf(holder).ElementAtOrDefault(list.IndexOf(wanted));
        }
        return Control.None;
    }

    private Control[] FirstOf(TAction action) => defaults.First(entry => entry.Action.Equals(action)).Controls;

    private void Move(TAction action, Control from, Control to, HashSet<TAction> moved)
    {
        moved.Add(action);
        Exchange(controls[action], from, to);
        foreach (var other in controls.Keys)
        {
            if (moved.Contains(other) || !Collide(other, action, to))
                continue;
            // Whoever has shared the old one with the first action would be pushed after it, and they could never be parted.
            // A stick's way is exchanged all the same: no button can take its place.
            bool dragsAlong = !to.IsStickWay()
                && controls.Keys.Any(third => !moved.Contains(third) && Collide(third, other, from) && countTogether(third, action));
            Move(other, to, dragsAlong ? FindSpare(other, from) : from, moved);
        }
    }

    /// <summary>The first of them uses the control, where the other one may not have it as well.</summary>
    private bool Collide(TAction holder, TAction other, Control control) =>
        controls[holder].Contains(control) && countTogether(holder, other) && !ShareFromBeginning(holder, other, control);

    private bool ShareFromBeginning(TAction one, TAction other, Control at) =>
        FirstOf(one).Any(control => control.Device() == at.Device() && control.IsStickWay() == at.IsStickWay() && FirstOf(other).Contains(control));

    /// <summary>A control of the same device that means nothing where the action counts; without any, the wanted one.</summary>
    private Control FindSpare(TAction action, Control wanted)
    {
        foreach (var control in Enum.GetValues<Control>())
        {
            // Systems keep the Guide button for themselves.
            if (control is not (Control.None or Control.PadGuide) && control.Device() == wanted.Device() && !controls.Any(pair => pair.Value.Contains(control) && countTogether(pair.Key, action)))
                return control;
        }
        return wanted;
    }

    /// <summary>The first control of that device that triggers the action.</summary>
    public Control First(TAction action, InputDevice device)
    {
        foreach (var control in controls[action])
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
