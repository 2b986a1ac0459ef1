/*
 * Checks that opening and closing the settings screen alters no value. For each client Draw writes
 * random settings and returns them as stored, Open takes all clients through the menu together,
 * and a second Snapshot is compared with the first, key by key. The clients must be in the game
 * with a pause menu, and they keep the last random settings afterwards.
 */
using System.Text.Json;
using Language = Vorax.LocalizationManager.Language;

namespace Vorax.Scenarios;

// Whoever only looks at his settings finds them as they were.
public sealed partial class TogetherScenario
{
    private const int Sets = 1000;

    private void MoveSettings(Bench bench)
    {
        // The division cuts off, so one more round makes sure of the number: 32 sets with 4
        // clients give 9 rounds, 36 sets.
        int rounds = (IsShort ? 32 : Sets) / bench.Clients.Count + 1;
        var moved = new HashSet<string>();
        int sets = 0;
        for (int round = 0; round < rounds; round++)
        {
            // ToList draws at once; a lazy sequence would draw only after the menus were closed
            // again.
            var before = bench.Clients.Select(static client => Draw(client.World)).ToList();
            Open(bench, static pause => pause.Pause(), 0.15);
            Open(bench, static pause => pause.ShowSettings(), 0.3);
            Open(bench, static pause => pause.Close(), 0.5);
            for (int i = 0; i < before.Count; i++)
            {
                sets++;
                var after = Snapshot(bench.Clients[i].World);
                moved.UnionWith(before[i].Where(pair => after[pair.Key] != pair.Value).Select(pair => $"{pair.Key}: {pair.Value} became {after[pair.Key]}"));
            }
        }
        Figure("random_settings", sets, "sets");
        Bar("settings_moved", moved.Count, 0, "values that changed by looking at them");
        Check("settings_stay", moved.Count == 0, string.Join("; ", moved.Take(8)));
    }

    /// <summary>
    /// Calls the menus of all clients first and then lets the time pass once for all of them.
    /// </summary>
    private static void Open(Bench bench, Action<PauseMenuController> use, double seconds)
    {
        foreach (var client in bench.Clients)
        {
            using var turn = client.World.Enter();
            use(EntityManager.Instance!.player!.pauseMenuController!);
        }
        bench.Run(seconds);
    }

    // Also what lies between two steps of a control, and what no control would choose together.
    private static Dictionary<string, string> Draw(World world)
    {
        using (world.Enter())
        {
            var chance = world.Random;
            // A setting with options gets an index, 0 to 4 if there are 5; one with neither
            // options nor describe gets 0 or 1; the rest get a fraction.
            foreach (var setting in (Setting[])[.. SettingsList.gameplay, .. SettingsList.controls, .. SettingsList.online, .. SettingsList.sound, .. SettingsList.graphics])
                setting.write(setting.options.Count > 0 ? chance.Range(0, setting.options.Count) : setting.describe is null ? chance.Range(0, 2) : chance.Value);
            // Written after the loop, so that these values win over what it may have set.
            GameSettingsManager.musicVolume = chance.Range(0f, 100f);
            GameSettingsManager.sfxVolume = chance.Range(0f, 100f);
            GameSettingsManager.dialogueVolume = chance.Range(0f, 100f);
            GameSettingsManager.motionVignetteIntensity = chance.Value;
            GameSettingsManager.language = (Language)chance.Range(0, (int)Language.Undefined);
            GameSettingsManager.storySubtitles = chance.Range(0, 2) == 0;
        }
        // Taken after the writing, so what a setter itself rounds is not held against the menu.
        return Snapshot(world);
    }

    private static Dictionary<string, string> Snapshot(World world)
    {
        using var turn = world.Enter();
        using var stored = JsonDocument.Parse(Records.ToJson(PersistentData.data.gameSettings, isCompact: true));
        // The raw text of each top-level property, so a change inside a nested value shows too.
        var all = stored.RootElement.EnumerateObject().ToDictionary(static value => value.Name, static value => value.Value.GetRawText());
        var desk = world.Actions.settings;
        // These are held by the world's Actions, so they are added to the stored settings by hand.
        all["desk"] = $"{desk.mouseSpeed} {desk.stickSpeed} {desk.invertLook}";
        return all;
    }
}
