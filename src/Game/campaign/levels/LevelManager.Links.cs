/*
 * Turns the launch details of a link into one of the manager's load calls by searching the
 * destination for known names. For a level, LoadLinkedLevel also takes the difficulty from that
 * name and the modifiers from the message before it calls LoadLevel.
 */
using static Vorax.PlatformManager;

namespace Vorax.Campaign;

// Links from outside: the name of a place, and for a level the changes to its rules.
public sealed partial class LevelManager
{
    public void LoadSceneFromDeeplink(LaunchDetails launchDetails)
    {
        if (!launchDetails.isDeeplink)
            return;
        string name = launchDetails.destination;
        // The first match wins, so a destination that contains several of these names is settled
        // by the order of the tests.
        if (Names(VoraxDestinations.ChallengeMenu))
        {
            LevelSettings.loadChallengeModeFromDeeplink = true;
            LoadMainMenu();
        }
        else if (Names(VoraxDestinations.MainMenu))
            LoadMainMenu();
        else if (Names(VoraxDestinations.Tutorial))
            LoadTutorial();
        else if (Names(VoraxDestinations.Sandbox))
            LoadSandbox();
        else if (Names(VoraxDestinations.Level))
            LoadLinkedLevel(name, launchDetails.deeplinkMessage);

        bool Names(VoraxDestinations destination) => name.Contains(destination.ToString(), StringComparison.Ordinal);
    }

    private void LoadLinkedLevel(string name, string message)
    {
        if (allLevels.FirstOrDefault(level => name.Contains(level.levelName, StringComparison.Ordinal)) is not { } level)
        {
            Log.Warning("Unable to find level from deeplink api name! Unable to load level from deeplink.");
            return;
        }
        // A name without a difficulty in it gives the enum's zero value; the difficulty chosen
        // earlier is not kept.
        LevelSettings.difficulty = Enum.GetValues<LevelSettings.Difficulty>()
            .FirstOrDefault(difficulty => name.Contains(difficulty.ToString(), StringComparison.Ordinal));
        if (message.Length > 0)
            TakeModifiers(message);
        LoadLevel(level, fromDeepLink: true);
    }

    // The message comes from outside and may be anything.
    private static void TakeModifiers(string message)
    {
        // Read into a fresh object and copied only afterwards, so a message that fails with a
        // FormatException leaves the current modifiers untouched and the level still loads.
        var info = new DestinationInfo();
        try
        {
            Records.Overlay(message, info);
            LevelSettings.mods.CopyFrom(info.mods);
        }
        catch (FormatException fault)
        {
            Log.Warning($"The message of the link cannot be read: {fault.Message}");
        }
    }
}
