/*
 * Walks through the screens of the game with a mouse and with a gamepad and judges what it meets.
 * Script first lets a restless player interrupt matches, then runs Tour with the mouse, answers
 * the questions after the tutorial, and in a measuring run repeats Tour with the gamepad, compares
 * the settings after a restart and quits. The steps of a tour hang together: each begins on the
 * screen where the one before ended, and Tour begins and ends at the main menu. Look is called on
 * the way and gathers texts that do not fit in one list, which Script judges at the end.
 */
using Vorax.Content.Menus;
using Vorax.Content;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody opens every screen with the mouse, then with a gamepad alone, changes every setting, and starts the game anew to
/// see whether all is as he left it. Before that somebody pauses at thousands of moments.
/// </summary>
public sealed partial class ScreensScenario : Scenario
{
    /// <summary>The part of it that can be tried alone.</summary>
    private const string Disturbed = "pauses";

    private static readonly Language[] Shot = [Language.English, Language.German, Language.Japanese];

    private readonly Devices devices = new();
    /// <summary>
    /// Filled by Look on both tours, so a text can stand here more than once; the count takes them
    /// all, the message names each once.
    /// </summary>
    private readonly List<string> overflowing = [];
    private MatchGuest guest = null!;

    public override string Name => "screens";

    public override string About => "every screen by mouse and by gamepad, every setting changed and found again, pauses at any moment";

    public override float Seconds => 15000;

    public override IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720), (3840, 2160)];

    private GameSettingsController MenuSettings => MainMenuManager.Instance!.gameSettingsController!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Actions.source = new DeviceActions(devices);
        // Opened here and not in Script, because Finish disposes of the bench however early the
        // script ends.
        OpenHub();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        var mouse = new MouseHand(World, devices);
        var pad = new PadHand(World, devices);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        // Comes before the tours, while the hands have not touched anything, and leaves the world
        // at the devices again.
        if (Measures)
            yield return Wait.Run(Disturb());
        if (Only == Disturbed)
            yield break;
        yield return Wait.Run(Tour(mouse, "mouse"));
        yield return Wait.Run(AnswerQuestions(mouse));
        // A run for pictures has what it needs after one tour; what follows only checks and
        // measures.
        if (!Measures)
            yield break;
        yield return Wait.Run(PressAndLeave(mouse));
        yield return Wait.Run(Tour(pad, "gamepad"));
        Check("gamepad_reaches_all", pad.Unreached.Count == 0, string.Join(", ", pad.Unreached));
        Figure("overflowing_texts", overflowing.Count, "texts");
        Check("texts_fit", overflowing.Count == 0, string.Join("; ", overflowing.Distinct().Take(12)));
        // Must come before quitting and after both tours, so that the settings compared are those
        // the hands have left.
        CheckRestart();
        yield return Wait.Run(mouse.Use("menu_quit"));
    }

    public override void Finish()
    {
        // Who tries the pauses alone never gets to "menu_quit", so that run is excused.
        Check("quits", World.IsQuitting || Only == Disturbed, "the program goes on");
        bench!.Dispose();
    }

    // He plays by script: menus are what the others try.
    private IEnumerator<Wait> Disturb()
    {
        // The restless player steers through Player, the hands through the devices. The source is
        // put aside and set back afterwards, or the hands would press keys that nobody reads.
        var desk = World.Actions.source;
        World.Actions.source = Player;
        var restless = new RestlessPlayer(World, Player);
        yield return Wait.Run(restless.Play(visits: IsShort ? 3 : 30, interruptions: IsShort ? 20 : 120));
        World.Actions.source = desk;
        Figure("interruptions", restless.Interruptions, "moments");
        Figure("unpaused", restless.Unpaused, "frames");
        Figure("covered", restless.Covered, "menus");
        Figure("stuck", restless.Stuck, "moments");
        // Any finding fails the check, but the message names no more than six.
        Check("pauses_at_any_moment", restless.Findings.Count == 0, string.Join("; ", restless.Findings.Take(6)));
    }

    /// <summary>
    /// One round with one hand, from the main menu and back to it, so that the next hand can start
    /// at the same place.
    /// </summary>
    private IEnumerator<Wait> Tour(MenuHand hand, string name)
    {
        yield return Wait.Run(Look("main"));
        yield return Wait.Run(hand.Use("menu_settings"));
        yield return Wait.RealSeconds(0.6f);
        // Look is handed over, so the settings pages are shown and measured in the same languages
        // as the other screens.
        var settings = new SettingsTour(hand, MenuSettings, Look);
        yield return Wait.Run(settings.ChangeAll());
        Figure($"settings_changed_by_{name}", settings.Changed, "settings");
        Check($"{name}_changes_all", settings.Unchanged.Count == 0, string.Join(", ", settings.Unchanged));
        // The tour of the settings may have changed the language. Look returns to whatever
        // language it finds, so a known one is set before going on.
        GameSettingsManager.language = Language.English;
        // In a measuring run the changes stay, because CheckRestart looks for them after saving.
        if (!Measures)
            Forget();
        yield return Wait.Run(ThinkBetterOfReset(hand));
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.6f);

        yield return Wait.Run(VisitBoards(hand));
        yield return Wait.Run(VisitServers(hand));
        yield return Wait.Run(VisitHub(hand, name));
        // Counted from the main menu, so the figure tells how much a hand has to do from there
        // until a level starts.
        int before = hand.Uses;
        yield return Wait.Run(hand.Use("menu_play"));
        yield return Wait.RealSeconds(0.6f);
        yield return Wait.Run(Look("levels"));
        yield return Wait.Run(hand.Use("menu_fly"));
        Figure($"uses_to_a_level_by_{name}", hand.Uses - before, "uses");
        yield return Wait.Run(VisitLevel(hand, name));
    }

    /// <summary>
    /// Goes to the weekly board and the name, returns to the main menu, then reaches the other
    /// board by way of the levels. That is why two steps back stand at the end.
    /// </summary>
    private IEnumerator<Wait> VisitBoards(MenuHand hand)
    {
        yield return Wait.Run(Visit(hand, "menu_endless", "weekly"));
        yield return Wait.Run(Visit(hand, "Name", "name"));
        yield return Wait.Run(Visit(hand, "<", null));
        yield return Wait.Run(Visit(hand, "menu_back", null));
        yield return Wait.Run(Visit(hand, "menu_play", null));
        yield return Wait.Run(Visit(hand, "menu_leaderboard", "board"));
        yield return Wait.Run(Visit(hand, "menu_back", null));
        yield return Wait.Run(Visit(hand, "menu_back", null));
    }

    private IEnumerator<Wait> VisitServers(MenuHand hand)
    {
        yield return Wait.Run(Visit(hand, "menu_online", "online"));
        yield return Wait.Run(Visit(hand, "online_duel", "online arena"));
        yield return Wait.Run(Visit(hand, "online_roam", "online free flight"));
        yield return Wait.Run(Visit(hand, "Address", "address"));
        yield return Wait.Run(Visit(hand, "online_address_done", null));
        yield return Wait.Run(Visit(hand, "Name", "name online"));
        yield return Wait.Run(Visit(hand, "<", null));
        yield return Wait.Run(Visit(hand, "menu_back", null));
    }

    /// <summary>
    /// One step of a walk: use a button, give the screen 0.6 seconds to change, and look at it if
    /// it has a name here. Null is for screens that are passed through or were looked at before.
    /// </summary>
    private IEnumerator<Wait> Visit(MenuHand hand, string button, string? screen)
    {
        yield return Wait.Run(hand.Use(button));
        yield return Wait.RealSeconds(0.6f);
        if (screen is not null)
            yield return Wait.Run(Look(screen));
    }

    // Into the match, a pause with a look at the settings, and back to the menu.
    private IEnumerator<Wait> VisitLevel(MenuHand hand, string name)
    {
        yield return Wait.Run(guest.WaitForPopup());
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(Look("start popup"));
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Look("pause before a level"));
        // The same key closes the pause again, and the start popup has to be back, since
        // "level_intro_ready" on it is used next.
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Look("start popup again"));
        yield return Wait.Run(hand.Use("level_intro_ready"));
        yield return Wait.Run(guest.WaitForReady());
        yield return Wait.RealSeconds(0.6f);
        yield return Wait.Run(Look("ready"));
        // Fills the HUD with values before the look at it; the match has to be Ready by then.
        yield return Wait.Run(Fight());
        yield return Wait.Run(Look("hud"));
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(1);
        Check($"{name}_pauses", TimeManager.isPaused, $"time runs at {World.Clock.Scale}");
        yield return Wait.Run(Look("pause"));
        yield return Wait.Run(hand.Use("menu_settings"));
        yield return Wait.RealSeconds(1.6f);
        yield return Wait.Run(Look("settings in pause"));
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(1.8f);
        // Resume ends with the game paused once more, which is what puts "pause_menu_quit" within
        // reach.
        yield return Wait.Run(Resume(hand, name));
        yield return Wait.Run(hand.Use("pause_menu_quit"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        // Leaving a match leads to the levels and not to the main menu, so one more step back is
        // needed to end the tour where it began.
        Check($"{name}_comes_back", hand.Find("menu_fly") is not null, "the levels are not there");
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.6f);
    }

    private IEnumerator<Wait> ThinkBetterOfReset(MenuHand hand)
    {
        // Goes to the first section, whichever page ChangeAll ended on. The answer is no, so the
        // settings that were changed are kept.
        yield return Wait.Run(hand.Use(MenuSettings.navigationTogglesButtonGroup.buttons[0]));
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(hand.Use("settings_reset"));
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(Look("reset"));
        yield return Wait.Run(hand.Use("settings_reset_no"));
        yield return Wait.RealSeconds(0.5f);
    }

    // What a player is asked after his first lessons.
    private IEnumerator<Wait> AnswerQuestions(MenuHand hand)
    {
        LevelSettings.returnToMenuFromTutorial = true;
        LevelManager.Instance.LoadPostTutorialSettings();
        // Both are needed: the screen's manager may exist while the scene is still loading, and a
        // hand would then press too early.
        yield return Wait.Until(static () => PostTutorialSettingsManager.Instance is not null && SceneLoader.Instance is { loadingScene: false });
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Look("question 1"));
        yield return Wait.Run(hand.Use("settings_reset_continue"));
        yield return Wait.RealSeconds(0.8f);
        yield return Wait.Run(Look("question 2"));
        yield return Wait.Run(hand.Use("questions_no"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
    }

    // Pictures show the game as a new player finds it.
    private void Forget()
    {
        // Settings and key bindings are kept apart, so each needs its own reset.
        GameSettingsManager.ResetToDefault();
        World.Actions.settings.bindings.Reset();
    }

    // Everything that the HUD can tell, at once.
    private IEnumerator<Wait> Fight()
    {
        var rig = guest.Rig;
        rig.StartPlayerWithVelocity(new Vector3(0, 38, 58));
        yield return Wait.RealSeconds(2);
        // The values are set after two seconds of flight and shortly before the look, so play has
        // little time to change them again.
        var score = ScoreManager.Instance!;
        score.shards = 7;
        score.EarnEnemyPoints(1800);
        rig.health = 6;
        rig.zips = 2;
        rig.remainingSlowmoTime = 1.9f;
        rig.hudController!.PlayOverlayNotification(new LocalizableString("hud_overlay_notification_kill_streak"));
        yield return Wait.RealSeconds(0.3f);
    }

    // Back into a match one comes with a countdown, and may think better of it.
    private IEnumerator<Wait> Resume(MenuHand hand, string name)
    {
        yield return Wait.Run(hand.Use("pause_menu_resume"));
        yield return Wait.RealSeconds(1);
        Mark("countdown");
        // Taken one second after resuming, when the countdown must still hold the game; three
        // seconds later it must run. A game that goes on at once gives false here and fails, even
        // though it is running at the end.
        bool waits = TimeManager.isPaused;
        yield return Wait.RealSeconds(3);
        Check($"{name}_resumes", waits && !TimeManager.isPaused, $"after 1 s paused: {waits}, after 4 s: {TimeManager.isPaused}");
        // Pauses again, because the caller goes on from the pause menu.
        yield return Wait.Run(hand.Press(hand.PauseKey));
        yield return Wait.RealSeconds(1);
    }

    // A press that is let go elsewhere is no use.
    private IEnumerator<Wait> PressAndLeave(MouseHand mouse)
    {
        yield return Wait.Run(mouse.PressAndLeave("menu_play"));
        yield return Wait.RealSeconds(0.5f);
        // The button must still be there and the last menu must still be the main one; either
        // alone could miss a screen that is just changing.
        Check("leaving_uses_nothing", mouse.Find("menu_play") is not null && MainMenuManager.lastSelectedMenu == MainMenuManager.MenuType.MainMenu, "another screen came up");
    }

    /// <summary>Pictures in three languages; otherwise the texts of all six are measured.</summary>
    private IEnumerator<Wait> Look(string screen)
    {
        // Remembered and set back at the end, so looking at a screen does not change the language
        // for the steps after it.
        var chosen = GameSettingsManager.language;
        var languages = Measures ? Enum.GetValues<Language>().Where(static language => language != Language.Undefined) : Shot;
        foreach (var language in languages)
        {
            GameSettingsManager.language = language;
            // Two frames go by before measuring, so that the texts on the screen are those of the
            // new language and not of the one before.
            yield return Wait.Frame;
            yield return Wait.Frame;
            overflowing.AddRange(MenuTexts.FindOverflowing(World));
            Mark($"{screen} {language}");
            yield return Wait.Frame;
        }
        GameSettingsManager.language = chosen;
        yield return Wait.Frame;
    }

    /// <summary>
    /// Plays a new start without leaving the program: notes the settings, saves, lets a second
    /// world load from the same storage and notes them again. Saving has to come before the second
    /// world is made.
    /// </summary>
    private void CheckRestart()
    {
        var left = Snapshot();
        PersistentData.Save();
        Dictionary<string, string> found;
        using (var next = new World { Storage = World.Storage })
        {
            next.Actions.settings.Load(next.Storage);
            GameContent.Register(next);
            PersistentData.RunOnStart();
            found = Snapshot();
        }
        // Both snapshots are made from the same lists, so each key on the left is found on the
        // right too; a missing one would throw here.
        var lost = left.Where(pair => found[pair.Key] != pair.Value).Select(static pair => pair.Key).ToList();
        Figure("settings_found_again", left.Count - lost.Count, "settings");
        Check("settings_survive", lost.Count == 0, string.Join(", ", lost));
    }

    /// <summary>
    /// Turns settings and key bindings into texts that can be compared, under the setting's text id
    /// or the action's name. Two settings with the same id would make ToDictionary throw.
    /// </summary>
    private static Dictionary<string, string> Snapshot()
    {
        Setting[] settings =
            [.. SettingsList.gameplay, .. SettingsList.controls, .. SettingsList.online, .. SettingsList.sound, .. SettingsList.graphics, SettingsList.language];
        // Four decimals are kept, so 0.30001 and 0.3 both give "0.3000" and a tiny loss in saving
        // does not count as a change.
        var all = settings.ToDictionary(static setting => setting.textId, static setting => $"{setting.read():0.0000}");
        foreach (var action in Enum.GetValues<PlayerAction>())
            all[action.ToString()] = string.Join(' ', World.Current.Actions.settings.bindings[action]);
        return all;
    }
}
