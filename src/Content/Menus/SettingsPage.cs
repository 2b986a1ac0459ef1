namespace Vorax.Content.Menus;

/// <summary>A page of the settings, filled from the top.</summary>
internal sealed class SettingsPage
{
    private const float Top = 1.06f;

    private readonly GameSettingsController screen;
    private readonly UIContainer container;
    private readonly List<(Appearing Look, Func<bool> IsThere)> parts = [];
    private float bottom = Top;

    public SettingsPage(GameSettingsController screen, GameObject panel, string name)
    {
        this.screen = screen;
        Object = new GameObject(name, panel);
        container = Object.Add<UIContainer>();
        container.onVisible.Add(Show);
    }

    public GameObject Object { get; }

    /// <summary>Makes it the next page of that section.</summary>
    public SettingsPage In(GameSettingsController.Section section)
    {
        screen.PagesOf(section).Add(container);
        return this;
    }

    /// <summary>Takes it out of that section, with all that stands on it.</summary>
    public void RemoveFrom(GameSettingsController.Section section)
    {
        screen.PagesOf(section).Remove(container);
        screen.settingControls.RemoveAll(control => control.Object.Parent == Object);
        Object.Destroy();
    }

    /// <summary>The middle of the next line.</summary>
    public float NextLine(float height)
    {
        bottom -= height;
        return bottom + height / 2;
    }

    public void Add(SettingControl control)
    {
        screen.settingControls.Add(control);
        container.onVisible.Add(control.SetVisible);
    }

    /// <param name="control">A key.</param>
    /// <param name="isThere">Asked whenever the page comes up.</param>
    public void Add(BindingControl control, Func<bool> isThere)
    {
        screen.bindingControls.Add(control);
        container.onVisible.Add(visible => control.button.SetVisible(visible && isThere()));
    }

    public void Add(UIButton button) => container.onVisible.Add(button.SetVisible);

    /// <summary>What a line is called.</summary>
    /// <param name="textId">The name.</param>
    /// <param name="place">Its middle.</param>
    /// <param name="room">Metres that it may take.</param>
    /// <param name="isThere">Asked whenever the page comes up. None: always.</param>
    public void Name(string textId, Vector2 place, Vector2 room, Func<bool>? isThere = null) =>
        parts.Add((Caption.Say(Object, textId, place, SettingRow.NameStyle, room), isThere ?? Always));

    public TextRenderer Write(string name, Vector2 place, TextStyle style, Vector2 room)
    {
        var caption = Caption.Write(Object, name, place, style, room);
        parts.Add((caption, Always));
        return caption.Words.Text;
    }

    public void Say(string textId, Vector2 place, TextStyle style, Vector2 room) => parts.Add((Caption.Say(Object, textId, place, style, room), Always));

    private static bool Always() => true;

    // Lines come one after the other, from the top.
    private void Show(bool visible)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            parts[i].Look.IsWanted = visible && parts[i].IsThere();
            parts[i].Look.Delay = 0.018f * i;
        }
    }
}
