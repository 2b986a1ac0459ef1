/*
 * Builds the description pane of the level screen and hands its texts to the controllers that fill
 * them. Add collects what appears in parts, then subscribes to two events: onLevelDescribed leads
 * to Tell, which changes title and task, and the visibility of the first navigation button leads
 * to Show. The navigation buttons must therefore exist before Add is called.
 */
namespace Vorax.Content.Menus;

/// <summary>The pane beside the levels: name, task, own best, difficulty and changes to the rules.</summary>
internal sealed class LevelDescription : Component
{
    private const float Left = -1.02f;
    private const float Width = RulesPane.Width;

    private static readonly TextStyle Small = new(0.07f, MenuColors.Faint) { Align = TextAlign.Left };

    /// <summary>
    /// The order of adding is the order of appearing, as Show derives the delay from the index.
    /// </summary>
    private readonly List<Appearing> parts = [];
    private TextLocalizationController title = null!;
    private TextLocalizationController task = null!;

    public static void Add(GameObject root, GameSoloMenuController screen, Vector2 place, Vector2 size)
    {
        var panel = new GameObject("Description", root) { LocalPosition = new Vector3(place, 0) };
        var description = panel.Add<LevelDescription>();
        var glass = GlassPanel.Add(panel, "Glass", Vector2.Zero, size);
        glass.Above = 0.08f;
        description.parts.Add(glass);
        description.AddTexts(panel, screen);
        description.parts.AddRange(RulesPane.Add(panel, new Vector2(Left, -0.14f), out screen.levelDifficultyMenuController, out screen.levelModsMenuController));
        screen.onLevelDescribed.Add(description.Tell);
        // The pane has no visibility of its own and borrows that of the back button, which
        // LevelScreen puts first.
        screen.navigationButtons[0].onVisible.Add(description.Show);
    }

    private void Show(bool visible)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            parts[i].IsWanted = visible;
            // The parts come in one after another: the first at once, the fifth after 0.08.
            parts[i].Delay = 0.02f * i;
        }
    }

    private void Tell(LevelData level)
    {
        title.SetIdOrName(level.levelDisplayName);
        // The id is made from the mode, so a new mode needs a text of its own: Annihilation reads
        // "level_intro_instruction_annihilation".
        task.SetStringId("level_intro_instruction_" + level.gameMode.ToString().ToLowerInvariant());
    }

    private void AddTexts(GameObject panel, GameSoloMenuController screen)
    {
        var objectives = screen.levelObjectivesMenuController = new GameObject("Objectives", panel).Add<LevelObjectivesMenuController>();
        var mode = objectives.gameModeLabel = Say("game_mode_annihilation", new Vector2(Left, 1.08f), Small with { Color = MenuColors.Light, Tracking = 0.14f }, new Vector2(1.5f, 0.1f))
            .Words.Object.Add<GameModeLabel>();
        // A caption from Say already carries its TextLocalizationController, which is fetched here
        // and for the task. One from Write has none, so the title adds it.
        mode.labelText = mode.Get<TextLocalizationController>();
        title = Write("Title", new Vector2(Left, 0.89f), new TextStyle(0.17f, MenuColors.Ink) { Weight = TextWeight.Light }, new Vector2(Width, 0.2f))
            .Words.Object.Add<TextLocalizationController>();
        task = Say("level_intro_instruction_annihilation", new Vector2(Left, 0.69f), Small with { Size = 0.078f }, new Vector2(Width, 0.18f))
            .Words.Object.Get<TextLocalizationController>()!;
        Say("menu_best_score", new Vector2(Left, 0.5f), Small, new Vector2(1, 0.1f));
        objectives.userScoreText = Write("Best score", new Vector2(Left + Width, 0.5f), new TextStyle(0.12f, MenuColors.Gold) { Align = TextAlign.Right }, new Vector2(0.95f, 0.14f)).Words.Text;
        // The stars do not enter parts; Show leaves them alone.
        ObjectivesPane.AddStars(objectives, new Vector2(Left, 0.42f), new Vector2(Width, 0.48f));

        screen.levelProgressMenuController = panel.Add<LevelProgressMenuController>();
        // Ends 0.14 before the right edge, which leaves room for the star sign written next.
        screen.levelProgressMenuController.starCountText =
            Write("Stars", new Vector2(Left + Width - 0.14f, 1.08f), new TextStyle(0.1f, MenuColors.Gold) { Align = TextAlign.Right }, new Vector2(0.3f, 0.12f)).Words.Text;
        Write("Star", new Vector2(Left + Width, 1.08f), new TextStyle(0.11f, MenuColors.Gold) { Align = TextAlign.Right }, new Vector2(0.12f, 0.12f)).Words.Text.Text = Icons.Star.ToString();

        Caption Say(string id, Vector2 place, TextStyle style, Vector2 room) => Keep(Caption.Say(panel, id, place, style, room));

        Caption Write(string name, Vector2 place, TextStyle style, Vector2 room) => Keep(Caption.Write(panel, name, place, style, room));
    }

    /// <summary>
    /// Both local helpers pass through here, so a caption made with them cannot be left out of
    /// Show.
    /// </summary>
    private Caption Keep(Caption caption)
    {
        parts.Add(caption);
        return caption;
    }
}
