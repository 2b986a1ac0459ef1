namespace Vorax.UI;

/// <summary>Ties a setting to the controls that show and change it.</summary>
public sealed class SettingControl : Component
{
    public Setting setting = null!;
    public UIButton? toggle;
    public UIButtonGroup? group;
    public UISlider? slider;
    public ITextElement? valueText;

    // Showing what is stored must not store it anew.
    private bool isShowing;

    /// <summary>The player has chosen something.</summary>
    public event Action? OnChanged;

    protected override void OnStart()
    {
        toggle?.onToggled.Add(on => Write(on ? 1 : 0));
        slider?.onPressed.Add(Write);
        if (group is null)
            return;
        for (int i = 0; i < group.buttons.Count; i++)
        {
            int option = i;
            group.buttons[i].onToggled.Add(on => Choose(option, on));
        }
    }

    /// <summary>Everything that can be pointed at.</summary>
    public IEnumerable<UIElementBase> elements =>
        toggle is not null ? [toggle] : slider is not null ? [slider] : group?.buttons ?? Enumerable.Empty<UIElementBase>();

    /// <summary>Brings the controls in line with what is stored.</summary>
    public void Show()
    {
        isShowing = true;
        float stored = setting.read();
        toggle?.SetToggled(stored > 0);
        if (group is not null && (uint)(int)stored < group.buttons.Count)
            group.SetToggled((int)stored);
        if (slider is not null)
            slider.value = stored;
        Describe();
        isShowing = false;
    }

    public void SetVisible(bool visible)
    {
        toggle?.SetVisible(visible);
        group?.SetVisible(visible);
        slider?.SetVisible(visible);
    }

    private void Choose(int option, bool on)
    {
        if (on)
            Write(option);
    }

    private void Write(float value)
    {
        if (isShowing)
            return;
        setting.write(value);
        Describe();
        OnChanged?.Invoke();
    }

    private void Describe()
    {
        if (valueText is not null && setting.describe is not null)
            valueText.Text = setting.describe();
    }
}
