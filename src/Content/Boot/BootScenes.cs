using Vorax.Content.Match;

namespace Vorax.Content.Boot;

/// <summary>Scenes on the way to others: two before the first that a player sees, and one between two large ones.</summary>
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
        World.Current.Drawing.Sky = null;
        var boot = new GameObject("Boot");
        boot.Add<BootstrapManager>().levelListDataToPreload = LevelManager.Instance.adventureLevels;
        boot.Add<Curtain>();
        boot.Enter();
    }

    /// <summary>
    /// The player is already there, in the middle of nothing: nobody should see that. The picture that comes up here stays until the
    /// menu is there.
    /// </summary>
    private sealed class Curtain : Component
    {
        protected override void OnLateFrame()
        {
            var canvas = World.Overlay.Hud;
            canvas.Box(new Rect(0, 0, canvas.Width, Canvas.Height), LoadingPicture.Night);
            if (SceneLoader.Instance is { loadingScene: false, loadingOverlayController: { } picture })
                picture.SetOverlayActive(true);
        }
    }
}
