/*
 * Builds a pane of action names and key names once, then keeps it current from frame to frame. Add
 * makes one pair of captions per entry of Actions and stores them in lines; these are slots by
 * position, not bound to an action. OnFrame picks the list that fits the rules, decides which
 * slots are wanted, and has Show write the texts into them. The glass serves as the switch:
 * whoever got it through parts shows or hides it, and the lines follow.
 */
namespace Vorax.Content.Menus;

/// <summary>Names the keys that the player needs in flight, of the device that he uses.</summary>
internal sealed class KeyCard : Component
{
    /// <summary>
    /// Nine lines run from 0.74 down to 0.74 - 8 * 0.205 = -0.9, inside the half height of 1.18. A
    /// tenth would still fit, at -1.105.
    /// </summary>
    private const float LineHeight = 0.205f;

    private static readonly Vector2 Size = new(2.2f, 2.36f);
    private static readonly TextStyle NameStyle = new(0.084f, MenuColors.Faint) { Align = TextAlign.Left };
    private static readonly TextStyle KeyStyle = new(0.084f, MenuColors.Ink) { Align = TextAlign.Right };

    /// <summary>What is earned later comes last: until then its lines are missing.</summary>
    private static readonly PlayerAction[] Actions =
    [
        PlayerAction.HookLeft, PlayerAction.HookRight, PlayerAction.Pull, PlayerAction.Fire,
        PlayerAction.LockRope, PlayerAction.Drop, PlayerAction.SlowMotion, PlayerAction.Zip, PlayerAction.Bomb,
    ];

    /// <summary>The same where many play together: there is a booster, nobody slows time, and others ask.</summary>
    private static readonly PlayerAction[] SharedActions =
    [
        PlayerAction.HookLeft, PlayerAction.HookRight, PlayerAction.Pull, PlayerAction.Fire,
        PlayerAction.LockRope, PlayerAction.Boost, PlayerAction.Answer, PlayerAction.Zip,
    ];

    /// <summary>
    /// Indexed by the number of the action, so the enum has to count up from 0 without gaps or
    /// doubles. Made once, because OnFrame compares these ids for the lines on show: Zip gives
    /// "action_zip".
    /// </summary>
    private static readonly string[] Names = [.. Enum.GetValues<PlayerAction>().Select(static action => "action_" + action.ToString().ToLowerInvariant())];

    private GlassPanel glass = null!;
    private readonly List<(Caption Name, Caption Key)> lines = [];

    public static void Add(GameObject parent, Vector2 place, List<Appearing> parts)
    {
        var card = new GameObject("Keys", parent) { LocalPosition = new Vector3(place, 0) }.Add<KeyCard>();
        parts.Add(card.glass = GlassPanel.Add(card.Object, "Glass", Vector2.Zero, Size));
        float left = -Size.X / 2 + 0.14f;
        parts.Add(Caption.Say(card.Object, "pause_keys", new Vector2(left, 0.98f), NameStyle with { Color = MenuColors.Light, Tracking = 0.1f }, new Vector2(1.8f, 0.12f)));
        // Slots are made from Actions alone, so SharedActions must not grow longer than it:
        // further entries would get no line.
        for (int i = 0; i < Actions.Length; i++)
        {
            float y = 0.74f - LineHeight * i;
            var name = Caption.Say(card.Object, NameOf(Actions[i]), new Vector2(left, y), NameStyle, new Vector2(1.02f, 0.12f));
            var key = Caption.Write(card.Object, $"{Actions[i]} key", new Vector2(-left, y), KeyStyle, new Vector2(0.88f, 0.12f));
            // The pair stays out of parts, since the caller sets everything there to the same
            // visibility and would bring back lines that OnFrame hides.
            card.lines.Add((name, key));
        }
    }

    protected override void OnFrame()
    {
        var actions = GrapplePlayer.rules.hasBoosterAndFeet ? SharedActions : Actions;
        for (int i = 0; i < lines.Count; i++)
        {
            var (name, key) = lines[i];
            // The length is tested before the list is indexed: with the eight shared actions, the
            // ninth slot stops there. A hidden line leaves a gap; those below do not move up.
            name.IsWanted = key.IsWanted = glass.IsWanted && i < actions.Length && IsEarned(actions[i]) && IsCarried(actions[i]);
            if (key.IsWanted)
                Show(actions[i], name, key);
        }
    }

    private void Show(PlayerAction action, Caption name, Caption key)
    {
        var words = name.Words.Object.Get<TextLocalizationController>()!;
        // Runs every frame while the line shows, so the id is set only when the slot has changed
        // its action. The key is written each time and thus follows a change of device or binding.
        if (words.localizableString.id != NameOf(action))
            words.SetStringId(NameOf(action));
        key.Words.Text.Text = World.Actions.NameOf(action);
    }

    /// <summary>Nothing speaks of an ability before the player has it.</summary>
    public static bool IsEarned(PlayerAction action) => action switch
    {
        PlayerAction.Zip => UnlockManager.hasZip,
        PlayerAction.SlowMotion => UnlockManager.hasSlowmo,
        _ => true,
    };

    // Bombs exist only in levels without an end.
    private static bool IsCarried(PlayerAction action) => action != PlayerAction.Bomb || BombAbility.Instance is not null;

    private static string NameOf(PlayerAction action) => Names[(int)action];
}
