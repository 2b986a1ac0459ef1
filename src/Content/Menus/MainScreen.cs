using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Training;
using Vorax.Engine;

namespace Vorax.Content.Menus;

/// <summary>The first screen: the name of the game and the ways into it.</summary>
internal static class MainScreen
{
    public static MainMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Main screen", screens);
        var screen = root.Add<MainMenuController>();
        Headline.Add(root, "VORAX", new Vector2(-1.62f, 0.98f), 0.5f, screen);

        Add("menu_play", new Vector2(-1.72f, -0.12f), 0.62f, Icons.Play, manager.SetGameSolo).SetFocused(true);
        Add("training_ground", new Vector2(-0.82f, 0.32f), 0.36f, Icons.Target, OpenTraining);
        Add("menu_settings", new Vector2(-0.82f, -0.38f), 0.36f, Icons.Settings, manager.SetSettings);
        Add("menu_endless", new Vector2(-0.17f, -0.03f), 0.36f, Icons.Trophy, manager.SetEndless).Object
            .Add<EndlessWeeklyMainMenuButton>();
        Add("menu_quit", new Vector2(-1.13f, -0.93f), 0.3f, Icons.Close, screen.QuitGame);
        return screen;

        UIButton Add(string textId, Vector2 place, float radius, Icon icon, Action use)
        {
            var look = HexButton.Add(root, textId, place, radius, icon, out var button);
            look.Delay = 0.05f * screen.buttons.Count;
            button.onPressed.Add(use);
            screen.buttons.Add(button);
            return button;
        }
    }

    private static void OpenTraining()
    {
        AudioManager.Instance?.PrepareMusic(TrainingGround.Music);
        SceneLoader.Instance?.LoadScene(
            new SceneReference(TrainingGround.Scene), useLoadingScene: false, stopAudio: true, showLoadingOverlay: true, fadeIn: true, fadeOut: true);
    }
}
