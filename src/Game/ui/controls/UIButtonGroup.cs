namespace Vorax.UI;

/// <summary>Switches of which one is on at a time.</summary>
public sealed class UIButtonGroup : Component
{
    /// <summary>The one that is on may be switched off.</summary>
    public bool canToggleOff;

    /// <summary>When none is on at the start, one of them is switched on.</summary>
    public bool initializeToggleSelection = true;
    public int initialToggleSelection;

    /// <summary>Keys and gamepad choose by going there. Off for choices that take time or startle.</summary>
    public bool choosesByFocus = true;
    public List<UIButton> buttons = [];
    public readonly AuthoredEvent<bool> onVisible = new();

    private UIButton? chosen;

    /// <summary>The one that is on. Writing switches the one before off.</summary>
    public UIButton? toggledButton
    {
        get => chosen;
        set
        {
            if (chosen == value)
                return;
            var before = chosen;
            chosen = value;
            before?.SetToggled(false);
        }
    }

    protected override void OnStart() => Initialize();

    protected override void OnDestroy()
    {
        foreach (var button in buttons)
            button.OnToggled -= Follow;
    }

    private void Initialize()
    {
        UIButton? first = null;
        foreach (var button in buttons)
        {
            button.group = this;
            button.OnToggled += Follow;
        }
        foreach (var button in buttons)
        {
            if (first is null && button.toggled)
                first = button;
            else
                button.toggled = false;
        }
        if (first is null && initializeToggleSelection && (uint)initialToggleSelection < buttons.Count)
            buttons[initialToggleSelection].toggled = true;
        else
            toggledButton = first;
    }

    public void SetToggled(int buttonIndex)
    {
        if ((uint)buttonIndex < buttons.Count)
            buttons[buttonIndex].toggled = true;
        else
            Log.Warning("Unabled to set the button toggled! The index is out of range.");
    }

    public void SetToggled(UIButton button)
    {
        if (buttons.Contains(button))
            button.toggled = true;
        else
            Log.Warning($"Unabled to set the button toggled! The button does not exist in {Object.Name}'s button list.");
    }

    public void SetVisible(bool visible)
    {
        foreach (var button in buttons)
            button.SetVisible(visible);
        onVisible.Raise(visible);
    }

    private void Follow(UIButton button, bool toggled)
    {
        if (toggled)
            toggledButton = button;
        else if (!canToggleOff && button == toggledButton)
            button.toggled = true;
    }
}
