/*
 * Builds the menu screen for online play: three hexagonal choices, a glass panel with the server's
 * address and the player's name, a pane for levels, and the buttons for back and play. Add makes
 * it and returns its controller. The captions, the glass, the address button and the name part
 * come and go with one shared event, which the visibility of the back button raises. The address
 * itself lives in GameSettingsManager: the letter pad writes it there through Accept, and
 * AddressShown carries it from there to the button.
 */
using Vorax.Content.Boards;
using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Where a player chooses how to find others, and which server.</summary>
internal static class ServerScreen
{
    private const float ChoiceRadius = 0.5f;
    /// <summary>
    /// From the centre of one choice to that of the next: two radii scaled by the width of a
    /// hexagon, and a gap of 0.06.
    /// </summary>
    private const float Across = ChoiceRadius * Canvas.HexagonWidth * 2 + 0.06f;
    private const float RoomForName = 0.12f;
    private const string AddressSigns = "abcdefghijklmnopqrstuvwxyz0123456789.-:";
    private const int LongestAddress = 40;

    private static readonly Vector2 FirstChoice = new(-2.05f, 0.28f);
    private static readonly Vector2 PanelPlace = new(1.66f, 0.28f);
    private static readonly Vector2 PanelSize = new(2.42f, 1.56f);
    /// <summary>
    /// Measured from PanelPlace, as are the other places on the panel, so that they move along with
    /// it. Here that gives (2.32, 0.99).
    /// </summary>
    private static readonly Vector2 NamePlace = PanelPlace + new Vector2(0.66f, 0.71f);
    private static readonly Vector2 NameLabelPlace = PanelPlace + new Vector2(-1.08f, 0.71f);

    /// <summary>Below the choices.</summary>
    private static readonly Vector2 LevelPlace = new(-2.5f, -0.62f);

    private static readonly TextStyle Title = new(0.2f, MenuColors.Ink) { Weight = TextWeight.Light, Tracking = 0.04f };
    private static readonly TextStyle Words = new(0.1f, MenuColors.Faint);
    private static readonly TextStyle Address = new(0.13f, MenuColors.Gold) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };

    private static readonly (string TextId, string AboutId, Icon Icon)[] Choices =
    [
        ("online_by_address", "online_by_address_about", Icons.World),
        ("online_duel", "online_duel_about", Icons.Crosshair),
        ("online_roam", "online_roam_about", Icons.People),
    ];

    public static LabsMenuController Add(GameObject screens, MainMenuManager manager)
    {
        var root = new GameObject("Online", screens);
        var screen = root.Add<LabsMenuController>();
        var shown = new AuthoredEvent<bool>();
        Keep(Caption.Say(root, "online_title", new Vector2(-2.5f, 1.18f), Title, new Vector2(2.6f, 0.24f)));
        var glass = GlassPanel.Add(root, "Glass", PanelPlace, PanelSize);
        glass.Above = RoomForName;
        shown.Add(wanted => glass.IsWanted = wanted);
        AddChoices(root, screen, shown);
        AddAddress(screens, root, shown);
        AddName(screens, root, shown);
        // The width follows the number of choices: a fourth entry would widen the pane by one more
        // Across.
        LevelPane.Add(root, LevelPlace, Across * Choices.Length - 0.1f, shown);
        HexButton.Add(root, "menu_back", new Vector2(-2.4f, -1.2f), 0.3f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(manager.SetMainMenu);
        HexButton.Add(root, "menu_fly", new Vector2(2.1f, -1.1f), 0.5f, Icons.Play, out var play).Color = MenuColors.Gold;
        play.SetFocused(true);
        play.onPressed.Add(screen.PlaySelectedLevel);
        screen.navigationButtons = [back, play];
        // The back button stands for the whole screen: its visibility is passed on to whatever has
        // subscribed to shown. Without this line nothing would tell the captions and the panel to
        // appear.
        back.onVisible.Add(shown.Raise);
        return screen;

        void Keep(Caption caption) => shown.Add(wanted => caption.IsWanted = wanted);
    }

    private static void AddChoices(GameObject root, LabsMenuController screen, AuthoredEvent<bool> shown)
    {
        screen.levelButtonGroup = new GameObject("Choices", root).Add<UIButtonGroup>();
        for (int i = 0; i < Choices.Length; i++)
        {
            var (textId, aboutId, icon) = Choices[i];
            var place = FirstChoice + new Vector2(i * Across, 0);
            var look = HexButton.Add(screen.levelButtonGroup.Object, textId, place, ChoiceRadius, icon, out var choice);
            // The choices come in one after another, with delays of 0, 0.05 and 0.1.
            look.Delay = 0.05f * i;
            choice.toggleable = true;
            screen.levelButtonGroup.buttons.Add(choice);
            var about = Caption.Say(root, aboutId, PanelPlace + new Vector2(-1.08f, 0.36f), Words, new Vector2(2.16f, 0.6f));
            // The text needs two things at once: the screen is shown and its choice is toggled.
            // Either can change first, so each handler combines its own news with the last state
            // of the other. All three texts share one place and would overlap if the toggle were
            // left out.
            bool isShown = false;
            shown.Add(wanted => about.IsWanted = (isShown = wanted) && choice.toggled);
            choice.onToggled.Add(active => about.IsWanted = isShown && active);
        }
    }

    private static void AddAddress(GameObject screens, GameObject root, AuthoredEvent<bool> shown)
    {
        var label = Caption.Say(root, "online_server", PanelPlace + new Vector2(-1.08f, -0.16f), Words, new Vector2(2.2f, 0.12f));
        shown.Add(wanted => label.IsWanted = wanted);
        var opener = CellButton.Add(root, "Address", PanelPlace + new Vector2(0, -0.45f), new Vector2(2.16f, 0.32f), out var button);
        opener.Label.Text.Style = Address;
        root.Add<AddressShown>().Label = opener.Label;
        var pad = LetterPad.Add(screens, "online_address_question", "online_address_done", new Vector2(3.1f, 2.85f), AddressSigns, columns: 10, LongestAddress, Accept);
        // The setting is read at each press, not when the screen is built, so the pad opens with
        // the address that holds now.
        button.onPressed.Add(() => pad.Open(GameSettingsManager.serverAddress.ToString()));
        shown.Add(button.SetVisible);
    }

    // Only whoever comes here needs its many keys.
    private static void AddName(GameObject screens, GameObject root, AuthoredEvent<bool> shown)
    {
        // Null until the screen is first wanted; from then on it is the event that the name part
        // listens to instead of shown.
        AuthoredEvent<bool>? nameShown = null;
        shown.Add(wanted =>
        {
            if (wanted && nameShown is null)
            {
                // The event is made within the call because the entry subscribes to it. It is
                // raised only after the label has subscribed too, so both appear on the very first
                // visit.
                NameEntry.Add(screens, root, NamePlace, nameShown = new());
                var label = Caption.Say(root, "online_name", NameLabelPlace, Words, new Vector2(1.2f, 0.12f));
                nameShown.Add(wanted => label.IsWanted = wanted);
            }
            // Does nothing if the screen is hidden before it was ever shown.
            nameShown?.Raise(wanted);
        });
    }

    // What is no address changes nothing.
    private static void Accept(string text)
    {
        // A text that does not parse gives null, and the former address stays in force.
        if (ServerAddress.Parse(text) is { } address)
            GameSettingsManager.serverAddress = address;
    }

    /// <summary>
    /// Keeps the text of the address button equal to the setting by looking at it in each frame, so
    /// it also notices changes that do not come from the pad.
    /// </summary>
    private sealed class AddressShown : Component
    {
        public MenuText Label = null!;
        /// <summary>
        /// Null at first, which equals no address, so the first frame writes the text.
        /// </summary>
        private ServerAddress? shown;

        protected override void OnFrame()
        {
            // The string is built only after a change, not in each frame.
            if (shown == GameSettingsManager.serverAddress)
                return;
            shown = GameSettingsManager.serverAddress;
            Label.Text.Text = shown.Value.ToString();
        }
    }
}
