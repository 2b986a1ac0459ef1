/*
 * Treats a capsule as a line from Center - toEnd to Center + toEnd with a radius around it, all in
 * the body's space. Set has to supply these before the other methods can answer.
 */
using Jitter2.LinearMath;

namespace Vorax.Engine;

internal sealed class PlacedCapsule(Collider owner) : PlacedShape(owner)
{
    private Vector3 toEnd;
    private float radius;

    /// <param name="toEnd">From the middle to the centre of one round end.</param>
    public void Set(Vector3 center, Vector3 toEnd, float radius)
    {
        Center = center;
        this.toEnd = toEnd;
        this.radius = radius;
    }

    /// <summary>
    /// Measured as if the capsule stood along Y; Turn leads from there to its real axis.
    /// </summary>
    protected override Vector3 Extent => new(radius * 2, (toEnd.Length() + radius) * 2, radius * 2);

    protected override Quaternion Turn => Maths.FromTo(Vector3.UnitY, toEnd);

    public override void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 way = direction;
        result = Center + (Vector3.Dot(way, toEnd) < 0 ? -toEnd : toEnd) + Vector3.Normalize(way) * radius;
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        float squaredLength = toEnd.LengthSquared();
        // Without length the capsule is a ball, and 0 avoids dividing by zero. With toEnd (0,2,0),
        // radius 1 and the point (3,1,0), along is 0.5 and the result (1,1,0).
        float along = squaredLength == 0 ? 0 : Math.Clamp(Vector3.Dot(point - Center, toEnd) / squaredLength, -1, 1);
        var core = Center + toEnd * along;
        var away = point - core;
        float squared = away.LengthSquared();
        return squared <= radius * radius ? point : core + away * (radius / MathF.Sqrt(squared));
    }

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var middle = position + JVector.Transform(Center, orientation);
        // Only the line is turned: the round ends reach equally far in all directions.
        var reach = JVector.Abs(JVector.Transform(toEnd, orientation)) + new JVector(radius);
        box.Min = middle - reach;
        box.Max = middle + reach;
    }
}
