namespace Vorax.Engine;

/// <summary>Two colliders that touch, the one with the lower id first.</summary>
internal struct Touch
{
    public long Key;
    public Collider A;
    public Collider B;
    public bool IsTrigger;

    /// <summary>Steps since they were last seen to touch.</summary>
    public int Missed;

    public Vector3 Point;

    /// <summary>From B towards A.</summary>
    public Vector3 Normal;

    /// <summary>Velocity of B relative to A.</summary>
    public Vector3 Velocity;

    private int stayOfA;
    private int stayOfB;

    public Touch(Collider one, Collider other)
    {
        (A, B) = one.Id < other.Id ? (one, other) : (other, one);
        Key = (long)A.Id << 32 | (uint)B.Id;
        IsTrigger = one.IsTrigger || other.IsTrigger;
        (stayOfA, stayOfB) = (A.Stay, B.Stay);
    }

    /// <summary>False once one of the two was switched off, even if it is on again.</summary>
    public readonly bool Holds => A.Stay == stayOfA && B.Stay == stayOfB;

    /// <summary>Nobody looked for it in this step, and nothing can have ended it. The solver tells of those with a dynamic body.</summary>
    public readonly bool IsResting =>
        Missed == 0 && A.IsResting && B.IsResting && (IsTrigger || (A.Carrier is not { IsDynamic: true } && B.Carrier is not { IsDynamic: true }));

    public readonly Contact SeenFrom(Collider mine) => mine == A
        ? new Contact { Mine = A, Other = B, Point = Point, Normal = Normal, RelativeVelocity = Velocity }
        : new Contact { Mine = B, Other = A, Point = Point, Normal = -Normal, RelativeVelocity = -Velocity };
}
