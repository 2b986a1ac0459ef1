using Vorax.Campaign;
using Vorax.Content;
using Vorax.Content.Menus;
using Vorax.Engine;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody opens every screen with the mouse, then with a gamepad alone, changes every setting, and starts the game anew to
/// see whether all is as he left it.
/// </summary>
public sealed class ScreensScenario : Scenario
{
    private static readonly Language[] Shot = [Language.English, Language.German, Language.Japanese];

    private readonly Devices devices = new();
    private readonly List<string> overflowing = [];
    private MatchGuest guest = null!;

    public override string Name => "screens";

    public override string About => "every screen by mouse and by gamepad, every setting changed and found again";

    public override float Seconds => 1500;

    public override IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720), (3840, 2160)];

    private GameSettingsController MenuSettings => MainMenuManager.Instance!.gameSettingsController!;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Actions.Source = new DeviceActions(devices);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        guest = new MatchGuest(World, Player);
        var mouse = new MouseHand(World, devices);
        var pad = new PadHand(World, devices);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(Tour(mouse, "mouse"));
        if (!Measures)
            yield break;
        yield return Wait.Run(PressAndLeave(mouse));
        yield return Wait.Run(Tour(pad, "gamepad"));
        Check("gamepad_reaches_all", pad.Unreached.Count == 0, string.Join(", ", pad.Unreached));
        Figure("overflowing_texts", overflowing.Count, "texts");
        Check("texts_fit", overflowing.Count == 0, string.Join("; ", overflowing.Distinct().Take(12)));
        CheckRestart();
        yield return Wait.Run(mouse.Use("menu_quit"));
    }

    public override void Finish() => Check("quits", World.IsQuitting, "the program goes on");

    private IEnumerator<Wait> Tour(MenuHand hand, string name)
    {
        yield return Wait.Run(Look("main"));
        yield return Wait.Run(hand.Use("menu_settings"));
        yield return Wait.RealSeconds(0.6f);
        var settings = new SettingsTour(hand, MenuSettings, Look);
        yield return Wait.Run(settings.ChangeAll());
        Figure($"settings_changed_by_{name}", settings.Changed, "settings");
        Check($"{name}_changes_all", settings.Unchanged.Count == 0, string.Join(", ", settings.Unchanged));
        GameSettingsManager.language = Language.English;
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.6f);

        int before = hand.Uses;
        yield return Wait.Run(hand.Use("menu_play"));
        yield return Wait.RealSeconds(0.6f);
        yield return Wait.Run(Look("levels"));
        yield return Wait.Run(hand.Use("menu_fly"));
        Figure($"uses_to_a_level_by_{name}", hand.Uses - before, "uses");
        yield return Wait.Run(VisitLevel(hand, name));
    }

    // Into the match, a pause with a look at the settings, and back to the menu.
    private IEnumerator<Wait> VisitLevel(MenuHand hand, string name)
    {
        yield return Wait.Run(guest.WaitForPopup());
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(Look("start popup"));
        yield return Wait.Run(hand.Use("level_intro_ready"));
        yield return Wait.Run(guest.WaitForReady());
        yield return Wait.RealSeconds(0.6f);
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
        yield return Wait.Run(hand.Use("pause_menu_quit"));
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(1);
        Check($"{name}_comes_back", hand.Find("menu_fly") is not null, "the levels are not there");
        yield return Wait.Run(hand.Use("menu_back"));
        yield return Wait.RealSeconds(0.6f);
    }

    // A press that is let go elsewhere is no use.
    private IEnumerator<Wait> PressAndLeave(MouseHand mouse)
    {
        yield return Wait.Run(mouse.PressAndLeave("menu_play"));
        yield return Wait.RealSeconds(0.5f);
        Check("leaving_uses_nothing", mouse.Find("menu_play") is not null && MainMenuManager.lastSelectedMenu == MainMenuManager.MenuType.MainMenu, "another screen came up");
    }

    /// <summary>Pictures in three languages; otherwise the texts of all six are measured.</summary>
    private IEnumerator<Wait> Look(string screen)
    {
        var chosen = GameSettingsManager.language;
        var languages = Measures ? Enum.GetValues<Language>().Where(static language => language != Language.Undefined) : Shot;
        foreach (var language in languages)
        {
            GameSettingsManager.language = language;
            yield return Wait.Frame;
            yield return Wait.Frame;
            overflowing.AddRange(MenuTexts.FindOverflowing(World));
            Mark($"{screen} {language}");
            yield return Wait.Frame;
        }
        GameSettingsManager.language = chosen;
        yield return Wait.Frame;
    }

    private void CheckRestart()
    {
        var left = Snapshot();
        PersistentData.Save();
        Dictionary<string, string> found;
        using (var next = new World { Storage = World.Storage })
        {
            next.Actions.Settings.Load(next.Storage);
            GameContent.Register(next);
            PersistentData.RunOnStart();
            found = Snapshot();
        }
        var lost = left.Where(pair => found[pair.Key] != pair.Value).Select(static pair => pair.Key).ToList();
        Figure("settings_found_again", left.Count - lost.Count, "settings");
        Check("settings_survive", lost.Count == 0, string.Join(", ", lost));
    }

    private static Dictionary<string, string> Snapshot()
    {
        Setting[] settings =
            [.. SettingsList.Gameplay, .. SettingsList.Controls, .. SettingsList.Sound, .. SettingsList.Graphics, SettingsList.Language];
        var all = settings.ToDictionary(static setting => setting.textId, static setting => $"{setting.read():0.0000}");
        foreach (var action in Enum.GetValues<PlayerAction>())
            all[action.ToString()] = string.Join(' ', World.Current.Actions.Settings.Bindings[action]);
        return all;
    }
}
