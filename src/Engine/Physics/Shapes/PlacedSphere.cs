/*
 * Stands for a ball in the space of its carrier: Set stores centre and radius, and support point,
 * nearest point, mass and box are worked out from these two when asked for.
 */
using Jitter2.LinearMath;

namespace Vorax.Engine;

internal sealed class PlacedSphere(Collider owner) : PlacedShape(owner)
{
    public float Radius { get; private set; }

    public void Set(Vector3 center, float radius)
    {
        Center = center;
        Radius = radius;
    }

    // A ball turns more easily than the box around it.
    protected override Vector3 Extent => new(Radius * 1.55f);

    public override void SupportMap(in JVector direction, out JVector result) =>
        result = Center + Vector3.Normalize(direction) * Radius;

    /// <summary>
    /// A point inside or on the surface comes back unchanged; past that test the distance is above
    /// zero, so the division holds.
    /// </summary>
    public override Vector3 ClosestPoint(Vector3 point)
    {
        var away = point - Center;
        float squared = away.LengthSquared();
        return squared <= Radius * Radius ? point : Center + away * (Radius / MathF.Sqrt(squared));
    }

    /// <summary>
    /// Turning the carrier moves only the centre, since a ball is equally wide in every direction.
    /// </summary>
    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var middle = position + JVector.Transform(Center, orientation);
        box.Min = middle - new JVector(Radius);
        box.Max = middle + new JVector(Radius);
    }
}
