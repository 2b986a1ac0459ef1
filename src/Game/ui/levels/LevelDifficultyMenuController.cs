namespace Vorax.UI;

/// <summary>Easy, normal or hard.</summary>
public sealed class LevelDifficultyMenuController : LevelPanel
{
    /// <summary>One for each difficulty, in their order.</summary>
    public UIButtonGroup difficultyModeButtonGroup = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        LevelSettings.difficulty = ProgressManager.GetDifficulty();
    }

    protected override void OnStart()
    {
        ShowDifficulty();
        for (int i = 0; i < difficultyModeButtonGroup.buttons.Count; i++)
        {
            var difficulty = (LevelSettings.Difficulty)i;
            difficultyModeButtonGroup.buttons[i].onToggled.Add(active => SetDifficulty(difficulty, active));
        }
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        difficultyModeButtonGroup.SetVisible(visible);
        ShowDifficulty();
    }

    private void ShowDifficulty() => difficultyModeButtonGroup.SetToggled((int)LevelSettings.difficulty);

    private static void SetDifficulty(LevelSettings.Difficulty difficulty, bool active)
    {
        if (!active || difficulty == LevelSettings.difficulty)
            return;
        LevelSettings.difficulty = difficulty;
        ProgressManager.SetDifficulty(difficulty);
    }
}
