using Vorax.Content.Achievements;
using Vorax.Content.Match;
using Vorax.Content.Menus;
using Vorax.Content.Player;
using Vorax.Content.Progress;
using Vorax.Content.Sounds;
using Vorax.Content.Zones;

namespace Vorax.Content.Boot;

/// <summary>What is there from the first scene to the last: the managers that outlive scenes, and the player.</summary>
public static class LastingSystems
{
    /// <summary>To be called by every scene that can be the first. Where they already live, nothing happens.</summary>
    /// <param name="start">Where the player stands if this is the first scene.</param>
    public static void Ensure(Vector3 start = default)
    {
        if (PersistentSystems.Instance is null)
            Build().Enter();
        // The player's body already has words on it.
        BootstrapManager.IdentifyInitialLanguage();
        if (World.Current.FindAny<GrapplePlayer>() is null)
            FullView.Add(PlayerRig.Template.Create(start));
    }

    private static GameObject Build()
    {
        var systems = new GameObject("Systems");
        systems.Add<PersistentSystems>();
        systems.Add<PlatformManager>();
        systems.Add<LinkInbox>();
        systems.Add<CrashReportManager>();
        systems.Add<AnalyticsManager>();
        systems.Add<AchievementManager>().Add(AchievementCatalogue.Make());
        systems.Add<AchievementNews>();
        systems.Add<SaveNews>();
        systems.Add<TimeManager>();
        systems.Add<InputManager>();
        SoundManagers.AddTo(systems);
        TipsManager.Instance.tipListData = Tips.All;
        systems.Add<ColorFilter>().filters = Filters.All;
        ScreenFade.Instance.defaultFadeColor = LoadingPicture.Night;
        systems.Add<MaterialPreloadManager>();
        Unlocks.AddTo(systems);
        systems.Add<BenchmarkManager>().benchmarkLevels = LevelCatalogue.BenchmarkLevels;
        systems.Add<SceneLoader>().loadingOverlayController = LoadingPicture.AddTo(systems);
        AddSky(systems);
        return systems;
    }

    private static void AddSky(GameObject systems)
    {
        var sky = new GameObject("Sky", systems);
        sky.Add<SkyboxRenderer>();
        new GameObject("Ball", sky).Add<MeshRenderer>().Mesh = new MeshBuilder().Sphere(Vector3.Zero, 1, detail: 1).Build("Sky");
    }
}
