namespace Vorax.Scenarios;

/// <summary>What somebody always does, whatever others do.</summary>
internal sealed record Habit(string Name)
{
    public static readonly Habit[] All =
    [
        new("both-ropes") { HoldsBoth = true },
        new("one-hand") { UsesOneHand = true },
        new("never-pulls") { Pulls = false },
        new("always-pulls") { Pulls = true },
        new("hangs-still") { HangsStill = true },
        new("hooks-enemies") { HooksEnemies = true },
        new("flies-low") { FliesLow = true },
        new("zips-and-slows") { ZipsAndSlows = true },
        new("looks-behind") { LooksBehind = true },
        new("shoots-behind") { LooksBehind = true, ShootsBehind = true },
        new("hooks-behind") { HooksBehind = true },
        new("fast-mouse") { DegreesPerSecond = 4000, Overshoots = 0.35f, PressesEarly = true, FrameRate = 30 },
    ];

    /// <summary>Lets go of a rope only to throw its hook again.</summary>
    public bool HoldsBoth { get; init; }

    public bool UsesOneHand { get; init; }

    /// <summary>None: as he needs it.</summary>
    public bool? Pulls { get; init; }

    public bool HangsStill { get; init; }

    public bool HooksEnemies { get; init; }

    /// <summary>Along the ground and the walls.</summary>
    public bool FliesLow { get; init; }

    /// <summary>Whenever he can.</summary>
    public bool ZipsAndSlows { get; init; }

    public bool LooksBehind { get; init; }

    /// <summary>At whoever hunts him.</summary>
    public bool ShootsBehind { get; init; }

    /// <summary>Turns round for each hook, and flies back.</summary>
    public bool HooksBehind { get; init; }

    public float DegreesPerSecond { get; init; } = 600;

    /// <summary>Of each turn, by which he turns too far at first.</summary>
    public float Overshoots { get; init; }

    /// <summary>The key for a hook goes down as the turn begins, not when it has ended.</summary>
    public bool PressesEarly { get; init; }

    public float FrameRate { get; init; } = 60;
}
