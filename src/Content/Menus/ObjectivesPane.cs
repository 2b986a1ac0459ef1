/*
 * Builds the pane of side objectives and connects it to a LevelObjectivesMenuController, which
 * supplies the contents. Add makes the whole pane, with glass, title and stars; AddFigures may
 * extend such a pane by a line below. AddStars also serves alone, for a controller that stands on
 * another pane. Glass and captions follow the controller's onVisible event.
 */
namespace Vorax.Content.Menus;

/// <summary>The side objectives of a level on a pane of their own, for whatever shows a level or a match.</summary>
internal static class ObjectivesPane
{
    private const int Stars = 3;
    private const float Margin = 0.12f;

    private static readonly TextStyle Title = new(0.085f, MenuColors.Light) { Align = TextAlign.Left, Tracking = 0.08f };
    private static readonly Color Passed = Color.Hex("#5BEF7F");
    private static readonly TextStyle Small = new(0.062f, MenuColors.Faint) { Align = TextAlign.Right };
    private static readonly TextStyle Figure = Small with { Size = 0.08f };

    /// <param name="foot">Height that is left free below the stars.</param>
    public static LevelObjectivesMenuController Add(GameObject parent, Vector2 place, Vector2 size, float foot = 0)
    {
        var root = new GameObject("Objectives", parent) { LocalPosition = new Vector3(place, 0) };
        var panel = root.Add<LevelObjectivesMenuController>();
        // Places count from the middle of the pane. For a size of 2.2 by 0.74, side is 0.98 and
        // top is 0.22.
        float side = size.X / 2 - Margin;
        float top = size.Y / 2 - 0.15f;
        // The order counts: title and completion are taken out again below by index, with a cast
        // to Caption.
        Appearing[] parts =
        [
            GlassPanel.Add(root, "Glass", Vector2.Zero, size),
            Caption.Write(root, "Title", new Vector2(-side, top), Title, new Vector2(size.X * 0.5f, 0.11f)),
            Caption.Write(root, "Complete", new Vector2(side, top), Small, new Vector2(size.X * 0.38f, 0.1f)),
        ];
        panel.titleText = ((Caption)parts[1]).Words.Object.Add<TextLocalizationController>();
        var complete = ((Caption)parts[2]).Words;
        panel.levelCompleteText = complete.Object.Add<TextLocalizationController>();
        panel.onPassed.Add(isPassed => complete.Text.Style = complete.Text.Style with { Color = isPassed ? Passed : MenuColors.Faint });
        // What goes off the height is the title line with its margins, and the foot. A height of
        // 0.74 without a foot leaves 0.42 for the stars.
        AddStars(panel, new Vector2(-side, top - 0.11f), new Vector2(2 * side, size.Y - 0.32f - foot));
        panel.onVisible.Add(visible => Array.ForEach(parts, part => part.IsWanted = visible));
        return panel;
    }

    /// <summary>Best score, difficulty and mode of the level, in one line below the stars: the pane grows by it.</summary>
    public static void AddFigures(LevelObjectivesMenuController panel, Vector2 size)
    {
        float side = size.X / 2 - Margin;
        // Below the lower edge of the given size, so it must be the size that Add got: for 0.74
        // the line lies at -0.45.
        float line = -size.Y / 2 - 0.08f;
        // Needs a pane made by Add: a controller without glass below it would fail here. Inactive
        // objects are searched too, so it works before the pane is shown.
        panel.Object.GetInChildren<GlassPanel>(includeInactive: true)!.Below = 0.17f;
        Caption[] figures =
        [
            Caption.Write(panel.Object, "Mode", new Vector2(-side, line), Figure with { Align = TextAlign.Left, Color = MenuColors.Light }, new Vector2(side * 0.7f, 0.1f)),
            Caption.Write(panel.Object, "Difficulty", new Vector2(0, line), Figure with { Align = TextAlign.Center }, new Vector2(side * 0.6f, 0.1f)),
            Caption.Write(panel.Object, "Best score", new Vector2(side, line), Figure with { Color = MenuColors.Gold }, new Vector2(side * 0.7f, 0.1f)),
        ];
        panel.gameModeLabel = figures[0].Words.Object.Add<GameModeLabel>();
        panel.gameModeLabel.labelText = figures[0].Words.Object.Add<TextLocalizationController>();
        panel.difficultyText = figures[1].Words.Object.Add<TextLocalizationController>();
        // The controller writes the bare score; the wrapper puts the cup before it.
        panel.userScoreText = new BestScore(figures[2].Words.Text);
        panel.onVisible.Add(visible => Array.ForEach(figures, figure => figure.IsWanted = visible));
    }

    /// <param name="corner">Above and left of the first.</param>
    public static void AddStars(LevelObjectivesMenuController panel, Vector2 corner, Vector2 room)
    {
        // Equal slices, each star in the middle of its own: a room of 0.42 gives slices of 0.14,
        // with centres 0.07, 0.21 and 0.35 below the corner.
        float height = room.Y / Stars;
        for (int i = 0; i < Stars; i++)
            panel.objectiveStars.Add(ObjectiveStar.Add(panel.Object, corner - new Vector2(0, (i + 0.5f) * height), new Vector2(room.X, height)));
    }

    /// <summary>A cup says what the number is.</summary>
    private sealed class BestScore(ITextElement shown) : ITextElement
    {
        public string Text
        {
            // Gives back the text as shown, cup included, not the value that was set.
            get => shown.Text;
            set => shown.Text = $"{Icons.Trophy} {value}";
        }
    }
}
