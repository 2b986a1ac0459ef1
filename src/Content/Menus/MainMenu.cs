/*
 * Builds the main menu scene step by step and reports progress from 0 to 1. The arena comes first;
 * then the stage, the manager and the screens are made in one go. The screens are handed to the
 * manager, and most of them get it, or one of its methods, for their ways out.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Boards;
using Vorax.Content.Boot;
using Vorax.Content.Credits;
using Vorax.Content.Online;

namespace Vorax.Content.Menus;

/// <summary>The scene of the main menu: an arena in its evening light, and the screens before it.</summary>
public static class MainMenu
{
    public const string Scene = "Main menu";

    /// <summary>Leads there from the online game.</summary>
    public const string LoaderScene = "Main menu loader";

    /// <summary>Of the time that the scene takes to build.</summary>
    internal const float ShareOfArena = 0.95f;

    public static IEnumerable<float> Build()
    {
        // The arena's progress is scaled to leave room for the menu: its 0.5 is reported as 0.475,
        // its 1 as 0.95.
        foreach (float progress in OilRig.Arena.Build())
            yield return progress * ShareOfArena;
        LastingSystems.Ensure();
        var stage = MenuStage.Add(OilRig.Arena.Vantage);
        stage.Object.Add<DestinationUtility>().destination = PlatformManager.VoraxDestinations.MainMenu;
        var manager = stage.Object.Add<MainMenuManager>();
        manager.mainMenuController = MainScreen.Add(stage.Screens, manager);
        manager.gameSoloMenuController = LevelScreen.Add(stage.Screens, manager);
        manager.trainingMenuController = TrainingScreen.Add(stage.Screens, manager);
        manager.gameSettingsController = SettingsScreen.Add(stage.Screens);
        // The online page is added only when the settings are first shown, not while the scene
        // builds.
        manager.gameSettingsController.OnFirstShown += static screen => SettingsScreen.AddOnlinePage(screen);
        manager.gameSettingsController.onBack.Add(manager.SetMainMenu);
        var codex = CodexScreen.Add(stage.Screens);
        codex.onBack.Add(manager.SetMainMenu);
        manager.codexController = codex;
        manager.creditsMenuController = CreditsScreen.Add(stage.Screens, manager.SetMainMenu).WithLicences();
        manager.endlessWeeklyController = WeeklyScreen.Add(stage.Screens, manager);
        manager.labsMenuController = ServerScreen.Add(stage.Screens, manager);
        if (VisitEnd.Take() is { } whyHeIsBack)
            Farewell.Add(stage.Screens, whyHeIsBack);
        // Entered last, when the screens are attached and their events connected.
        stage.Object.Enter();
        yield return 1;
    }
}
