/*
 * Ties a triangle of a mesh to its collider and finds the point on it nearest to a given one.
 * Corners are read from the mesh by index at each call, so point and result are in the mesh's
 * space.
 */
using Jitter2.Collision.Shapes;

namespace Vorax.Engine;

internal sealed class MeshTriangle(Collider owner, TriangleMesh mesh, int index) : TriangleShape(mesh, index)
{
    public readonly Collider Owner = owner;

    public Vector3 Normal => Mesh.Indices[Index].Normal;

    public Vector3 ClosestPoint(Vector3 point)
    {
        ref readonly var corners = ref Mesh.Indices[Index];
        return ClosestPoint(point, Mesh.Vertices[corners.IndexA], Mesh.Vertices[corners.IndexB], Mesh.Vertices[corners.IndexC]);
    }

    // Finds out beside which corner or edge the point lies; beside none it lies above the face.
    private static Vector3 ClosestPoint(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var ab = b - a;
        var ac = c - a;
        var ap = point - a;
        float abOfA = Vector3.Dot(ab, ap);
        float acOfA = Vector3.Dot(ac, ap);
        if (abOfA <= 0 && acOfA <= 0)
            return a;
        var bp = point - b;
        float abOfB = Vector3.Dot(ab, bp);
        float acOfB = Vector3.Dot(ac, bp);
        if (abOfB >= 0 && acOfB <= abOfB)
            return b;
        float besideAb = abOfA * acOfB - abOfB * acOfA;
        // With a = (0,0,0), b = (4,0,0), c = (0,4,0) and the point (1,-2,0), besideAb is -128 and
        // the share of ab is 4 / (4 + 12), which gives (1,0,0).
        if (besideAb <= 0 && abOfA >= 0 && abOfB <= 0)
            return a + ab * (abOfA / (abOfA - abOfB));
        var cp = point - c;
        float abOfC = Vector3.Dot(ab, cp);
        float acOfC = Vector3.Dot(ac, cp);
        if (acOfC >= 0 && abOfC <= acOfC)
            return c;
        float besideAc = abOfC * acOfA - abOfA * acOfC;
        if (besideAc <= 0 && acOfA >= 0 && acOfC <= 0)
            return a + ac * (acOfA / (acOfA - acOfC));
        float besideBc = abOfB * acOfC - abOfC * acOfB;
        float towardsC = acOfB - abOfB;
        float towardsB = abOfC - acOfC;
        if (besideBc <= 0 && towardsC >= 0 && towardsB >= 0)
            return b + (c - b) * (towardsC / (towardsC + towardsB));
        // The three values are now the unscaled weights of a, b and c. For the point (1,1,5) over
        // the same triangle they are 128, 64 and 64, which gives (1,1,0).
        float whole = 1 / (besideBc + besideAc + besideAb);
        return a + ab * (besideAc * whole) + ac * (besideAb * whole);
    }
}
