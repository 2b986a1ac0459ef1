namespace Vorax.Player;

/// <summary>In what a player's rig differs between the campaign and a place that many share. All else is the same for both.</summary>
public sealed record RigRules
{
    public static readonly RigRules AtHome = new();

    public static readonly RigRules Shared = new()
    {
        modifiesTime = false,
        hasBoosterAndFeet = true,
        zipKeepsSpeed = true,
        dashMeetsTheWorld = true,
        dashSpeed = Curve.EaseInOut(0, 0, 0.35f, 2),
    };

    /// <summary>Slow motion, and a menu that holds the game. Nobody may do that to others.</summary>
    public bool modifiesTime { get; private init; } = true;

    /// <summary>The button that slows time elsewhere is the booster's, and the left stick walks.</summary>
    public bool hasBoosterAndFeet { get; private init; }

    /// <summary>Whoever is faster than a zip loses nothing by it.</summary>
    public bool zipKeepsSpeed { get; private init; }

    /// <summary>Where a dash stops no time it follows its prey, and ends at whatever is solid.</summary>
    public bool dashMeetsTheWorld { get; private init; }

    /// <summary>Share of a dash's speed, by seconds since it began.</summary>
    public Curve dashSpeed { get; private init; } = Curve.EaseInOut(0, 0.2f, 0.1f, 1);
}
