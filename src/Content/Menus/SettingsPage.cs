using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Menus;

/// <summary>A page of the settings, filled from the top.</summary>
internal sealed class SettingsPage
{
    private const float Top = 1.06f;

    private readonly GameSettingsController screen;
    private readonly UIContainer container;
    private readonly List<Appearing> parts = [];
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

    public void Add(BindingControl control)
    {
        screen.bindingControls.Add(control);
        container.onVisible.Add(control.button.SetVisible);
    }

    public void Add(UIButton button) => container.onVisible.Add(button.SetVisible);

    /// <summary>What a line is called.</summary>
    public void Name(string textId, Vector2 place, Vector2 room) =>
        parts.Add(Caption.Say(Object, textId, place, SettingRow.NameStyle, room));

    public TextRenderer Write(string name, Vector2 place, TextStyle style, Vector2 room)
    {
        var caption = Caption.Write(Object, name, place, style, room);
        parts.Add(caption);
        return caption.Words.Text;
    }

    public void Say(string textId, Vector2 place, TextStyle style, Vector2 room) => parts.Add(Caption.Say(Object, textId, place, style, room));

    // Lines come one after the other, from the top.
    private void Show(bool visible)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            parts[i].IsWanted = visible;
            parts[i].Delay = 0.018f * i;
        }
    }
}
