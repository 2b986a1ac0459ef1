using Section = Vorax.UI.GameSettingsController.Section;

namespace Vorax.Content.Menus;

/// <summary>All settings on panes of glass: sections on the left, their pages in the middle.</summary>
internal static class SettingsScreen
{
    private const float TabRadius = 0.3f;

    private static readonly Vector2 PanelPlace = new(0.38f, -0.02f);
    private static readonly Vector2 PanelSize = new(3.86f, 2.5f);

    /// <summary>Below the pages, for a line or two that explain what the player points at.</summary>
    private const float FootHeight = 0.27f;
    private static readonly Vector2 QuestionSize = new(2.7f, 1.4f);

    private static readonly (string TextId, Icon Icon)[] Tabs =
    [
        ("settings_section_gameplay", Icons.Person),
        ("settings_section_controls", Icons.Gamepad),
        ("settings_section_sound", Icons.Sound),
        ("settings_section_graphics", Icons.Screen),
        ("settings_section_language", Icons.World),
    ];

    public static GameSettingsController Add(GameObject screens)
    {
        var root = new GameObject("Settings", screens);
        var screen = root.Add<GameSettingsController>();
        var panel = new GameObject("Panel", root) { LocalPosition = new Vector3(PanelPlace, 0) };
        var glass = GlassPanel.Add(panel, "Glass", new Vector2(0, -FootHeight / 2), PanelSize + new Vector2(0, FootHeight));
        AddNavigation(root, screen, glass);
        AddPaging(panel, screen);
        foreach (var (section, settings) in new[]
        {
            (Section.Gameplay, SettingsList.gameplay), (Section.Controls, SettingsList.controls),
            (Section.Sound, SettingsList.sound), (Section.Graphics, SettingsList.graphics),
        })
        {
            var page = AddPage(screen, panel, section);
            foreach (var setting in settings)
            {
                var control = SettingRow.Add(page, setting);
                if (setting.textId == SettingsList.SkinTone)
                    ShowTones(control);
            }
            if (section == Section.Gameplay)
                AddReset(root, screen, page);
            if (section == Section.Controls)
                AddDefaultKeys(screen, page);
        }
        if (SettingsList.reports is { Count: > 0 } reports)
        {
            var page = AddPage(screen, panel, Section.Gameplay);
            foreach (var setting in reports)
                SettingRow.Add(page, setting);
        }
        KeyRows.Add(screen, panel);
        AddLanguages(screen, panel);
        AddExplanations(screen, panel);
        return screen;
    }

    /// <summary>The page that a place needs where many play together; it may be taken away again.</summary>
    public static SettingsPage AddOnlinePage(GameSettingsController screen)
    {
        var page = AddPage(screen, screen.carousel.Object.Parent!, Section.Controls);
        foreach (var setting in SettingsList.online)
            SettingRow.Add(page, setting);
        return page;
    }

    private static void AddExplanations(GameSettingsController screen, GameObject panel)
    {
        var place = new Vector2(0, -(PanelSize.Y + FootHeight) / 2 + 0.14f);
        var style = new TextStyle(0.078f, MenuColors.Light) { Align = TextAlign.Center };
        var words = MenuText.Write(panel, "Explanation", place, style, new Vector2(PanelSize.X - 0.3f, 0.22f));
        var explanation = words.Object.Add<UIHoverElementText>();
        explanation.textMesh = words.Text;
        explanation.hoverElements = [.. screen.settingControls.SelectMany(static control => control.elements)];
        // The screen for pauses is made before the texts have been read.
        screen.OnFirstShown += static screen => screen.settingControls.ForEach(SettingRow.Explain);
    }

    private static SettingsPage AddPage(GameSettingsController screen, GameObject panel, Section section) =>
        new SettingsPage(screen, panel, section.ToString()).In(section);

    private static void AddNavigation(GameObject root, GameSettingsController screen, GlassPanel glass)
    {
        var tabs = new GameObject("Sections", root) { LocalPosition = new Vector3(-2.05f, 0.98f, 0) };
        var group = screen.navigationTogglesButtonGroup = tabs.Add<UIButtonGroup>();
        group.onVisible.Add(visible => glass.IsWanted = visible);
        for (int i = 0; i < Tabs.Length; i++)
        {
            var place = new Vector2(i % 2 == 0 ? -0.135f : 0.135f, -0.47f * i);
            HexButton.Add(tabs, Tabs[i].TextId, place, TabRadius, Tabs[i].Icon, out var tab).Delay = 0.03f * i;
            tab.toggleable = true;
            group.buttons.Add(tab);
        }
        HexButton.Add(root, "menu_back", new Vector2(-2.05f + 0.135f, 0.98f - 0.47f * Tabs.Length), TabRadius * 0.92f, Icons.Back, out screen.backButton);
        screen.backButton.leadsBack = true;
    }

    private static void AddPaging(GameObject panel, GameSettingsController screen)
    {
        float y = -PanelSize.Y / 2 + 0.17f;
        screen.carousel = new GameObject("Pages", panel) { LocalPosition = new Vector3(0, y, 0) }.Add<UICarousel>();
        screen.carousel.prefabDot = PageDot.Template;
        screen.carousel.colorNormal = MenuColors.Faint.WithAlpha(0.35f);
        screen.carousel.colorSelected = MenuColors.Gold.Lit(1.5f);
        CellButton.Add(panel, "<", new Vector2(-1, y), new Vector2(0.3f, 0.2f), out screen.previousPageButton);
        CellButton.Add(panel, ">", new Vector2(1, y), new Vector2(0.3f, 0.2f), out screen.nextPageButton);
    }

    private static void ShowTones(SettingControl control)
    {
        for (int i = 0; i < control.group!.buttons.Count; i++)
        {
            var (red, green, blue) = PlayerColors.SkinTones[i];
            control.group.buttons[i].Object.Get<CellButton>()!.Swatch = Color.Hex($"#{red:X2}{green:X2}{blue:X2}");
        }
    }

    private static void AddLanguages(GameSettingsController screen, GameObject panel)
    {
        var page = AddPage(screen, panel, Section.Language);
        var setting = SettingsList.language;
        var control = new GameObject("Languages", page.Object).Add<SettingControl>();
        control.setting = setting;
        var group = control.group = control.Object.Add<UIButtonGroup>();
        group.initializeToggleSelection = false;
        for (int i = 0; i < setting.options.Count; i++)
        {
            var place = new Vector2(i % 2 == 0 ? -0.8f : 0.8f, 0.6f - 0.5f * (i / 2));
            CellButton.Add(control.Object, setting.options[i], place, new Vector2(1.5f, 0.38f), out var button);
            button.toggleable = true;
            group.buttons.Add(button);
        }
        page.Add(control);
    }

    private static void AddDefaultKeys(GameSettingsController screen, SettingsPage page)
    {
        float y = page.NextLine(SettingRow.Height * 1.4f);
        CellButton.Add(page.Object, "settings_default_keys", new Vector2(0.75f, y), new Vector2(2.06f, 0.22f), out var button);
        button.onPressed.Add(screen.ResetKeys);
        page.Add(button);
    }

    private static void AddReset(GameObject root, GameSettingsController screen, SettingsPage page)
    {
        float y = page.NextLine(SettingRow.Height * 1.05f);
        CellButton.Add(page.Object, "settings_reset", new Vector2(0.75f, y), new Vector2(2.06f, 0.2f), out var open);
        open.onPressed.Add(screen.AskForReset);
        page.Add(open);
        var ask = new Question(root, "settings_reset_question", QuestionSize).Explain("settings_reset_explained");
        ask.Answer("settings_reset_yes", -0.6f, screen.ResetProgress);
        // Whoever presses on without reading loses nothing.
        var keep = ask.Answer("settings_reset_no", 0.6f, screen.RevertToPreviousSection);
        keep.leadsBack = true;
        keep.SetFocused(true);
        screen.containerSectionResetProgressPanel1 = ask.Pane;
        var done = new Question(root, "settings_reset_done", QuestionSize).Explain("settings_reset_restart");
        var go = done.Answer("settings_reset_continue", 0, screen.AcceptProgressReset);
        go.leadsBack = true;
        screen.containerSectionResetProgressPanel2 = done.Pane;
    }
}
