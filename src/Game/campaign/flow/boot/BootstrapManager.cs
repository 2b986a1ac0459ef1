using System.Globalization;

namespace Vorax.Campaign;

/// <summary>Gets everything ready behind a dark screen, then loads the first scene that the player sees.</summary>
public sealed class BootstrapManager : Singleton<BootstrapManager>
{
    private const float FadeTime = 0.02f;
    private const float PauseAfterFade = 0.05f;

    /// <summary>For those who work on the lessons.</summary>
    public bool alwaysRunTutorial;

    /// <summary>Levels whose enemies should be known before the first of them is played.</summary>
    public LevelListData levelListDataToPreload = new();
    public PoolingManager? poolingManager;

    // The log holds the saved progress, because players send it along when they report a fault.
    protected override void Initialize()
    {
        try
        {
            if (World.Storage.Read(PersistentData.FileName) is { } text)
                Log.Info("Save Data: " + text.Replace("\r", "").Replace("\n", ""));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Error reading save data: {fault.Message}");
        }
    }

    protected override void OnStart() => StartRoutine(Boot());

    private IEnumerator<Wait> Boot()
    {
        yield return Wait.Frame;
        AudioManager.Instance?.PrepareMusic(AudioManager.MusicEvents.Music_Play_Menus);
        // Whoever has left his first lesson and won a level without it needs none.
        bool hasLearned = ProgressManager.GetTutorialProgress() || ProgressManager.GetLastCompletedLevelIndex() > 0;
        IdentifyInitialLanguage();
        ScreenFade.Instance.FadeOut(Color.Black, FadeTime);
        yield return Wait.RealSeconds(PauseAfterFade);
        yield return Wait.Run(LevelPreload.PreloadEnemies(
            poolingManager, levelListDataToPreload, preloadOnlyOne: true, capPreloadCounts: false, performGC: false));
        var launch = PlatformManager.launchDetails;
        bool beginsInMenu = hasLearned && launch is { isDeeplink: false, isBenchmark: false };
        if (beginsInMenu && !World.Scenes.CountsFrames)
            MaterialPreloadManager.Instance?.PreloadBesideMenu();
        else if (MaterialPreloadManager.Instance is { } materials)
            yield return Wait.Run(materials.PreloadGameObjects());
        LeaveFor(launch, hasLearned);
    }

    private void LeaveFor(LaunchDetails launch, bool hasLearned)
    {
        var levels = LevelManager.Instance;
        if (launch.isBenchmark && BenchmarkManager.Instance is { } benchmark)
            benchmark.RunBenchmark();
        else if (launch.isDeeplink)
            FollowLink(launch);
        else if (ProgressManager.hasFlownLesson && !hasLearned && !alwaysRunTutorial)
            AskWhatIsOpen(levels);
        else if ((!hasLearned || alwaysRunTutorial) && levels.LoadTutorial())
            LevelSettings.returnToMenuFromTutorial = false;
        if (SceneLoader.Instance is { loadingScene: false } loader)
            loader.LoadScene(levels.mainMenuScene, stopAudio: true, showLoadingOverlay: true, fadeIn: true, fadeOut: true);
    }

    // The program was ended between the lesson and the questions after it.
    private static void AskWhatIsOpen(LevelManager levels)
    {
        LevelSettings.returnToMenuFromTutorial = false;
        levels.LoadPostTutorialSettings();
    }

    // Once: whoever begins anew later does so where all others do.
    private static void FollowLink(LaunchDetails launch)
    {
        LevelManager.Instance.LoadSceneFromDeeplink(launch);
        launch.destination = "";
    }

    /// <summary>At the first start the game speaks the player's language, if it can.</summary>
    public static void IdentifyInitialLanguage() => IdentifyInitialLanguage(CultureInfo.CurrentUICulture);

    public static void IdentifyInitialLanguage(CultureInfo system)
    {
        if (GameSettingsManager.language != LocalizationManager.Language.Undefined)
            return;
        LocalizationManager.Language? known = system.Name.Split('-')[0] switch
        {
            "fr" => LocalizationManager.Language.French,
            "de" => LocalizationManager.Language.German,
            "ja" => LocalizationManager.Language.Japanese,
            "ko" => LocalizationManager.Language.Korean,
            "es" => LocalizationManager.Language.Spanish,
            _ => null,
        };
        GameSettingsManager.language = known ?? LocalizationManager.Language.English;
        // Who hears no voice reads its words.
        if (known is not null || World.Current.Sound.Output is null)
            return;
        GameSettingsManager.storySubtitles = false;
        GameSettingsManager.gameplaySubtitles = false;
    }
}
