using Vorax.Content.Menus;

namespace Vorax.Content.Boards;

/// <summary>The board of the chosen level, over the screen where levels are chosen.</summary>
internal static class BoardDialog
{
    private static readonly Vector2 Size = new(2.6f, 2.55f);
    private static readonly Vector2 Place = new(0, 0.12f);

    /// <summary>Adds the dialog and the button that opens it.</summary>
    public static void Add(GameObject screens, GameObject root, GameSoloMenuController screen, Vector2 place)
    {
        var layer = UILayer.Add(screens, "Board");
        var shade = Shade.Add(layer.Object);
        var board = ScoreTable.Add(layer.Object, "Level board", Place, Size, hasFilters: true);
        HexButton.Add(layer.Object, "menu_back", new Vector2(-1.75f, -0.9f), 0.3f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(() => SetOpen(false));
        board.Object.Add<ClosedAtFirst>().close = () => SetOpen(false);

        HexButton.Add(root, "menu_leaderboard", place, 0.3f, Icons.Trophy, out var button);
        screen.navigationButtons.Add(button);
        button.onPressed.Add(() =>
        {
            if (screen.GetActiveLevelButton()?.levelData is not { } level)
                return;
            board.UpdateLevelAndDifficulty(level, LevelSettings.difficulty);
            SetOpen(true);
        });

        void SetOpen(bool open)
        {
            layer.SetOpen(open);
            shade.IsWanted = open;
            back.SetVisible(open);
            board.SetScoreboardActive(open);
        }
    }

    private sealed class ClosedAtFirst : Component
    {
        public Action close = null!;

        protected override void OnStart() => close();
    }
}
