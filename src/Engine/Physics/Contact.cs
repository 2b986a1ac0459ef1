namespace Vorax.Engine;

/// <summary>How two solid colliders met, seen from the one that hears of it.</summary>
public struct Contact
{
    public Collider Mine;
    public Collider Other;

    public Vector3 Point;

    /// <summary>From the other collider's surface towards mine.</summary>
    public Vector3 Normal;

    /// <summary>Velocity of the other relative to mine before they touched; along the normal when it came head on.</summary>
    public Vector3 RelativeVelocity;

    public readonly Body? OtherBody => Other.Body;

    /// <summary>The object of the other's body, or of its collider when no body carries it.</summary>
    public readonly GameObject OtherObject => OtherBody?.Object ?? Other.Object;
}
