namespace Vorax.UI;

/// <summary>Where the player picks a level: five zones, and beside the levels how hard it shall be and by which rules.</summary>
public sealed partial class GameSoloMenuController : MenuControllerBase
{
    /// <summary>A button and its level. Buttons of levels that are still to come have none.</summary>
    public sealed record LevelButton(UILevelSelectButton button, LevelData? levelData);

    public MainMenuManager mainMenuManager = null!;

    /// <summary>One for each zone.</summary>
    public List<UIButton> zoneTabToggles = [];
    public List<UIButton> navigationButtons = [];

    /// <summary>The switches of each zone's levels.</summary>
    public List<UIButtonGroup> levelButtonGroups = [];

    /// <summary>The levels of each zone, in order.</summary>
    public List<List<LevelButton>> zoneLevelButtons = [];
    public LevelModsMenuController? levelModsMenuController;
    public LevelDifficultyMenuController? levelDifficultyMenuController;
    public LevelProgressMenuController? levelProgressMenuController;
    public LevelObjectivesMenuController? levelObjectivesMenuController;
    public UIHoverElementText? hoverElementText;

    /// <summary>For whatever tells of the chosen level, at the difficulty of the moment.</summary>
    public readonly AuthoredEvent<LevelData> onLevelDescribed = new();

    private static bool levelsUnlocked => GameSettingsManager.gameMode == GameSettingsManager.GameModes.Debug;

    protected override void OnStart()
    {
        GameSettingsManager.OnGameModeChanged += GameSettingsManager_OnGameModeChanged;
        LevelSettings.OnDifficultyChanged += LevelManager_OnDifficultySettingChanged;
        foreach (var entry in AllLevelButtons())
            entry.button.onToggled.Add(LevelButton_OnValueChanged);
        for (int zone = 0; zone < zoneTabToggles.Count; zone++)
        {
            int tab = zone;
            zoneTabToggles[zone].onToggled.Add(on => ShowZone(tab, on));
        }
        StartRoutine(Prepare());
    }

    protected override void OnDestroy()
    {
        GameSettingsManager.OnGameModeChanged -= GameSettingsManager_OnGameModeChanged;
        LevelSettings.OnDifficultyChanged -= LevelManager_OnDifficultySettingChanged;
    }

    private IEnumerator<Wait> Prepare()
    {
        yield return Wait.Frame;
        InitializeLevelButtonUnlocks();
        levelProgressMenuController?.SetStarCount(ProgressManager.GetTotalLevelStars());
        if (!isVisible)
            SetVisible(false);
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        isVisible = true;
        SetVisible(true);
        yield break;
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        isVisible = false;
        SetVisible(false);
        yield break;
    }

    public void SetVisible(bool visible)
    {
        Get<Animator>()?.SetBool(AnimatorHashes.Visible, visible);
        foreach (var button in navigationButtons)
            button.SetVisible(visible);
        foreach (var tab in zoneTabToggles)
            tab.SetVisible(visible);
        if (visible)
        {
            InitializeLevelButtonUnlocks();
            ChooseOnOpening();
        }
        for (int zone = 0; zone < zoneLevelButtons.Count; zone++)
            ShowZone(zone, visible && zone == GetActiveZoneToggleIndex());
        levelModsMenuController?.SetVisible(visible);
        levelDifficultyMenuController?.SetVisible(visible);
        levelProgressMenuController?.SetVisible(visible);
        levelObjectivesMenuController?.SetVisible(visible);
        hoverElementText?.SetVisible(visible);
        if (visible)
            UpdateLevelDescription();
    }

    /// <summary>Loads the chosen level.</summary>
    public void PlaySelectedLevel()
    {
        if (GetActiveLevelButton()?.levelData is not { } level)
            return;
        UpdateLastSelectedLevel();
        LevelManager.Instance.LoadLevel(level);
    }

    public void BackToMainMenu()
    {
        UpdateLastSelectedLevel();
        mainMenuManager.SetMainMenu();
    }

    public void UpdateLevelDescription()
    {
        if (GetActiveLevelButton()?.levelData is not { } level)
            return;
        levelObjectivesMenuController?.SetObjectiveInfo(level);
        onLevelDescribed.Raise(level);
    }

    // Only the levels of the chosen zone are there to be seen.
    private void ShowZone(int zone, bool shown)
    {
        foreach (var entry in zoneLevelButtons[zone])
            entry.button.SetVisible(shown && isVisible);
        if (shown && isVisible)
            UpdateLevelDescription();
    }

    private void LevelButton_OnValueChanged(bool isOn)
    {
        if (isOn && isVisible)
            UpdateLevelDescription();
    }

    private void LevelManager_OnDifficultySettingChanged(LevelSettings.Difficulty difficulty)
    {
        InitializeLevelButtonUnlocks();
        if (isVisible)
            UpdateLevelDescription();
    }

    private void GameSettingsManager_OnGameModeChanged(GameSettingsManager.GameModes gameMode) => InitializeLevelButtonUnlocks();
}
