namespace Vorax.UI;

/// <summary>
/// Shows one screen of the main menu at a time and remembers the last one, so that a player comes back from a level to
/// where he chose it.
/// </summary>
public sealed class MainMenuManager : Singleton<MainMenuManager>
{
    public enum MenuType
    {
        MainMenu = 0,
        GameSolo = 1,
        Settings = 2,
        Training = 3,
        Credits = 4,
        Codex = 5,
        Endless = 6,
        Labs = 7,
    }

    /// <summary>Their controls have sunk back by then.</summary>
    private const float UntilSettingsSleep = 0.35f;

    // Screens that the menu does not have yet are left out.
    public MainMenuController? mainMenuController;
    public GameSoloMenuController? gameSoloMenuController;
    public GameSettingsController? gameSettingsController;
    public MenuControllerBase? trainingMenuController;
    public MenuControllerBase? creditsMenuController;
    public MenuControllerBase? codexController;
    public MenuControllerBase? endlessWeeklyController;
    public MenuControllerBase? labsMenuController;

    private MenuControllerBase? activeMenu;

    /// <summary>The way that led out of the first screen.</summary>
    private UIElementBase? wayOut;
    private Routine? menuSwitchRoutine;
    private Routine? settingsSleep;

    public static MenuType lastSelectedMenu
    {
        get => World.Current.Shared<Memory>().LastSelected;
        set => World.Current.Shared<Memory>().LastSelected = value;
    }

    protected override void Initialize()
    {
        PlayerInfo.lastGameSessionInfo = null;
        LevelSettings.levelLoadedAsRetry = false;
        EntityManager.Instance?.player.OrNone()?.SetPlayerState(GrapplePlayer.PlayerState.Menu, releaseGrapples: true);
    }

    protected override void OnStart()
    {
        SetEnabledMenu(gameSettingsController, false);
        StartRoutine(DoStart());
    }

    public void SetMainMenu()
    {
        Select(mainMenuController, MenuType.MainMenu);
        World.Shared<UIElements>().NextFocus = wayOut;
    }

    public void SetGameSolo() => Select(gameSoloMenuController, MenuType.GameSolo);

    public void SetSettings() => Select(gameSettingsController, MenuType.Settings);

    public void SetTraining() => Select(trainingMenuController, MenuType.Training);

    public void SetCredits() => Select(creditsMenuController, MenuType.Credits);

    public void SetCodex() => Select(codexController, MenuType.Codex);

    public void SetEndless() => Select(endlessWeeklyController, MenuType.Endless);

    public void SetLabs() => Select(labsMenuController, MenuType.Labs);

    /// <summary>A switch that still runs ends, with the coming and going that it waits for.</summary>
    public void SwitchMenu(MenuControllerBase? newMenu)
    {
        if (newMenu is null)
            return;
        if (activeMenu == mainMenuController)
            wayOut = World.Shared<UIElements>() is { showsFocus: true, hovered: var way } ? way : null;
        menuSwitchRoutine?.Stop();
        menuSwitchRoutine = StartRoutine(DoMenuSwitch(newMenu));
    }

    private void Select(MenuControllerBase? screen, MenuType type)
    {
        SwitchMenu(screen);
        lastSelectedMenu = type;
    }

    private IEnumerator<Wait> DoStart()
    {
        var remembered = lastSelectedMenu;
        SetMainMenu();
        yield return Wait.EndOfFrame;
        if (LevelSettings.loadChallengeModeFromDeeplink)
        {
            LevelSettings.loadChallengeModeFromDeeplink = false;
            SetEndless();
        }
        else if (remembered == MenuType.GameSolo)
            SetGameSolo();
        else if (remembered == MenuType.Training)
            SetTraining();
        else if (remembered == MenuType.Labs)
            SetLabs();
    }

    private IEnumerator<Wait> DoMenuSwitch(MenuControllerBase newMenu)
    {
        if (activeMenu is not null)
        {
            yield return Wait.Run(activeMenu.DoHideAnimation());
            SetEnabledMenu(activeMenu, false);
        }
        activeMenu = newMenu;
        SetEnabledMenu(newMenu, true);
        yield return Wait.Run(newMenu.DoShowAnimation());
    }

    // Only the settings sleep while they are hidden. Chosen again before they sleep, they stay awake.
    private void SetEnabledMenu(MenuControllerBase? menu, bool isEnabled)
    {
        if (menu is null || menu != gameSettingsController)
            return;
        settingsSleep?.Stop();
        if (isEnabled)
            menu.Object.SetActive(true);
        else
            settingsSleep = StartRoutine(PutToSleep(menu));
    }

    private static IEnumerator<Wait> PutToSleep(MenuControllerBase menu)
    {
        yield return Wait.RealSeconds(UntilSettingsSleep);
        menu.Object.SetActive(false);
    }

    private sealed class Memory
    {
        public MenuType LastSelected;
    }
}
