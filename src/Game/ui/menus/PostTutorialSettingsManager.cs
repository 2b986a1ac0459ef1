namespace Vorax.UI;

/// <summary>Asks a player who has just learned to fly how hard it shall be and whether sharks frighten him.</summary>
public sealed class PostTutorialSettingsManager : Singleton<PostTutorialSettingsManager>
{
    private const float PauseBeforeQuestions = 0.5f;
    private const float PauseAfterAnswer = 0.2f;

    /// <summary>The first question.</summary>
    public UIContainer? difficultySelectionContainer;

    /// <summary>The second one.</summary>
    public UIContainer? phobiaModeSelectionContainer;

    private Routine? confirmation;

    protected override void Initialize() { }

    protected override void OnStart()
    {
        difficultySelectionContainer?.SetVisible(false);
        phobiaModeSelectionContainer?.SetVisible(false);
        StartRoutine(AskForDifficulty());
    }

    public void ConfirmDifficultySelection()
    {
        if (confirmation is not { IsRunning: true })
            confirmation = StartRoutine(AskForPhobia());
    }

    public void PhobiaModeOn() => ConfirmPhobiaModeSelection(true);

    public void PhobiaModeOff() => ConfirmPhobiaModeSelection(false);

    // He still presses the keys of his flight, and one of them chooses in menus.
    private IEnumerator<Wait> AskForDifficulty()
    {
        yield return Wait.Until(static () => SceneLoader.Instance is not { loadingScene: true });
        yield return Wait.Seconds(PauseBeforeQuestions);
        Ask(difficultySelectionContainer, phobiaModeSelectionContainer);
    }

    private IEnumerator<Wait> AskForPhobia()
    {
        yield return Wait.Seconds(PauseAfterAnswer);
        Ask(phobiaModeSelectionContainer, difficultySelectionContainer);
    }

    private static void Ask(UIContainer? question, UIContainer? other)
    {
        other?.SetVisible(false);
        question?.SetVisible(true);
    }

    // Whoever came from the menu goes back there, a new player goes on into the first level.
    private static void ConfirmPhobiaModeSelection(bool active)
    {
        GameSettingsManager.phobiaModeActive = active;
        ProgressManager.SetTutorialProgress(true);
        if (LevelSettings.returnToMenuFromTutorial)
            LevelManager.Instance.LoadMainMenu();
        else
            LevelManager.Instance.LoadNextLevel(null);
    }
}
