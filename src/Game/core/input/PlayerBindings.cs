using static Vorax.Engine.Control;

namespace Vorax;

/// <summary>The player's keys. A new player finds these.</summary>
public sealed class PlayerBindings() : Bindings<PlayerAction>(Defaults, CountTogether)
{
    private static readonly (PlayerAction Action, Control[] Controls)[] Defaults =
    [
        (PlayerAction.HookLeft, [Q, PadLeftShoulder]),
        (PlayerAction.HookRight, [E, PadRightShoulder]),
        (PlayerAction.Fire, [MouseLeft]),
        (PlayerAction.FireLeft, [PadLeftTrigger]),
        (PlayerAction.FireRight, [PadRightTrigger]),
        (PlayerAction.Pull, [Space, PadLeftStickDown]),
        (PlayerAction.Zip, [MouseRight, PadRightStick]),
        (PlayerAction.SlowMotion, [LeftShift, PadLeftStick]),
        (PlayerAction.Boost, [LeftShift, PadSouth]),
        (PlayerAction.LockRope, [C, PadUp]),
        (PlayerAction.Drop, [G, PadDown]),
        (PlayerAction.Bomb, [R, PadNorth]),
        (PlayerAction.Answer, [F, PadWest]),
        (PlayerAction.Talk, [V]),
        (PlayerAction.WalkForward, [W, PadLeftStickUp]),
        (PlayerAction.WalkBack, [S, PadLeftStickDown]),
        (PlayerAction.WalkLeft, [A, PadLeftStickLeft]),
        (PlayerAction.WalkRight, [D, PadLeftStickRight]),
        (PlayerAction.LookUp, [PadRightStickUp]),
        (PlayerAction.LookDown, [PadRightStickDown]),
        (PlayerAction.LookLeft, [PadRightStickLeft]),
        (PlayerAction.LookRight, [PadRightStickRight]),
        (PlayerAction.Pause, [Escape, PadStart]),
        (PlayerAction.MenuPoint, [MouseLeft]),
        (PlayerAction.MenuConfirm, [Enter, Space, PadSouth]),
        (PlayerAction.MenuBack, [Backspace, PadEast, PadBack]),
        (PlayerAction.MenuUp, [Up, PadUp, PadLeftStickUp]),
        (PlayerAction.MenuDown, [Down, PadDown, PadLeftStickDown]),
        (PlayerAction.MenuLeft, [Left, PadLeft, PadLeftStickLeft]),
        (PlayerAction.MenuRight, [Right, PadRight, PadLeftStickRight]),
    ];

    private static bool CountTogether(PlayerAction one, PlayerAction other) => (one.Sets() & other.Sets()) != 0;
}
