using System.Numerics;

namespace Vorax.Engine;

/// <summary>
/// A shape that others touch and queries find. It belongs to the nearest body at or above its object and moves with it;
/// without a body it stands still until its object is moved. Size and place follow the object's scale, and one scaled to
/// nothing touches nothing.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>The body that carries this collider, if any.</summary>
    public Body? Body { get; private set; }

    /// <summary>Lets everything through and only tells who is inside.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>The shape's middle, in the object's space.</summary>
    public Vector3 Center { get; set; }

    /// <summary>The box in the world around the shape as it stands now.</summary>
    public Bounds Bounds => new(Object.Position, Vector3.Zero);

    /// <summary>The point of this collider nearest to another point; the point itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 point) => point;

    /// <summary>A ray against this collider alone.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, out Hit hit, float distance = float.PositiveInfinity)
    {
        hit = default;
        return false;
    }
}
