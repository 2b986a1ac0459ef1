using System.Numerics;
using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Engine;

namespace Vorax.Content.Menus;

/// <summary>The scene after the first lessons: two questions before the arena, and then into the game.</summary>
public static class FirstQuestions
{
    public const string Scene = "Post-tutorial settings";

    private static readonly Vector2 Size = new(3, 1.5f);
    private static readonly TextStyle Title = new(0.16f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light };
    private static readonly TextStyle Small = new(0.088f, MenuColors.Faint) { Align = TextAlign.Center };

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
        var question = Ask(screens, "questions_difficulty", 0.4f);
        var controller = question.Object.Add<LevelDifficultyMenuController>();
        var group = controller.difficultyModeButtonGroup = question.Object.Add<UIButtonGroup>();
        group.initializeToggleSelection = false;
        foreach (var difficulty in Enum.GetValues<LevelSettings.Difficulty>())
        {
            var place = new Vector2(((int)difficulty - 1) * 0.9f, 0.02f);
            CellButton.Add(question.Object, LocalizationManager.GetDifficultySettingsId(difficulty), place, new Vector2(0.86f, 0.28f), out var button);
            button.toggleable = true;
            group.buttons.Add(button);
        }
        question.onVisible.Add(controller.SetVisible);
        Answer(question, "settings_reset_continue", 0, manager.ConfirmDifficultySelection).SetFocused(true);
        return question;
    }

    private static UIContainer AskForPhobia(GameObject screens, PostTutorialSettingsManager manager)
    {
        var question = Ask(screens, "questions_phobia", 0.36f);
        var explained = Caption.Say(question.Object, "questions_phobia_explained", new Vector2(0, 0.06f), Small, new Vector2(2.7f, 0.24f));
        question.onVisible.Add(visible => explained.IsWanted = visible);
        Answer(question, "questions_yes", -0.65f, manager.PhobiaModeOn);
        Answer(question, "questions_no", 0.65f, manager.PhobiaModeOff).SetFocused(true);
        return question;
    }

    private static UIContainer Ask(GameObject screens, string titleId, float y)
    {
        var place = new GameObject(titleId, screens);
        var container = place.Add<UIContainer>();
        var glass = GlassPanel.Add(place, "Glass", Vector2.Zero, Size);
        var title = Caption.Say(place, titleId, new Vector2(0, y), Title, new Vector2(2.7f, 0.22f));
        container.onVisible.Add(visible => glass.IsWanted = title.IsWanted = visible);
        return container;
    }

    private static UIButton Answer(UIContainer question, string textId, float x, Action use)
    {
        CellButton.Add(question.Object, textId, new Vector2(x, -0.44f), new Vector2(1.2f, 0.28f), out var button);
        button.onPressed.Add(use);
        question.onVisible.Add(button.SetVisible);
        return button;
    }
}
