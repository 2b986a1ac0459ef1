namespace Vorax.Content.Menus;

/// <summary>What stands before the player while the game is held: the ways on, and his keys.</summary>
internal sealed class PauseScreen : Component
{
    private GrapplePlayer player = null!;

    /// <summary>To be added to the rig when its layers are set: buttons have one of their own.</summary>
    public static void AddTo(GameObject rig)
    {
        var root = new GameObject("Pause screen", rig);
        root.Add<PauseScreen>();
        var screens = FitToView.Add(root);
        var pause = rig.GetInChildren<PauseMenuController>(includeInactive: true)!;
        var veil = HexField.Add(screens, 0.5f);

        var resume = AddButton("pause_menu_resume", new Vector2(-1.3f, 0.2f), 0.6f, Icons.Play, pause.Resume);
        resume.leadsBack = true;
        resume.SetFocused(true);
        AddButton("menu_settings", new Vector2(-0.42f, -0.06f), 0.35f, Icons.Settings, pause.ShowSettings);
        AddButton("menu_codex", new Vector2(-0.11f, -0.6f), 0.35f, Icons.Book, pause.ShowCodex);
        pause.retryButton = AddButton("pause_menu_restart", new Vector2(-0.74f, -0.6f), 0.35f, Icons.Again, pause.Retry);
        var retryWord = pause.retryButton.Object.GetInChildren<TextLocalizationController>(includeInactive: true)!;
        AddButton("pause_menu_quit", new Vector2(-1.37f, -0.72f), 0.35f, Icons.Home, pause.QuitToMenu);

        var parts = new List<Appearing>
        {
            Caption.Say(screens, "pause_title", new Vector2(-1.1f, 1.05f), new TextStyle(0.26f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.16f, Outline = MenuColors.DeepGlass.WithAlpha(0.6f), OutlineWidth = 0.06f }, new Vector2(2, 0.3f)),
        };
        KeyCard.Add(screens, new Vector2(1.33f, 0.46f), parts);
        pause.levelObjectivesMenuController = ObjectivesPane.Add(screens, new Vector2(1.33f, -1.14f), new Vector2(2.2f, 0.74f));
        var warning = Caption.Write(screens, "Warning", new Vector2(-1.1f, -1.35f), new TextStyle(0.1f, MenuColors.Danger) { Align = TextAlign.Center }, new Vector2(2.2f, 0.28f));
        parts.Add(warning);
        pause.pauseWarningText = warning.Words.Text;
        pause.onMenuVisible.Add(visible =>
        {
            veil.IsWanted = visible;
            parts.ForEach(part => part.IsWanted = visible);
            retryWord.SetStringId(PauseMenuController.RetryIsRespawn ? "pause_menu_respawn" : "pause_menu_restart");
        });

        UIButton AddButton(string textId, Vector2 place, float radius, Icon icon, Action use)
        {
            HexButton.Add(screens, textId, place, radius, icon, out var button).Delay = 0.04f * pause.pauseMenuButtons.Count;
            button.onPressed.Add(use);
            pause.pauseMenuButtons.Add(button);
            return button;
        }
    }

    protected override void OnCreate()
    {
        player = Object.GetInParents<GrapplePlayer>(includeInactive: true)!;
        player.Object.GetInChildren<PauseMenuController>(includeInactive: true)!.OnPaused += StandBeforeEyes;
    }

    private void StandBeforeEyes(bool isPaused)
    {
        if (isPaused)
            Object.SetPose(player.hmdTransform.Position, player.hmdTransform.Rotation);
    }
}
