using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vorax.Engine;

/// <summary>From the space of a shape's carrier into the world and back.</summary>
internal static class ShapeSpace
{
    public static Collider OwnerOf(IDynamicTreeProxy proxy) =>
        proxy is MeshTriangle triangle ? triangle.Owner : ((PlacedShape)proxy).Owner;

    public static Vector3 ClosestPoint(RigidBodyShape shape, Vector3 point) =>
        shape is MeshTriangle triangle ? triangle.ClosestPoint(point) : ((PlacedShape)shape).ClosestPoint(point);

    public static Vector3 ClosestWorldPoint(RigidBodyShape shape, Vector3 point)
    {
        ref var carrier = ref shape.RigidBody.Data;
        Vector3 position = carrier.Position;
        Quaternion rotation = carrier.Orientation;
        var inside = Vector3.Transform(point - position, Quaternion.Conjugate(rotation));
        var closest = ClosestPoint(shape, inside);
        return closest == inside ? point : position + Vector3.Transform(closest, rotation);
    }

    public static Bounds BoundsOf(RigidBodyShape shape)
    {
        ref var carrier = ref shape.RigidBody.Data;
        shape.CalculateBoundingBox(carrier.Orientation, carrier.Position, out var box);
        return Bounds.FromMinMax(box.Min, box.Max);
    }

    /// <summary>Moves a body with one look at where it now stands, and none when it stands there already: then it returns false.</summary>
    public static bool Move(RigidBody body, Vector3 position, Quaternion rotation)
    {
        ref var data = ref body.Data;
        if (data.Position == (JVector)position && data.Orientation == (JQuaternion)rotation)
            return false;
        data.Orientation = rotation;
        body.Position = position;
        return true;
    }

    /// <summary>Whether two shapes touch; where and how only for solid ones. The normal points from the other to the first.</summary>
    public static bool Overlap(RigidBodyShape one, RigidBodyShape other, bool isContact, out Vector3 point, out Vector3 normal)
    {
        (point, normal) = (Vector3.Zero, Vector3.Zero);
        ref var a = ref one.RigidBody.Data;
        ref var b = ref other.RigidBody.Data;
        if (!isContact)
        {
            if (one is PlacedSphere sphere)
                return Touches(sphere, other);
            if (other is PlacedSphere otherSphere)
                return Touches(otherSphere, one);
            return NarrowPhase.Overlap(one, other, a.Orientation, b.Orientation, a.Position, b.Position);
        }
        if (one is PlacedSphere ball && other is PlacedSphere otherBall)
            return Touches(ball, otherBall, out point, out normal);
        if (!NarrowPhase.MprEpa(one, other, a.Orientation, b.Orientation, a.Position, b.Position, out var onOne, out _, out var way, out _))
            return false;
        (point, normal) = (onOne, -way);
        return true;
    }

    private static bool Touches(PlacedSphere sphere, RigidBodyShape other)
    {
        var center = CenterOf(sphere);
        return Vector3.DistanceSquared(ClosestWorldPoint(other, center), center) <= sphere.Radius * sphere.Radius;
    }

    // Two balls deep in each other have no corner by which the general way could find out of them: it would search for milliseconds.
    private static bool Touches(PlacedSphere one, PlacedSphere other, out Vector3 point, out Vector3 normal)
    {
        var center = CenterOf(one);
        var apart = center - CenterOf(other);
        normal = apart == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(apart);
        point = center - normal * one.Radius;
        return apart.Length() <= one.Radius + other.Radius;
    }

    private static Vector3 CenterOf(PlacedSphere sphere)
    {
        ref var carrier = ref sphere.RigidBody.Data;
        return carrier.Position + JVector.Transform(sphere.Center, carrier.Orientation);
    }

    /// <summary>Whether two shapes met during their last step although they have passed each other by now.</summary>
    public static bool MetOnTheWay(
        RigidBodyShape one, RigidBodyShape other, Vector3 way, Vector3 otherWay, out Vector3 point, out Vector3 normal)
    {
        ref var a = ref one.RigidBody.Data;
        ref var b = ref other.RigidBody.Data;
        bool met = NarrowPhase.Sweep(
            one, other, a.Orientation, b.Orientation, a.Position - (JVector)way, b.Position - (JVector)otherWay, way, otherWay,
            out var onOne, out _, out var towards, out float share);
        (point, normal) = (onOne, -towards);
        return met && share is > 0 and <= 1;
    }
}
