using System.Globalization;
using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Training;
using Vorax.Content.Zones;
using Vorax.Engine;

namespace Vorax.Content.Menus;

/// <summary>On the left the lessons and the sandbox; beside them what the chosen lesson is about, or where and by which rules one plays about.</summary>
internal static class TrainingScreen
{
    private const float LessonRadius = 0.4f;
    private const float PlaceRadius = 0.29f;

    private static readonly Vector2 PanelPlace = new(1.42f, 0.16f);
    private static readonly Vector2 PanelSize = new(2.4f, 2.56f);
    private static readonly Vector2 FirstPlace = new(-0.78f, 0.86f);
    private static readonly Vector2 RulesPlace = new(-1.02f, -0.12f);

    private static readonly TextStyle Headline = new(0.2f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.06f };
    private static readonly TextStyle Body = new(0.092f, MenuColors.Faint) { Align = TextAlign.Left };

    /// <summary>Seen from the first lesson, in widths of a hexagon. The sandbox stands apart.</summary>
    private static readonly Vector2[] LessonPlaces = [new(0, 0), new(0, 2), new(1, 0), new(0.5f, 1), new(-0.5f, 1), new(1.5f, 1)];

    public static TrainingMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Training", screens);
        var screen = root.Add<TrainingMenuController>();
        screen.lessons = TrainingLevels.Others;
        screen.environments = SandboxLevels.All;
        var panel = new GameObject("About", root) { LocalPosition = new Vector3(PanelPlace, 0) };
        AddLessons(root, panel, screen);
        AddSandbox(panel, screen);
        AddWays(root, panel, screen, manager);
        return screen;
    }

    private static void AddLessons(GameObject root, GameObject panel, TrainingMenuController screen)
    {
        var group = screen.levelButtonGroup = new GameObject("Lessons", root).Add<UIButtonGroup>();
        string[] names = [FirstFlight.Level.levelDisplayName, "game_mode_sandbox", .. screen.lessons.Select(static lesson => lesson.levelDisplayName)];
        float width = LessonRadius * Canvas.HexagonWidth * 2 + 0.05f;
        int number = 0;
        for (int i = 0; i < names.Length; i++)
        {
            var place = new Vector2(-2, 0.66f) + new Vector2(LessonPlaces[i].X, -LessonPlaces[i].Y * Canvas.HexagonWidth) * width;
            bool isSandbox = i == (int)TrainingMenuController.SelectedLevel.Sandbox;
            HexButton.Add<UILevelSelectButton>(group.Object, names[i], place, LessonRadius, isSandbox ? Icons.World : null, out var button);
            button.Get<HexButton>()!.Numeral = isSandbox ? "" : (++number).ToString(CultureInfo.InvariantCulture);
            button.toggleable = true;
            button.locked = false;
            button.hoverText = new LocalizableString("campaign_menu_level_tooltip_1");
            group.buttons.Add(button);
            if (!isSandbox)
                Describe(panel, button, names[i]);
        }
    }

    /// <summary>The words beside a lesson while it is chosen.</summary>
    private static void Describe(GameObject panel, UIButton button, string name)
    {
        var title = Caption.Say(panel, name, new Vector2(RulesPlace.X, 0.98f), Headline, new Vector2(2.04f, 0.24f));
        var about = Caption.Say(panel, name + "_about", new Vector2(RulesPlace.X, 0.5f), Body, new Vector2(2.04f, 0.6f));
        button.onVisible.Add(_ => Update());
        button.onToggled.Add(_ => Update());

        void Update() => title.IsWanted = about.IsWanted = button is { isVisible: true, toggled: true };
    }

    private static void AddSandbox(GameObject panel, TrainingMenuController screen)
    {
        var group = screen.environmentButtonGroup = new GameObject("Places", panel).Add<UIButtonGroup>();
        float width = PlaceRadius * Canvas.HexagonWidth * 2 + 0.03f;
        for (int i = 0; i < screen.environments.Count; i++)
        {
            int row = i / 4;
            var place = FirstPlace + new Vector2(i % 4 + row * 0.5f, -row * Canvas.HexagonWidth) * width;
            HexButton.Add<UILevelSelectButton>(group.Object, screen.environments[i].levelDisplayName, place, PlaceRadius, null, out var button);
            button.toggleable = true;
            group.buttons.Add(button);
        }
        var words = RulesPane.Add(panel, RulesPlace, out screen.levelDifficultyMenuController, out screen.levelModsMenuController);
        group.onVisible.Add(visible =>
        {
            foreach (var caption in words)
                caption.IsWanted = visible;
        });
    }

    private static void AddWays(GameObject root, GameObject panel, TrainingMenuController screen, MainMenuManager manager)
    {
        var glass = GlassPanel.Add(panel, "Glass", Vector2.Zero, PanelSize);
        HexButton.Add(root, "menu_back", new Vector2(-2.35f, -1.42f), 0.28f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(manager.SetMainMenu);
        back.onVisible.Add(visible => glass.IsWanted = visible);
        HexButton.Add(root, "menu_fly", new Vector2(2.1f, -1.22f), 0.44f, Icons.Play, out var play).Color = MenuColors.Gold;
        play.SetFocused(true);
        play.onPressed.Add(screen.PlaySelectedLevel);
        screen.navigationButtons = [back, play];
    }
}
