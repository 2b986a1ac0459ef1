namespace Vorax.Content.Menus;

/// <summary>Easy, normal and hard side by side.</summary>
internal static class DifficultyRow
{
    private const float Height = 0.22f;

    public static LevelDifficultyMenuController Add(GameObject parent, Vector2 middle, float width)
    {
        var row = new GameObject("Difficulty", parent) { LocalPosition = new Vector3(middle, 0) };
        var controller = row.Add<LevelDifficultyMenuController>();
        var group = controller.difficultyModeButtonGroup = row.Add<UIButtonGroup>();
        group.initializeToggleSelection = false;
        foreach (var difficulty in Enum.GetValues<LevelSettings.Difficulty>())
        {
            var place = new Vector2(width * ((int)difficulty - 1) / 3, 0);
            CellButton.Add(row, LocalizationManager.GetDifficultySettingsId(difficulty), place, new Vector2(width / 3, Height), out var button);
            button.toggleable = true;
            button.hoverText = new LocalizableString(LocalizationManager.GetDifficultySettingsId(difficulty) + "_about");
            group.buttons.Add(button);
        }
        return controller;
    }
}
