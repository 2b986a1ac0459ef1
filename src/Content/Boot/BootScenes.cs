using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Boot;

/// <summary>The two scenes before the first that a player sees.</summary>
public static class BootScenes
{
    public const string Splash = "Splash";

    public static void Register(Scenes scenes)
    {
        scenes.Register(Splash, static () => new GameObject("Splash").Enter().Add<SplashManager>());
        scenes.Register(SplashManager.BootScene, BuildBoot);
    }

    private static void BuildBoot()
    {
        LastingSystems.Ensure();
        var boot = new GameObject("Boot");
        boot.Add<BootstrapManager>().levelListDataToPreload = LevelManager.Instance.adventureLevels;
        boot.Enter();
    }
}
