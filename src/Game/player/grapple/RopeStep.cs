namespace Vorax.Player;

/// <summary>Where everything on a rope stands when a physics step begins.</summary>
public readonly struct RopeStep
{
    public required Vector3 Hook { get; init; }

    public required Vector3 Body { get; init; }

    public required Vector3 Velocity { get; init; }

    /// <summary>Where the rope leaves the gun.</summary>
    public required Vector3 RopeStart { get; init; }

    /// <summary>Where the gun would be, had the hand not moved since the hook bit.</summary>
    public required Vector3 RestingHand { get; init; }
}

/// <summary>What the other hand's rope does; nothing when it has none.</summary>
public readonly record struct OtherRope(Vector3 Pull, float Tension);
