using System.Globalization;
using Vorax.Content.Training;
using Vorax.Content.Zones;

namespace Vorax.Content.Menus;

/// <summary>On the left the lessons and the sandbox; beside them what the chosen lesson is about, or where and by which rules one plays about.</summary>
internal static class TrainingScreen
{
    private const float LessonRadius = 0.4f;
    private const float PlaceRadius = 0.29f;
    private const float FilmWidth = 1.8f;

    private static readonly Vector2 FirstLesson = new(-2, 0.66f);
    private static readonly Vector2 PanelPlace = new(1.42f, 0.16f);
    private static readonly Vector2 PanelSize = new(2.4f, 2.56f);
    private static readonly Vector2 FirstPlace = new(-0.78f, 0.86f);
    private static readonly Vector2 RulesPlace = new(-1.02f, -0.12f);

    private static readonly Vector2 FilmPlace = new(0, -0.38f);

    private static readonly TextStyle Headline = new(0.2f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.06f };
    private static readonly TextStyle Body = new(0.092f, MenuColors.Faint) { Align = TextAlign.Left };

    /// <summary>Seen from the first lesson, in widths of a hexagon. The sandbox stands below.</summary>
    private static readonly Vector2[] LessonPlaces = [new(0, 0), new(1, 0), new(-0.5f, 1), new(0.5f, 1), new(1.5f, 1)];
    private static readonly Vector2 SandboxPlace = new(0, 2);

    public static TrainingMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Training", screens);
        var screen = root.Add<TrainingMenuController>();
        screen.lessons = [.. TrainingLevels.All.Skip(1).Select(static lesson => lesson.Level)];
        screen.environments = SandboxLevels.All;
        var panel = new GameObject("About", root) { LocalPosition = new Vector3(PanelPlace, 0) };
        var glass = GlassPanel.Add(panel, "Glass", Vector2.Zero, PanelSize);
        AddLessons(root, panel, screen);
        AddSandbox(panel, screen);
        AddWays(root, glass, screen, manager);
        return screen;
    }

    private static void AddLessons(GameObject root, GameObject panel, TrainingMenuController screen)
    {
        screen.levelButtonGroup = new GameObject("Lessons", root).Add<UIButtonGroup>();
        for (int i = 0; i < TrainingLevels.All.Length; i++)
        {
            var (level, film) = TrainingLevels.All[i];
            var button = AddButton(screen, level.levelDisplayName, LessonPlaces[i], null, (i + 1).ToString(CultureInfo.InvariantCulture));
            Describe(panel, button, level.levelDisplayName, film);
            if (i == 0)
                AddButton(screen, "game_mode_sandbox", SandboxPlace, Icons.World, "");
        }
    }

    private static UIButton AddButton(TrainingMenuController screen, string name, Vector2 place, Icon? icon, string numeral)
    {
        const float Width = LessonRadius * Canvas.HexagonWidth * 2 + 0.05f;
        var group = screen.levelButtonGroup;
        var middle = FirstLesson + new Vector2(place.X, -place.Y * Canvas.HexagonWidth) * Width;
        HexButton.Add<UILevelSelectButton>(group.Object, name, middle, LessonRadius, icon, out var button).Numeral = numeral;
        button.toggleable = true;
        button.locked = false;
        group.buttons.Add(button);
        return button;
    }

    /// <summary>The words beside a lesson while it is chosen.</summary>
    private static void Describe(GameObject panel, UIButton button, string name, Film film)
    {
        var title = Caption.Say(panel, name, new Vector2(RulesPlace.X, 0.98f), Headline, new Vector2(2.04f, 0.24f));
        var about = Caption.Say(panel, name + "_about", new Vector2(RulesPlace.X, 0.5f), Body, new Vector2(2.04f, 0.6f));
        var moving = FilmPanel.Add(panel, name + " film", FilmPlace, FilmWidth, film);
        button.onVisible.Add(_ => Update());
        button.onToggled.Add(_ => Update());

        void Update() => title.IsWanted = about.IsWanted = moving.IsWanted = button is { isVisible: true, toggled: true };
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

    private static void AddWays(GameObject root, GlassPanel glass, TrainingMenuController screen, MainMenuManager manager)
    {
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
