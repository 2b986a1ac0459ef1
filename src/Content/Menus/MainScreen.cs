/*
 * Builds the first screen: the headline, a cluster of round buttons, and a corner for news. The
 * local Add makes a button, connects its action and appends it to the controller's list. Most
 * actions go to the manager, which changes screens, while quitting and the beta page belong to the
 * controller. AddNews comes last because it ties its texts to the first button in that list.
 */
namespace Vorax.Content.Menus;

/// <summary>The first screen: the name of the game and the ways into it.</summary>
internal static class MainScreen
{
    public static MainMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Main screen", screens);
        var screen = root.Add<MainMenuController>();
        Headline.Add(root, "VORAX", new Vector2(-1.62f, 0.98f), 0.5f, screen, Build.Version);

        // Made first, so it is buttons[0], whose visibility AddNews follows. It also starts with
        // the focus.
        Add("menu_play", new Vector2(-1.72f, -0.12f), 0.62f, Icons.Play, manager.SetGameSolo).SetFocused(true);
        Add("training_ground", new Vector2(-0.82f, 0.32f), 0.36f, Icons.Target, manager.SetTraining);
        Add("menu_settings", new Vector2(-0.82f, -0.38f), 0.36f, Icons.Settings, manager.SetSettings);
        Add("menu_endless", new Vector2(-0.17f, -0.03f), 0.36f, Icons.Trophy, manager.SetEndless).Object
            .Add<EndlessWeeklyMainMenuButton>();
        Add("menu_codex", new Vector2(-0.17f, -0.73f), 0.36f, Icons.Book, manager.SetCodex);
        Add("menu_quit", new Vector2(-1.13f, -0.93f), 0.3f, Icons.Close, screen.QuitGame);
        Add("menu_online", new Vector2(0.48f, -0.38f), 0.36f, Icons.People, manager.SetLabs);
        Add("menu_credits", new Vector2(-1.67f, -1.23f), 0.3f, Icons.Heart, manager.SetCredits);
        // Only where the service has such a page. As the last button, it can be missing without
        // changing the delay of another.
        if (ServiceAddresses.Instance.hasBetaPage)
            Add("menu_beta", new Vector2(1.13f, -0.73f), 0.3f, Icons.World, screen.OpenMutliplayerBetaURL);
        AddNews(root, screen);
        return screen;

        UIButton Add(string textId, Vector2 place, float radius, Icon icon, Action use)
        {
            var look = HexButton.Add(root, textId, place, radius, icon, out var button);
            // Counted before the button is added, so the buttons appear in the order of the calls:
            // play at 0, the codex, as the fifth, at 0.2.
            look.Delay = 0.05f * screen.buttons.Count;
            button.onPressed.Add(use);
            screen.buttons.Add(button);
            return button;
        }
    }

    /// <summary>What the makers have to tell, and for themselves whether it is the latest.</summary>
    private static void AddNews(GameObject root, MainMenuController screen)
    {
        var style = new TextStyle(0.09f, MenuColors.Ink) { Align = TextAlign.Right };
        var news = Caption.Write(root, "News", new Vector2(2.85f, -1.4f), style, new Vector2(3.4f, 0.24f));
        var text = news.Words.Object.Add<RemoteConfigText>();
        (text.stringKey, text.textMesh) = ("Updates Menu Text", news.Words.Text);
        var status = Caption.Write(root, "Configuration", new Vector2(2.85f, -1.6f), style with { Size = 0.06f, Color = MenuColors.Faint }, new Vector2(3.4f, 0.1f));
        status.Object.Add<DeveloperOnly>();
        status.Words.Object.Add<RemoteConfigStatusLabel>().textMesh = status.Words.Text;
        // Visible only together with the buttons. The language is read at each change of
        // visibility, so a new choice counts the next time the screen is shown.
        screen.buttons[0].onVisible.Add(shown =>
        {
            status.IsWanted = shown;
            // They are written in one language.
            news.IsWanted = shown && GameSettingsManager.language == LocalizationManager.Language.English;
        });
    }
}
