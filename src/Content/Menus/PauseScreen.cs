/*
 * Builds the pause menu into the player's rig and adapts it whenever a pause begins. AddTo finds
 * the player and the PauseMenuController in the rig, and Build makes the buttons, title, key card
 * and objectives and gives the controller what it has to fill. Afterwards two events drive it:
 * onMenuVisible shows and hides the parts, and OnPaused leads to Open, which chooses between the
 * layouts for playing alone and together. OnFrame only keeps the word on the retry button current.
 */
namespace Vorax.Content.Menus;

/// <summary>What stands before the player while he pauses: the ways on, and his keys.</summary>
internal sealed class PauseScreen : Component
{
    /// <summary>Where many play together, the list of them stands beside it.</summary>
    private const float AsideWhenShared = 0.74f;

    private static readonly TextStyle Title = new(0.26f, MenuColors.Ink)
    {
        Align = TextAlign.Center, Anchor = TextAnchor.Middle, Weight = TextWeight.Light, Tracking = 0.16f, Outline = MenuColors.DeepGlass.WithAlpha(0.6f), OutlineWidth = 0.06f,
    };

    /// <summary>A whole sentence: nobody waits.</summary>
    private static readonly TextStyle SharedTitle = Title with { Size = 0.15f, Tracking = 0.04f, Weight = TextWeight.Regular, WrapWidth = 2 };

    private GrapplePlayer player = null!;
    /// <summary>
    /// OnCreate subscribes through this field, so AddTo has to set it before OnCreate runs.
    /// </summary>
    private PauseMenuController pause = null!;
    private GameObject screens = null!;
    private Caption title = null!;
    private TextLocalizationController retryWord = null!;

    /// <summary>To be added to the rig when its layers are set: buttons have one of their own.</summary>
    public static void AddTo(GameObject rig)
    {
        var root = new GameObject("Pause screen", rig);
        root.Add<HangsBeforeEyes>().Keep(rig.Get<GrapplePlayer>()!, root);
        var sheet = root.Add<PauseScreen>();
        sheet.player = rig.Get<GrapplePlayer>()!;
        // Inactive objects are searched too, as the pause menu may be switched off while the rig
        // is built.
        sheet.pause = rig.GetInChildren<PauseMenuController>(includeInactive: true)!;
        sheet.Build(sheet.screens = FitToView.Add(root), sheet.pause);
    }

    private void Build(GameObject screens, PauseMenuController pause)
    {
        var veil = HexField.Add(screens, 0.5f);

        var resume = AddButton("pause_menu_resume", new Vector2(-1.3f, 0.2f), 0.6f, Icons.Play, pause.Resume);
        resume.leadsBack = true;
        resume.SetFocused(true);
        AddButton("menu_settings", new Vector2(-0.42f, -0.06f), 0.35f, Icons.Settings, pause.ShowSettings);
        AddButton("menu_codex", new Vector2(-0.11f, -0.6f), 0.35f, Icons.Book, pause.ShowCodex);
        pause.retryButton = AddButton("pause_menu_restart", new Vector2(-0.74f, -0.6f), 0.35f, Icons.Again, pause.Retry);
        // Kept because the meaning of the button can change; OnFrame then sets another text id
        // here.
        retryWord = pause.retryButton.Object.GetInChildren<TextLocalizationController>(includeInactive: true)!;
        AddButton("pause_menu_quit", new Vector2(-1.37f, -0.72f), 0.35f, Icons.Home, pause.QuitToMenu);

        title = Caption.Say(screens, "pause_title", new Vector2(-1.1f, 1.05f), Title, new Vector2(2, 0.3f));
        // Collects what has no switch of its own. KeyCard adds its glass and heading but not its
        // lines, and the objectives stay out because they listen to their own controller.
        var parts = new List<Appearing> { title };
        KeyCard.Add(screens, new Vector2(1.33f, 0.46f), parts);
        pause.levelObjectivesMenuController = ObjectivesPane.Add(screens, new Vector2(1.33f, -1.14f), new Vector2(2.2f, 0.74f));
        // Must get the same size as the pane above, since the line is placed from its lower edge.
        ObjectivesPane.AddFigures(pause.levelObjectivesMenuController, new Vector2(2.2f, 0.74f));
        var warningStyle = new TextStyle(0.1f, MenuColors.Danger) { Align = TextAlign.Center, Outline = Color.Black.WithAlpha(0.75f), OutlineWidth = 0.14f };
        var warning = Caption.Write(screens, "Warning", new Vector2(-1.1f, -1.35f), warningStyle, new Vector2(2.2f, 0.28f));
        parts.Add(warning);
        pause.pauseWarningText = warning.Words.Text;
        pause.onMenuVisible.Add(visible =>
        {
            veil.IsWanted = visible;
            parts.ForEach(part => part.IsWanted = visible);
        });

        UIButton AddButton(string textId, Vector2 place, float radius, Icon icon, Action use)
        {
            // Counted before the button is added: resume comes at 0, quit, as the fifth, at 0.16.
            HexButton.Add(screens, textId, place, radius, icon, out var button).Delay = 0.04f * pause.pauseMenuButtons.Count;
            button.onPressed.Add(use);
            pause.pauseMenuButtons.Add(button);
            return button;
        }
    }

    protected override void OnCreate() => pause.OnPaused += Open;

    /// <summary>
    /// The ids are compared first, so the text is set only when it differs, and only during a
    /// pause.
    /// </summary>
    protected override void OnFrame()
    {
        // An event may begin or end while one reads.
        if (pause.isPaused && retryWord.localizableString.id != pause.retryTextId)
            retryWord.SetStringId(pause.retryTextId);
    }

    private void Open(bool isPaused)
    {
        // Nothing is put back on resuming; the next pause sets place, style and text anew.
        if (!isPaused)
            return;
        // A player who cannot change time cannot halt the game for the others, which is taken as
        // the sign of a shared one.
        bool isShared = !player.canModifyTime;
        // Only X is replaced, so the height and depth that FitToView gave remain.
        screens.LocalPosition = screens.LocalPosition with { X = isShared ? AsideWhenShared : 0 };
        title.Words.Text.Style = isShared ? SharedTitle : Title;
        title.Words.Object.Get<TextLocalizationController>()!.SetStringId(isShared ? "pause_title_shared" : "pause_title");
    }
}
