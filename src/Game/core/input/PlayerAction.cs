namespace Vorax;

/// <summary>What somebody at a desk can do. Bindings say with which keys.</summary>
public enum PlayerAction
{
    HookLeft,
    HookRight,

    /// <summary>Both hands at once.</summary>
    Fire,
    FireLeft,
    FireRight,
    Pull,
    Zip,
    SlowMotion,
    Boost,
    LockRope,

    /// <summary>Drops the weapon; online it brings a stuck player back.</summary>
    Drop,

    /// <summary>Clears the sky in levels without an end.</summary>
    Bomb,

    /// <summary>Says yes to a prompt.</summary>
    Answer,
    /// <summary>Speaks to the other players.</summary>
    Talk,
    WalkForward,
    WalkBack,
    WalkLeft,
    WalkRight,

    // The mouse looks by itself; these are for sticks and keys.
    LookUp,
    LookDown,
    LookLeft,
    LookRight,
    Pause,

    /// <summary>Uses what lies under the pointer, when it comes up again.</summary>
    MenuPoint,

    /// <summary>Uses what has the focus.</summary>
    MenuConfirm,
    MenuBack,
    MenuUp,
    MenuDown,
    MenuLeft,
    MenuRight,
}
