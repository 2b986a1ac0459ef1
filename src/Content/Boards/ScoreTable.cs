using Vorax.Content.Menus;

namespace Vorax.Content.Boards;

/// <summary>The best runs of a level on a pane of glass. Whoever plays here finds himself in gold.</summary>
internal sealed class ScoreTable : Appearing
{
    private const int RowCount = ScoreManager.leaderboardEntryCount;
    private const float Header = 0.34f;
    private const float FilterHeight = 0.2f;
    private const float Margin = 0.1f;

    private static readonly TextStyle Title = new(0.11f, MenuColors.Ink) { Align = TextAlign.Left, Weight = TextWeight.Light, Tracking = 0.03f };
    private static readonly TextStyle Small = new(0.066f, MenuColors.Faint);
    private static readonly TextStyle Message = new(0.085f, MenuColors.Faint) { Align = TextAlign.Center };

    private readonly List<Appearing> parts = [];
    private Vector2 size;
    private float firstRow;
    private ScoreboardController board = null!;

    public override bool IsWanted => board.isActive;

    /// <param name="titleId">In place of the level's name.</param>
    /// <param name="hasFilters">The player may choose whom it shows.</param>
    public static ScoreboardController Add(GameObject parent, string name, Vector2 place, Vector2 size, string? titleId = null, bool hasFilters = false)
    {
        var table = Add<ScoreTable>(parent, name, place);
        var board = table.board = table.Object.Add<ScoreboardController>();
        table.size = size;
        table.firstRow = size.Y / 2 - Header - (hasFilters ? FilterHeight + 0.04f : 0);
        for (int i = 0; i < RowCount; i++)
            board.scoreEntries.Add(new GameObject($"Row {i + 1}", table.Object).Add<ScoreboardEntry>());
        table.AddWords(titleId);
        if (hasFilters)
            table.AddFilters();
        board.onActive.Add(table.ShowParts);
        board.onErrorPanel.Add(shown => table.parts[^1].IsWanted = shown && board.isActive);
        return board;
    }

    private void AddWords(string? titleId)
    {
        var place = new Vector2(-size.X / 2 + Margin, size.Y / 2 - 0.17f);
        var room = new Vector2(size.X * 0.62f, 0.14f);
        if (titleId is null)
            board.levelNameText = Keep(Caption.Write(Object, "Level", place, Title, room)).Words.Object.Add<TextLocalizationController>();
        else
            Keep(Caption.Say(Object, titleId, place, Title, room));
        var corner = new Vector2(size.X / 2 - Margin, place.Y);
        board.difficultyText = Keep(Caption.Write(Object, "Difficulty", corner, Small with { Align = TextAlign.Right, Color = MenuColors.Light }, new Vector2(size.X * 0.3f, 0.1f)))
            .Words.Object.Add<TextLocalizationController>();
        board.errorText = Keep(Caption.Write(Object, "Message", new Vector2(0, -0.1f), Message, new Vector2(size.X - 4 * Margin, 0.3f)))
            .Words.Object.Add<TextLocalizationController>();
    }

    private Caption Keep(Caption caption)
    {
        parts.Add(caption);
        return caption;
    }

    private void AddFilters()
    {
        var group = board.filterButtonGroup = new GameObject("Filters", Object).Add<UIButtonGroup>();
        (string TextId, Action<bool> Choose)[] filters =
        [
            ("leaderboard_filter_around_me", board.SetAroundMeFilter), ("leaderboard_filter_global", board.SetGlobalFilter),
            ("leaderboard_filter_friends", board.SetFriendsFilter),
        ];
        if (PlatformManager.Instance is { services.knowsFriends: false })
            filters = filters[..2];
        float width = (size.X - 2 * Margin) / filters.Length;
        for (int i = 0; i < filters.Length; i++)
        {
            var place = new Vector2((i - (filters.Length - 1) / 2f) * width, size.Y / 2 - Header - FilterHeight / 2);
            CellButton.Add(group.Object, filters[i].TextId, place, new Vector2(width - 0.02f, FilterHeight), out var button);
            button.toggleable = true;
            button.onToggled.Add(filters[i].Choose);
            group.buttons.Add(button);
        }
    }

    // The message comes only when there is one.
    private void ShowParts(bool shown)
    {
        for (int i = 0; i < parts.Count - 1; i++)
            parts[i].IsWanted = shown;
    }

    protected override void Draw(Canvas canvas)
    {
        // In a dialog nothing may shine through.
        canvas.Box(Rect.Around(Vector2.Zero, size.X, size.Y), MenuColors.DeepGlass.WithAlpha(0.9f), 0.045f);
        GlassPanel.DrawPane(canvas, size, MenuColors.Light);
        float height = (firstRow + size.Y / 2 - 0.06f) / RowCount;
        for (int i = 0; i < RowCount; i++)
        {
            if (board.scoreEntries[i].isVisible)
                DrawRow(canvas, board.scoreEntries[i], new Rect(-size.X / 2 + 0.04f, -firstRow + i * height, size.X - 0.08f, height), i);
        }
    }

    private static void DrawRow(Canvas canvas, ScoreboardEntry entry, Rect row, int index)
    {
        GlassPanel.DrawRow(canvas, row, index, entry.isPlayer);
        float alpha = entry.score is null ? 0.3f : 1;
        var color = entry.isPlayer ? MenuColors.Gold : entry.isDeveloper ? MenuColors.Light : MenuColors.Ink;
        var style = new TextStyle(row.Height * 0.56f, color.WithAlpha(alpha)) { Anchor = TextAnchor.Middle, HasTags = false };
        float middle = row.Center.Y;
        canvas.Text(entry.placeText, new Vector2(row.X + row.Height * 1.42f, middle), style with { Align = TextAlign.Right, Color = MenuColors.Faint.WithAlpha(alpha) });
        float left = row.X + row.Height * 1.75f;
        if (entry.avatarTexture is { } picture)
        {
            canvas.Picture(picture, Rect.Around(new Vector2(left + row.Height * 0.4f, middle), row.Height * 0.8f, row.Height * 0.8f), Color.White, 0.01f);
            left += row.Height;
        }
        canvas.Text(entry.nameText, new Vector2(left, middle), style);
        canvas.Text(entry.scoreText, new Vector2(row.Right - 0.06f, middle), style with { Align = TextAlign.Right });
    }
}
