using System.Globalization;

namespace Vorax.UI;

// Which levels and zones are open, and which one is chosen.
public sealed partial class GameSoloMenuController
{
    public int GetActiveZoneToggleIndex() => zoneTabToggles.FindIndex(static tab => tab.toggled);

    public LevelButton? GetActiveLevelButton()
    {
        int zone = GetActiveZoneToggleIndex();
        if (zone < 0)
        {
            Log.Warning("No zone tabs are active! Unable to get the active level button.");
            return null;
        }
        var active = zoneLevelButtons[zone].Find(static entry => entry.button.toggled);
        if (active is null)
            Log.Warning("No level buttons are active in the active zone tab! Unable to get the active level button.");
        return active;
    }

    /// <summary>The last level of all was passed.</summary>
    public static bool HasFinishedGame() => ProgressManager.HasPassedLevel(LevelManager.Instance.finalLevel);

    /// <summary>Opens what was earned and says of the rest what is missing.</summary>
    public void InitializeLevelButtonUnlocks()
    {
        foreach (var (button, level) in AllLevelButtons())
        {
            bool isOpen = level is not null && (levelsUnlocked || IsTried(level) || ProgressManager.HasUnlockedLevel(level));
            button.SetEnabled(isOpen);
            button.locked = !isOpen;
            button.SetTopScore(level is null ? 0 : BestScoreIn(level));
            button.hoverText = isOpen ? new LocalizableString() : WhyClosed(level);
        }
    }

    /// <summary>No part of the story, and so never earned: whoever sees it may play it.</summary>
    private static bool IsTried(LevelData level) =>
        LevelManager.Instance.showsTestLevels && !LevelManager.Instance.adventureLevels.levelList.Contains(level);

    private static long BestScoreIn(LevelData level)
    {
        var progress = ProgressManager.GetLevelProgress(level.levelName);
        return LevelSettings.difficulty.Choose(progress.scoreEasy, progress.scoreNormal, progress.scoreHard);
    }

    private static LocalizableString WhyClosed(LevelData? level)
    {
        if (level is null)
            return new LocalizableString("campaign_menu_level_tooltip_3");
        if (level.starRequirement <= 0)
            return new LocalizableString("campaign_menu_level_tooltip_1");
        var text = new LocalizableString("campaign_menu_level_tooltip_2");
        text.variables.Add(new LocalizableString.Variable("number", level.starRequirement.ToString(CultureInfo.InvariantCulture)));
        return text;
    }

    private void ChooseOnOpening()
    {
        for (int zone = 0; zone < zoneTabToggles.Count; zone++)
        {
            bool isOpen = zone == 0 || levelsUnlocked || zone >= LevelManager.Instance.zones.Count || IsOpen(zone);
            zoneTabToggles[zone].SetEnabled(isOpen);
            zoneTabToggles[zone].hoverText.id = isOpen ? "" : "campaign_menu_level_tooltip_1";
        }
        foreach (var group in levelButtonGroups)
            group.SetToggled(0);
        string wanted = HasFinishedGame()
            ? GameSettingsManager.lastSelectedLevel
            : ProgressManager.GetLastUnlockedLevel()?.levelName ?? "";
        int home = 0;
        for (int zone = zoneLevelButtons.Count - 1; zone >= 0; zone--)
        {
            if (zoneLevelButtons[zone].Find(entry => entry.levelData?.levelName == wanted) is not { } found)
                continue;
            found.button.toggled = true;
            home = zone;
            break;
        }
        zoneTabToggles[home].toggled = true;
    }

    // With the last level of the zone before, or as soon as the story leads there.
    private bool IsOpen(int zone) =>
        ProgressManager.HasPassedLevel(zoneLevelButtons[zone - 1][^1].levelData)
        || zoneLevelButtons[zone].Exists(static entry => ProgressManager.HasUnlockedLevel(entry.levelData));

    private void UpdateLastSelectedLevel()
    {
        string? level = HasFinishedGame()
            ? GetActiveLevelButton()?.levelData?.levelName
            : LevelManager.Instance.adventureLevels.levelList.FirstOrDefault()?.levelName;
        if (level is not null)
            GameSettingsManager.lastSelectedLevel = level;
    }

    private IEnumerable<LevelButton> AllLevelButtons() => zoneLevelButtons.SelectMany(static zone => zone);
}
