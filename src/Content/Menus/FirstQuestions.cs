using Vorax.Content.Arenas;
using Vorax.Content.Boot;

namespace Vorax.Content.Menus;

/// <summary>The scene after the first lessons: two questions before the arena, and then into the game.</summary>
public static class FirstQuestions
{
    public const string Scene = "Post-tutorial settings";

    private static readonly Vector2 Size = new(3, 1.5f);

    public static IEnumerable<float> Build()
    {
        foreach (float progress in OilRig.Arena.Build())
            yield return progress * MainMenu.ShareOfArena;
        LastingSystems.Ensure();
        var stage = MenuStage.Add(OilRig.Arena.Vantage);
        var manager = stage.Object.Add<PostTutorialSettingsManager>();
        manager.difficultySelectionContainer = AskForDifficulty(stage.Screens, manager);
        manager.phobiaModeSelectionContainer = AskForPhobia(stage.Screens, manager);
        stage.Object.Enter();
        yield return 1;
    }

    private static UIContainer AskForDifficulty(GameObject screens, PostTutorialSettingsManager manager)
    {
        var question = new Question(screens, "questions_difficulty", Size);
        question.Pane.onVisible.Add(DifficultyRow.Add(question.Pane.Object, Vector2.Zero, 2.6f).SetVisible);
        var go = question.Answer("settings_reset_continue", 0, manager.ConfirmDifficultySelection);
        go.leadsBack = true;
        go.SetFocused(true);
        return question.Pane;
    }

    private static UIContainer AskForPhobia(GameObject screens, PostTutorialSettingsManager manager)
    {
        var question = new Question(screens, "questions_phobia", Size).Explain("questions_phobia_explained");
        question.Answer("questions_yes", -0.65f, manager.PhobiaModeOn);
        var no = question.Answer("questions_no", 0.65f, manager.PhobiaModeOff);
        no.leadsBack = true;
        no.SetFocused(true);
        return question.Pane;
    }
}
