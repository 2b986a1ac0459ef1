using Vorax.Content.Menus;
using Vorax.Content.Zones;

namespace Vorax.Content.Training;

/// <summary>All that there is to read before a lesson: its name, the way in, the way past it, and how calm fast flight shall look.</summary>
internal static class StartMenu
{
    private static readonly Vector2 Size = new(2.6f, 2);
    private static readonly TextStyle TitleStyle = new(0.25f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.08f };
    private static readonly TextStyle SmallStyle = new(0.07f, MenuColors.Faint) { Align = TextAlign.Center, Tracking = 0.08f };

    /// <param name="parent">Of the lesson.</param>
    /// <param name="start">Where the player stands.</param>
    /// <param name="title">The id of the lesson's name.</param>
    /// <param name="begin">The way in.</param>
    /// <param name="skip">The way past it.</param>
    /// <param name="buttons">Gets everything that can be pressed.</param>
    public static Animator Add(GameObject parent, Vector3 start, string title, Action begin, Action skip, List<UIButton> buttons)
    {
        var menu = new GameObject("Start menu", parent) { LocalPosition = start + LevelScene.BoardPlace };
        menu.Add<FitToView>().Distance = LevelScene.BoardPlace.Z;
        Appearing[] looks =
        [
            GlassPanel.Add(menu, "Glass", Vector2.Zero, Size),
            Caption.Say(menu, title, new Vector2(0, 0.72f), TitleStyle, new Vector2(2.2f, 0.3f)),
            Caption.Say(menu, "lesson_view", new Vector2(0, -0.52f), SmallStyle, new Vector2(2.2f, 0.1f)),
        ];
        HexButton.Add(menu, "lesson_begin", new Vector2(0, 0.08f), 0.44f, Icons.Play, out var go).Color = MenuColors.Gold;
        go.onPressed.Add(begin);
        go.SetFocused(true);
        HexButton.Add(menu, "lesson_skip", new Vector2(0.76f, -0.08f), 0.28f, Icons.Close, out var leave);
        leave.onPressed.Add(skip);
        HexButton.Add(menu, "menu_settings", new Vector2(-0.76f, -0.08f), 0.28f, Icons.Settings, out var settings);
        settings.onPressed.Add(ShowSettings);
        buttons.AddRange([go, leave, settings]);
        AddComfort(menu, buttons);
        var board = menu.Add<HiddenByPause>();
        (board.Looks, board.Buttons) = (looks, buttons);
        return Switch.Add(menu, board.Show);
    }

    // Time stands still meanwhile, as in a pause: otherwise he would be brought back to his start at once.
    private static void ShowSettings()
    {
        var view = EntityManager.Instance!.player!.pauseMenuController!.fullscreenController!;
        if (!view.ShowSettings())
            return;
        TimeManager.Pause();
        view.OnHideReady += GoOn;

        void GoOn()
        {
            view.OnHideReady -= GoOn;
            TimeManager.Unpause();
        }
    }

    private static void AddComfort(GameObject menu, List<UIButton> buttons)
    {
        var controller = menu.Add<TutorialStartMenuController>();
        var choice = new GameObject("View", menu).Add<UIButtonGroup>();
        choice.initializeToggleSelection = false;
        bool isCalm = GameSettingsManager.isMotionVignetteEnabled;
        AddChoice("lesson_view_full", -0.5f, !isCalm, controller.SetImmersiveMode);
        AddChoice("lesson_view_calm", 0.5f, isCalm, controller.SetComfortMode);
        buttons.AddRange(choice.buttons);

        void AddChoice(string textId, float x, bool isChosen, Action<bool> choose)
        {
            CellButton.Add(choice.Object, textId, new Vector2(x, -0.73f), new Vector2(0.98f, 0.2f), out var button);
            button.toggleable = true;
            button.toggled = isChosen;
            button.onToggled.Add(choose);
            choice.buttons.Add(button);
        }
    }

    /// <summary>Whoever pauses before the lesson has the menu of the pause before him, and afterwards this one again.</summary>
    private sealed class HiddenByPause : Component
    {
        public Appearing[] Looks = [];
        public List<UIButton> Buttons = [];

        private PauseMenuController? pause;
        private bool isShown;

        public void Show(bool shown)
        {
            isShown = shown;
            pause?.isBriefed = shown;
            Array.ForEach(Looks, look => look.IsWanted = shown);
        }

        protected override void OnStart()
        {
            pause = EntityManager.Instance?.player.OrNone()?.pauseMenuController;
            pause?.OnPaused += Hide;
            pause?.isBriefed = isShown;
        }

        protected override void OnDestroy() => pause?.OnPaused -= Hide;

        private void Hide(bool isPaused)
        {
            if (!isShown)
                return;
            Array.ForEach(Looks, look => look.IsWanted = !isPaused);
            Buttons.ForEach(button => button.SetVisible(!isPaused));
        }
    }
}
