/*
 * Answers for a box that may lie off its body's origin and be turned against it. Set stores the
 * placement along with two flags, by which the other methods skip needless rotations. Points and
 * directions are in the body's space; only the bounding box takes the body's own pose into
 * account.
 */
using Jitter2.LinearMath;

namespace Vorax.Engine;

internal sealed class PlacedBox(Collider owner) : PlacedShape(owner)
{
    private Vector3 halfSize;
    private Quaternion turn;
    private Quaternion turnBack;
    private bool isCentered;
    private bool isTurned;

    public void Set(Vector3 center, Vector3 size, Quaternion rotation)
    {
        Center = center;
        halfSize = size / 2;
        turn = rotation;
        // The conjugate undoes the rotation only if that has unit length.
        turnBack = Quaternion.Conjugate(rotation);
        isTurned = !rotation.IsIdentity;
        isCentered = center == Vector3.Zero && !isTurned;
    }

    protected override Vector3 Extent => halfSize * 2;

    protected override Quaternion Turn => turn;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        if (isCentered)
        {
            result.X = MathF.CopySign(halfSize.X, direction.X);
            result.Y = MathF.CopySign(halfSize.Y, direction.Y);
            result.Z = MathF.CopySign(halfSize.Z, direction.Z);
            return;
        }
        Vector3 way = direction;
        if (isTurned)
            way = Vector3.Transform(way, turnBack);
        // The farthest corner takes its signs from the direction: half size (1,2,3) and way
        // (5,-1,2) give (1,-2,3).
        var corner = Vector3.CopySign(halfSize, way);
        result = Center + (isTurned ? Vector3.Transform(corner, turn) : corner);
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        var away = point - Center;
        if (isTurned)
            away = Vector3.Transform(away, turnBack);
        var nearest = Vector3.Clamp(away, -halfSize, halfSize);
        // Nothing was clamped, so the point is inside and comes back as it is, without rounding
        // from turning there and back.
        if (nearest == away)
            return point;
        return Center + (isTurned ? Vector3.Transform(nearest, turn) : nearest);
    }

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        // Absolute axes add up how far the half sizes reach: (1,2,3) after a quarter turn about Z
        // reaches (2,1,3).
        JMatrix.Absolute(JMatrix.CreateFromQuaternion(isTurned ? orientation * (JQuaternion)turn : orientation), out var axes);
        var reach = JVector.Transform(halfSize, axes);
        var middle = isCentered ? position : position + JVector.Transform(Center, orientation);
        box.Min = middle - reach;
        box.Max = middle + reach;
    }
}
