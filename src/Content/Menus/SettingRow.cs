namespace Vorax.Content.Menus;

/// <summary>One line of the settings: its name on the left, what can be chosen on the right.</summary>
internal static class SettingRow
{
    public const float Height = 0.272f;
    private const float NameWidth = 1.42f;
    private const float ChoiceWidth = 2.06f;
    private const float CellHeight = 0.2f;
    private const float ValueWidth = 0.3f;

    public static readonly TextStyle NameStyle = new(0.088f, MenuColors.Faint) { Align = TextAlign.Left };

    // Both measured from the middle of the page.
    private const float NameLeft = -1.78f;
    private const float ChoiceLeft = -0.28f;

    public static SettingControl Add(SettingsPage page, Setting setting)
    {
        float y = page.NextLine(Height);
        page.Name(setting.textId, new Vector2(NameLeft, y), new Vector2(NameWidth, CellHeight));
        var control = new GameObject(setting.textId + " control", page.Object) { LocalPosition = new Vector3(0, y, 0) }.Add<SettingControl>();
        control.setting = setting;
        if (setting.options.Count > 0)
            AddGroup(control, setting);
        else if (setting.describe is not null)
            AddSlider(page, control, y);
        else
            control.toggle = SwitchButton.Add(control.Object, "Switch", new Vector2(ChoiceLeft + 0.21f, 0));
        page.Add(control);
        return control;
    }

    /// <summary>Gives it a text for who points at it. What its name already says needs no more words.</summary>
    public static void Explain(SettingControl control)
    {
        string textId = control.setting.textId + "_about";
        if (LocalizationManager.Instance is not { } texts || !texts.isIdValid(textId))
            return;
        foreach (var element in control.elements)
            element.hoverText = new LocalizableString(textId);
    }

    private static void AddGroup(SettingControl control, Setting setting)
    {
        var group = control.group = control.Object.Add<UIButtonGroup>();
        group.initializeToggleSelection = false;
        group.choosesByFocus = !setting.startles;
        float width = ChoiceWidth / setting.options.Count;
        for (int i = 0; i < setting.options.Count; i++)
        {
            var place = new Vector2(ChoiceLeft + width * (i + 0.5f), 0);
            var size = new Vector2(width, CellHeight);
            var button = setting.isScale
                ? ScaleStep.Add(control.Object, $"Step {i}", place, size, i)
                : AddChoice(control.Object, setting.options[i], place, size);
            button.toggleable = true;
            group.buttons.Add(button);
        }
    }

    private static UIButton AddChoice(GameObject parent, string text, Vector2 place, Vector2 size)
    {
        CellButton.Add(parent, text, place, size, out var button);
        return button;
    }

    private static void AddSlider(SettingsPage page, SettingControl control, float y)
    {
        float width = ChoiceWidth - ValueWidth;
        control.slider = SliderTrack.Add(control.Object, "Slider", new Vector2(ChoiceLeft + width / 2, 0), width);
        var place = new Vector2(ChoiceLeft + ChoiceWidth, y);
        var style = new TextStyle(0.084f, MenuColors.Ink) { Align = TextAlign.Right };
        control.valueText = page.Write(control.setting.textId + " value", place, style, new Vector2(ValueWidth, CellHeight));
    }
}
