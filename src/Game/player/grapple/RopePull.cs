namespace Vorax.Player;

/// <summary>What a rope does to the body in one physics step.</summary>
public readonly struct RopePull
{
    /// <summary>Velocity that a hook which moves away passes on.</summary>
    public Vector3 drag { get; init; }

    /// <summary>The body outruns the reel: nothing holds it.</summary>
    public bool isSlack { get; init; }

    /// <summary>Speed towards the hook that the body keeps when the rope lets go.</summary>
    public float speed { get; init; }

    /// <summary>Further speed at which the rope shortens, without leaving it in the body.</summary>
    public float idleSpeed { get; init; }

    /// <summary>The tighter of both hands' ropes, 0 to 1.</summary>
    public float tension { get; init; }
}
