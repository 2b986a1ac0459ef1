namespace Vorax.UI;

/// <summary>The whole of a small scene between the online game and the menu: silence, then the menu.</summary>
public sealed class MainMenuLoaderManager : Singleton<MainMenuLoaderManager>
{
    protected override void Initialize()
    {
        if (SceneLoader.Instance is { } loader)
            World.Sound.Post("UI_STOP_EVERYTHING", loader.Object);
        LevelManager.Instance.LoadMainMenu(fadeIn: true, fadeOut: false);
    }
}
