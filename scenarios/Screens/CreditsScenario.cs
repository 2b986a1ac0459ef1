/*
 * Rolls the credits twice, once from the menu with changes of language and once as the scene that
 * LoadCredits opens. Input comes from simulated devices through DeviceActions, and MouseHand works
 * on those same devices. ReadInMenu follows the position of the text and waits for the event at
 * its end, while SeeAfterStory only waits for the scene to leave by itself.
 */
using Vorax.Content;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

/// <summary>Somebody reads the credits in the menu, changes the language on the way, and sees them again after the story.</summary>
public sealed class CreditsScenario : Scenario
{
    private const float HurryInShort = 12;
    private const int Looks = 5;

    private readonly Devices devices = new();
    /// <summary>
    /// Set by the handler of OnScrollComplete and read by the waits, so it must be cleared before
    /// each roll.
    /// </summary>
    private bool isComplete;

    public override string Name => "credits";

    public override string About => "the credits in the menu and after the story, to their end";

    public override float Seconds => 200;

    private static MainMenuManager Menu => MainMenuManager.Instance!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Actions.source = new DeviceActions(devices);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        var mouse = new MouseHand(World, devices);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Mark("menu");
        yield return Wait.Run(mouse.Use("menu_credits"));
        yield return Wait.Run(ReadInMenu((CreditsMenuController)Menu.creditsMenuController!));
        yield return Wait.Run(mouse.Use("menu_back"));
        yield return Wait.RealSeconds(0.6f);
        Check("leads_back", mouse.Find("menu_play") is not null, "the first screen does not come back");
        yield return Wait.Run(SeeAfterStory(guest));
    }

    private IEnumerator<Wait> ReadInMenu(CreditsMenuController screen)
    {
        var (from, to) = (screen.creditsScrollRange.X, screen.creditsScrollRange.Y);
        if (IsShort)
            screen.scrollSpeed *= HurryInShort;
        isComplete = false;
        screen.OnScrollComplete += () => isComplete = true;
        double start = World.Clock.Time;
        for (int look = 1; look <= Looks; look++)
        {
            // The looks divide the way into six parts: on a range from 0 to 600 they fall at 100,
            // 200, 300, 400 and 500, never at either end.
            float place = from + (to - from) * look / (Looks + 1);
            // The end of the roll also releases the wait, or a look that comes too late would
            // hang.
            yield return Wait.Until(() => isComplete || screen.creditsText!.anchoredPosition.Y >= place);
            // The remainder keeps the number within the languages there are, should there be fewer
            // than looks.
            GameSettingsManager.language = (Language)(look % LocalizationManager.CSV_NUMBER_OF_LANGUAGES);
            yield return Wait.Frame;
            Mark($"{look} {GameSettingsManager.language}");
            yield return Wait.Frame;
        }
        // The last look lies at five sixths of the way, so a text that had started anew would be
        // found before the middle.
        Check("language_does_not_restart", screen.creditsText!.anchoredPosition.Y > from + (to - from) / 2, "the text began anew");
        GameSettingsManager.language = Language.English;
        yield return Wait.Until(() => isComplete);
        Figure("roll", World.Clock.Time - start, "s");
        Mark("end");
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> SeeAfterStory(MatchGuest guest)
    {
        LevelManager.Instance.LoadCredits();
        yield return Wait.Until(static () => CreditsManager.Instance is not null && SceneLoader.Instance is { loadingScene: false });
        var screen = CreditsManager.Instance!.creditsMenuController!;
        // Hurried in full runs too, since the whole text has already been read in the menu.
        screen.scrollSpeed *= HurryInShort;
        yield return Wait.RealSeconds(0.5f);
        Mark("after the story");
        // Nothing is pressed here: the credits have to close on their own.
        yield return Wait.Until(static () => CreditsManager.Instance is null);
        yield return Wait.Run(guest.WaitForMenu());
        Check("ends_in_menu", MainMenuManager.Instance is not null, $"the scene is {World.Scenes.ActiveName}");
    }
}
