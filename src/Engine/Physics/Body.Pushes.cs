using System.Numerics;

namespace Vorax.Engine;

// A kinematic body feels none of these.
public sealed partial class Body
{
    public void Push(Vector3 amount, PushKind kind = PushKind.Force) { }

    /// <summary>Pushes at a point in the world, which also turns the body.</summary>
    public void PushAt(Vector3 amount, Vector3 point, PushKind kind = PushKind.Force) { }

    /// <summary>Turns the body about an axis as long as the amount.</summary>
    public void Twist(Vector3 amount, PushKind kind = PushKind.Force) { }

    /// <summary>Pushes away from a point, less with the distance and not at all beyond the radius.</summary>
    /// <param name="lift">Moves the point down by that much, so that things fly up.</param>
    public void PushAway(Vector3 from, float amount, float radius, PushKind kind = PushKind.Force, float lift = 0) { }
}
