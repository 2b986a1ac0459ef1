/*
 * Answers for the convex hull around a set of points, without knowing its faces. Set places the
 * points and keeps them twice, as vectors and as one array for each coordinate. SupportMap
 * searches those arrays several points at a time, and ClosestPoint leaves its work to the library,
 * which asks SupportMap in turn. The two copies must stay in step, so both are written in Set
 * alone.
 */
using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Vorax.Engine;

internal sealed class PlacedHull(Collider owner) : PlacedShape(owner)
{
    private static readonly int Lanes = Vector128<float>.Count;

    private Vector3[] points = [];
    private Bounds box;

    // The same points once more, coordinate by coordinate: each ray asks dozens of times which one is farthest.
    private float[] xs = [];
    private float[] ys = [];
    private float[] zs = [];

    /// <summary>False when the points enclose nothing.</summary>
    public bool Set(ReadOnlySpan<Vector3> corners, in Matrix4x4 placement)
    {
        // The arrays are kept as long as the number of points stays the same.
        if (points.Length != corners.Length)
            MakeRoom(corners.Length);
        for (int i = 0; i < points.Length; i++)
        {
            points[i] = Vector3.Transform(corners[i], placement);
            // Starts from the first point, as an empty box at the origin would draw the origin in.
            if (i == 0)
                box = new Bounds(points[0], Vector3.Zero);
            box.Encapsulate(points[i]);
        }
        Center = Vector3.Zero;
        foreach (var point in points)
            Center += point / points.Length;
        for (int i = 0; i < xs.Length; i++)
        {
            var point = points[Math.Min(i, points.Length - 1)];
            (xs[i], ys[i], zs[i]) = (point.X, point.Y, point.Z);
        }
        return box.Size is { X: > 0, Y: > 0, Z: > 0 };
    }

    // The last one fills up the lanes that are left.
    private void MakeRoom(int count)
    {
        points = new Vector3[count];
        // Rounds up to whole groups: 6 points take 8 places, and places 6 and 7 repeat point 5.
        int filled = (count + Lanes - 1) / Lanes * Lanes;
        (xs, ys, zs) = (new float[filled], new float[filled], new float[filled]);
    }

    protected override Vector3 Extent => box.Size;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        var (x, y, z) = (Vector128.Create(direction.X), Vector128.Create(direction.Y), Vector128.Create(direction.Z));
        var farthest = Vector128.Create(float.NegativeInfinity);
        var best = Vector128<int>.Zero;
        var now = Vector128.Create(0, 1, 2, 3);
        for (int i = 0; i < xs.Length; i += Lanes)
        {
            var reach = Vector128.Create(xs, i) * x + Vector128.Create(ys, i) * y + Vector128.Create(zs, i) * z;
            // Each lane keeps its own best, and on a tie the earlier point stays.
            var isFarther = Vector128.GreaterThan(reach, farthest);
            farthest = Vector128.ConditionalSelect(isFarther, reach, farthest);
            best = Vector128.ConditionalSelect(isFarther.AsInt32(), now, best);
            now += Vector128.Create(Lanes);
        }
        int lane = 0;
        for (int i = 1; i < Lanes; i++)
        {
            if (farthest[i] > farthest[lane])
                lane = i;
        }
        // A place among the repeated ones lies past the end of points, so it is led back to the
        // last point.
        result = points[Math.Min(best[lane], points.Length - 1)];
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        // The hull stands unturned at the origin here, so the point has to be in its own space.
        // False means that they overlap, and then the point itself is the nearest.
        bool isOutside = NarrowPhase.Distance(
            this, SupportPrimitives.CreatePoint(), JQuaternion.Identity, point, out var nearest, out _, out _, out _);
        return isOutside ? nearest : point;
    }
}
