/*
 * Changes the settings on each page with one hand and keeps account of what really changed.
 * ChangeAll goes through sections and pages, ChangePage shows a page by the look it was given and
 * then takes its controls and bindings, and Note sorts the results into Changed and Unchanged.
 * Both add up over the whole tour, so a new tour needs a new object.
 */
namespace Vorax.Scenarios;

/// <summary>Goes through all pages of the settings and changes everything that can be changed.</summary>
public sealed class SettingsTour(MenuHand hand, GameSettingsController screen, Func<string, IEnumerator<Wait>> look)
{
    /// <summary>
    /// Bounds the uses of the next-page button in a section, so the tour ends even if that button
    /// stays enabled.
    /// </summary>
    private const int MostPages = 10;

    /// <summary>What stayed as it was.</summary>
    public List<string> Unchanged { get; } = [];

    public int Changed { get; private set; }

    public IEnumerator<Wait> ChangeAll()
    {
        // Works on a copy, since the loop lasts many frames and the list may not change while it
        // is gone through.
        foreach (var section in screen.navigationTogglesButtonGroup.buttons.ToArray())
        {
            if (!section.toggled)
                yield return Wait.Run(hand.Use(section));
            yield return Wait.RealSeconds(0.5f);
            yield return Wait.Run(ChangePage(section.Object.Name));
            for (int page = 0; page < MostPages && screen.nextPageButton is { canBeHovered: true, isEnabled: true }; page++)
            {
                yield return Wait.Run(hand.Use(screen.nextPageButton));
                yield return Wait.RealSeconds(0.5f);
                yield return Wait.Run(ChangePage($"{section.Object.Name} {screen.pageIndex + 1}"));
            }
        }
    }

    private IEnumerator<Wait> ChangePage(string name)
    {
        // Comes before any change, so the page is seen as the hand found it.
        yield return Wait.Run(look(name));
        foreach (var control in screen.settingControls)
        {
            if (!IsShown(control))
                continue;
            float before = control.setting.read();
            yield return Wait.Run(Change(control));
            Note(control.setting.textId, control.setting.read() != before);
        }
        foreach (var binding in screen.bindingControls)
        {
            // A hand can press keys of its own device alone, so the other bindings are left to the
            // other hand.
            if (binding.button.canBeHovered && binding.device == hand.Device)
                yield return Wait.Run(Rebind(binding));
        }
    }

    private static bool IsShown(SettingControl control) =>
        control.toggle is { canBeHovered: true } || control.slider is { canBeHovered: true } || control.group?.buttons[0] is { canBeHovered: true };

    /// <summary>
    /// Needs a control that IsShown has let through: with neither slider nor toggle it must have a
    /// group.
    /// </summary>
    private IEnumerator<Wait> Change(SettingControl control)
    {
        if (control.slider is { } slider)
            return hand.Change(slider);
        if (control.toggle is { } toggle)
            return hand.Use(toggle);
        var buttons = control.group!.buttons;
        int now = buttons.FindIndex(static button => button.toggled);
        // Takes the next button and wraps round: of three, the last (2) leads to (2 + 1) % 3 = 0.
        // If none is toggled, FindIndex gives -1 and the first is used.
        return hand.Use(buttons[(now + 1) % buttons.Count]);
    }

    // Each action gets what the one before has left free.
    private IEnumerator<Wait> Rebind(BindingControl binding)
    {
        var bindings = hand.Bindings;
        var before = bindings.First(binding.action, binding.device);
        var free = hand.FreeKey(binding.action);
        yield return Wait.Run(hand.Use(binding.button));
        yield return Wait.Run(hand.Press(free));
        yield return Wait.Frame;
        yield return Wait.Frame;
        // The action must now have the key that was pressed, and must not have had it before, or
        // nothing would have been shown.
        Note($"{binding.action} on {binding.device}", bindings.First(binding.action, binding.device) == free && before != free);
    }

    private void Note(string what, bool hasChanged)
    {
        if (hasChanged)
            Changed++;
        else
            Unchanged.Add(what);
    }
}
