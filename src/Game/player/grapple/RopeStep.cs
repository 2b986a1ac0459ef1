namespace Vorax.Player;

/// <summary>Where everything on a rope stands when a physics step begins.</summary>
public readonly struct RopeStep
{
    public required Vector3 hook { get; init; }

    public required Vector3 body { get; init; }

    public required Vector3 velocity { get; init; }

    /// <summary>Where the rope leaves the gun.</summary>
    public required Vector3 ropeStart { get; init; }

    /// <summary>Where the gun would be, had the hand not moved since the hook bit.</summary>
    public required Vector3 restingHand { get; init; }

    /// <summary>How much farther from the hook the rope begins than where the hand rests.</summary>
    public float drawn => Vector3.Distance(hook, ropeStart) - Vector3.Distance(hook, restingHand);
}

/// <summary>What the other hand's rope does; nothing when it has none.</summary>
/// <param name="Way">To its hook.</param>
/// <param name="Reel">How fast it is wound in.</param>
public readonly record struct OtherRope(Vector3 Way, float Reel, float Tension)
{
    public Vector3 Pull => Way * Reel;
}
