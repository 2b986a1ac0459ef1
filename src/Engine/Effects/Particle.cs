namespace Vorax.Engine;

/// <summary>One of many, in the space in which its system simulates.</summary>
public struct Particle
{
    public Vector3 Position;
    public float Age;
    public Vector3 Velocity;

    /// <summary>Seconds from birth to death.</summary>
    public float Life;

    public Color Color;
    public float Size;

    /// <summary>Turn about the line of sight, in radians.</summary>
    public float Angle;

    /// <summary>Radians a second.</summary>
    public float Spin;

    /// <summary>0 to 1, its own from birth: makes its ragged edge and its path through turbulence differ from the others.</summary>
    public float Character;

    public readonly float Share => Age / Life;
}
