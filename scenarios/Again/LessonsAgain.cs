/*
 * Starts the tutorial twice as if it had never been completed, and compares how the first lesson
 * begins. On each visit ReadSettings walks through the settings by menu actions alone, the lesson
 * is begun and described as one string, and LeaveInFlight lets a bot fly before quitting from the
 * pause. Press makes the single key strokes, while Mouse is used only for the buttons that begin
 * and quit.
 */
namespace Vorax.Scenarios;

/// <summary>
/// A new player reads the settings before his first lesson, without a mouse, leaves the lesson in the middle, and begins anew.
/// </summary>
internal sealed class LessonsAgain : SecondVisit
{
    private const float Arrival = 1.5f;
    private const float FirstFlight = 3;

    public override string Name => "lessons";

    private string? Focused => World.Shared<UIElements>().hovered?.Object.Name;

    private static bool IsInMenu => MainMenuManager.Instance is not null;

    public override IEnumerator<Wait> Try()
    {
        // The flag stays false over both visits, so the second starts as the first did, and
        // LeaveInFlight can check that quitting did not complete the tutorial. It is set to true
        // at the end.
        PersistentData.data.isTutorialCompleted = false;
        var first = "";
        for (int visit = 1; visit <= 2; visit++)
        {
            LevelManager.Instance.LoadTutorial();
            yield return Wait.Run(Await(() => Mouse.Find("lesson_begin") is not null && SceneLoader.Instance is { loadingScene: false }));
            yield return Wait.RealSeconds(Arrival);
            yield return Wait.Run(ReadSettings());
            yield return Wait.Run(Mouse.Click("lesson_begin"));
            yield return Wait.Run(Await(static () => EntityManager.Instance!.player!.grapplingEnabled));
            yield return Wait.Seconds(Arrival);
            // Taken at the same delay after hooks are enabled on both visits; otherwise step,
            // energy or tokens could differ through time alone.
            string seen = Describe();
            Mark($"first lesson, visit {visit}");
            yield return Wait.Frame;
            first = visit == 1 ? seen : first;
            Compare("begins alike", first, seen);
            yield return Wait.Run(LeaveInFlight());
        }
        PersistentData.data.isTutorialCompleted = true;
    }

    // Whatever he presses there reaches the settings, and nothing below them.
    private IEnumerator<Wait> ReadSettings()
    {
        yield return Wait.Run(Press(PlayerAction.MenuDown));
        yield return Wait.Run(Press(PlayerAction.MenuLeft));
        // Remembers which button opens the settings, to check that focus is on it again once they
        // are closed.
        string? before = Focused;
        yield return Wait.Run(Press(PlayerAction.MenuConfirm));
        yield return Wait.RealSeconds(Arrival);
        yield return Wait.Run(Press(PlayerAction.MenuDown));
        // Looks at the ancestors of the focused element, so any control inside the settings will
        // do. No focus at all counts as a failure.
        Compare("focus is in the settings", true, World.Shared<UIElements>().hovered?.Object.GetInParents<GameSettingsController>() is not null);
        yield return Wait.Run(Press(PlayerAction.MenuConfirm));
        yield return Wait.Run(Press(PlayerAction.MenuBack));
        yield return Wait.RealSeconds(Arrival);
        Compare("the lesson waits", false, TutorialBase.Instance!.tutorialStarted);
        // Down and then up must end where it started.
        yield return Wait.Run(Press(PlayerAction.MenuDown));
        yield return Wait.Run(Press(PlayerAction.MenuUp));
        Compare("focus comes back", before, Focused);
    }

    private IEnumerator<Wait> LeaveInFlight()
    {
        var bot = new PractisedPlayer(EntityManager.Instance!.player!, Player);
        for (double end = World.Clock.Time + FirstFlight; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        // The bot may still hold actions from its last frame, and these would reach the pause
        // menu.
        Player.ReleaseAll();
        Player.Tap(PlayerAction.Pause);
        yield return Wait.RealSeconds(Arrival);
        yield return Wait.Run(Mouse.Click("pause_menu_quit"));
        // Waits for either of two places, so that arriving in the wrong one ends the wait at once
        // and the next line notes it, instead of running into the timeout.
        yield return Wait.Run(Await(static () => (IsInMenu || PostTutorialSettingsManager.Instance is not null) && SceneLoader.Instance is { loadingScene: false }));
        Compare("leads to the menu", true, IsInMenu);
        Compare("counts as flown", false, ProgressManager.GetTutorialProgress());
        yield return Wait.RealSeconds(Arrival);
    }

    private static string Describe()
    {
        var lesson = TutorialBase.Instance!;
        var rig = EntityManager.Instance!.player!;
        return $"{lesson.currentStep} at {lesson.currentStepAttempts}: {lesson.tutorialText!.Get<ITextElement>()!.Text} "
            + $"{EntityManager.Instance.collectionTokens.Count} tokens, {rig.health} health, {rig.remainingSlowmoTime} energy, {rig.zipAllowed} {rig.shootingAllowed}";
    }

    /// <summary>
    /// Holds for 0.05 and rests for 0.1 real seconds, so that two presses in a row remain two.
    /// </summary>
    private IEnumerator<Wait> Press(PlayerAction action)
    {
        Player.Hold(action);
        yield return Wait.RealSeconds(0.05f);
        Player.Release(action);
        yield return Wait.RealSeconds(0.1f);
    }
}
