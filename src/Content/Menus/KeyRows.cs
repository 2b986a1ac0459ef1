/*
 * Lays out the settings pages for key bindings, six actions to a page. Add cuts Actions into
 * chunks, heads each page with the names of the devices, and lets AddRow place a name and one
 * button per device. Every button gets a BindingControl that knows its action and device, and rows
 * of abilities depend on KeyCard.IsEarned.
 */
namespace Vorax.Content.Menus;

/// <summary>The pages on which every action gets its keys.</summary>
internal static class KeyRows
{
    /// <summary>
    /// Pages come from position alone: the 30 actions make five pages. Inserting one in the middle
    /// pushes the last of that page, and of every later page, onto the next.
    /// </summary>
    private const int RowsOnPage = 6;
    private const float HeadHeight = 0.2f;
    private const float RowHeight = 0.236f;

    private static readonly Vector2 KeySize = new(1.02f, 0.19f);
    private static readonly Vector2 NameRoom = new(1.42f, 0.2f);
    private static readonly (InputDevice Device, string TextId, float Middle)[] Columns =
    [
        (InputDevice.KeyboardAndMouse, "settings_keyboard", 0.22f),
        (InputDevice.Gamepad, "settings_gamepad", 1.27f),
    ];

    // What belongs together stands together. What is earned later ends its page: until then its lines are missing.
    private static readonly PlayerAction[] Actions =
    [
        PlayerAction.HookLeft, PlayerAction.HookRight, PlayerAction.Pull, PlayerAction.LockRope, PlayerAction.SlowMotion, PlayerAction.Zip,
        PlayerAction.Fire, PlayerAction.FireLeft, PlayerAction.FireRight, PlayerAction.Drop, PlayerAction.Bomb, PlayerAction.Boost,
        PlayerAction.WalkForward, PlayerAction.WalkBack, PlayerAction.WalkLeft, PlayerAction.WalkRight, PlayerAction.Answer, PlayerAction.Talk,
        PlayerAction.LookUp, PlayerAction.LookDown, PlayerAction.LookLeft, PlayerAction.LookRight, PlayerAction.Pause, PlayerAction.MenuPoint,
        PlayerAction.MenuUp, PlayerAction.MenuDown, PlayerAction.MenuLeft, PlayerAction.MenuRight, PlayerAction.MenuConfirm, PlayerAction.MenuBack,
    ];

    public static void Add(GameSettingsController screen, GameObject panel)
    {
        foreach (var actions in Actions.Chunk(RowsOnPage))
        {
            var page = new SettingsPage(screen, panel, $"Keys from {actions[0]}").In(GameSettingsController.Section.Controls);
            // The head takes its line before the rows take theirs, so it stands above them.
            float head = page.NextLine(HeadHeight);
            foreach (var (_, textId, middle) in Columns)
                page.Say(textId, new Vector2(middle, head), new TextStyle(0.066f, MenuColors.Light) { Align = TextAlign.Center, Tracking = 0.08f }, KeySize);
            foreach (var action in actions)
                AddRow(page, action);
        }
    }

    private static void AddRow(SettingsPage page, PlayerAction action)
    {
        float y = page.NextLine(RowHeight);
        // The same pattern as in KeyCard, so both places use one text id per action.
        page.Name("action_" + action.ToString().ToLowerInvariant(), new Vector2(-1.78f, y), NameRoom, IsEarned);
        foreach (var (device, _, middle) in Columns)
        {
            var look = CellButton.Add(page.Object, $"{action} {device}", new Vector2(middle, y), KeySize, out var button);
            var binding = look.Object.Add<BindingControl>();
            (binding.action, binding.device, binding.button, binding.keyText) = (action, device, button, look.Label.Text);
            // IsEarned goes along as a function, not as a result, so the page can ask again after
            // an ability has been unlocked.
            page.Add(binding, IsEarned);
        }

        bool IsEarned() => KeyCard.IsEarned(action);
    }
}
