namespace Vorax.Engine;

public sealed partial class MeshBuilder
{
    // Four around the middle, the next ones counted from the top.
    private static readonly int[] IcosahedronFaces =
    [
        0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
        3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
    ];

    /// <summary>A box, its edges cut off by <paramref name="bevel"/> so that they catch the light.</summary>
    public MeshBuilder Box(Vector3 center, Vector3 size, float bevel = 0)
    {
        var half = size / 2;
        Span<Vector3> face = stackalloc Vector3[4];
        for (int axis = 0; axis < 3; axis++)
        {
            for (int sign = -1; sign <= 1; sign += 2)
            {
                for (int i = 0; i < 4; i++)
                    face[i] = center + BoxCorner(half, bevel, axis, sign, i is 0 or 3 ? -1 : 1, i < 2 ? -1 : 1);
                Outwards(center, face);
            }
        }
        if (bevel > 0)
            CutEdges(center, half, bevel);
        return this;
    }

    /// <summary>A ball of equal triangles: 20 of them, four times as many with each step of detail.</summary>
    public MeshBuilder Sphere(Vector3 center, float radius, int detail = 2)
    {
        float t = (1 + MathF.Sqrt(5)) / 2;
        ReadOnlySpan<Vector3> corners =
        [
            new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0),
            new(0, -1, t), new(0, 1, t), new(0, -1, -t), new(0, 1, -t),
            new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1),
        ];
        for (int i = 0; i < IcosahedronFaces.Length; i += 3)
        {
            AddSpherePart(
                center,
                radius,
                Vector3.Normalize(corners[IcosahedronFaces[i]]),
                Vector3.Normalize(corners[IcosahedronFaces[i + 1]]),
                Vector3.Normalize(corners[IcosahedronFaces[i + 2]]),
                detail);
        }
        return this;
    }

    /// <summary>Two pyramids base to base: a crystal that points both ways.</summary>
    public MeshBuilder Crystal(Vector3 from, Vector3 to, float radius, int sides = 6, float waist = 0.5f) =>
        Lathe(from, to, sides, [new(0, 0), new(radius, waist), new(0, 1)]);

    public MeshBuilder Cylinder(Vector3 from, Vector3 to, float radius, int sides = 12) => Cone(from, to, radius, radius, sides);

    /// <summary>From one radius to another; with the second at 0 it has a point.</summary>
    public MeshBuilder Cone(Vector3 from, Vector3 to, float radius, float endRadius = 0, int sides = 12) =>
        Lathe(from, to, sides, [new(0, 0), new(radius, 0), new(endRadius, 1), new(0, 1)]);

    private void CutEdges(Vector3 center, Vector3 half, float bevel)
    {
        Span<Vector3> edge = stackalloc Vector3[4];
        for (int along = 0; along < 3; along++)
        {
            // The edge along one axis lies between the faces of the two others.
            int first = (along + 1) % 3;
            int second = (along + 2) % 3;
            for (int signs = 0; signs < 4; signs++)
            {
                int a = (signs & 1) * 2 - 1;
                int b = (signs & 2) - 1;
                edge[0] = center + BoxCorner(half, bevel, first, a, b, -1);
                edge[1] = center + BoxCorner(half, bevel, first, a, b, 1);
                edge[2] = center + BoxCorner(half, bevel, second, b, 1, a);
                edge[3] = center + BoxCorner(half, bevel, second, b, -1, a);
                Outwards(center, edge);
            }
        }
        Span<Vector3> corner = stackalloc Vector3[3];
        for (int signs = 0; signs < 8; signs++)
        {
            int x = (signs & 1) * 2 - 1;
            int y = (signs & 2) - 1;
            int z = (signs & 4) / 2 - 1;
            corner[0] = center + BoxCorner(half, bevel, 0, x, y, z);
            corner[1] = center + BoxCorner(half, bevel, 1, y, z, x);
            corner[2] = center + BoxCorner(half, bevel, 2, z, x, y);
            Outwards(center, corner);
        }
    }

    // The corner of the face that looks along an axis; the signs of the next two axes say which one.
    private static Vector3 BoxCorner(Vector3 half, float bevel, int axis, int sign, int next, int afterNext)
    {
        var corner = Vector3.Zero;
        corner[axis] = half[axis] * sign;
        int second = (axis + 1) % 3;
        int third = (axis + 2) % 3;
        corner[second] = (half[second] - bevel) * next;
        corner[third] = (half[third] - bevel) * afterNext;
        return corner;
    }

    /// <summary>Adds a face of a convex body, turned so that it looks away from the middle.</summary>
    private void Outwards(Vector3 center, Span<Vector3> corners)
    {
        var facing = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
        if (Vector3.Dot(facing, corners[0] - center) < 0)
            corners.Reverse();
        Face(corners);
    }

    private void AddSpherePart(Vector3 center, float radius, Vector3 a, Vector3 b, Vector3 c, int detail)
    {
        if (detail == 0)
        {
            Span<Vector3> corners = [center + a * radius, center + b * radius, center + c * radius];
            Outwards(center, corners);
            return;
        }
        var ab = Vector3.Normalize(a + b);
        var bc = Vector3.Normalize(b + c);
        var ca = Vector3.Normalize(c + a);
        AddSpherePart(center, radius, a, ab, ca, detail - 1);
        AddSpherePart(center, radius, ab, b, bc, detail - 1);
        AddSpherePart(center, radius, ca, bc, c, detail - 1);
        AddSpherePart(center, radius, ab, bc, ca, detail - 1);
    }
}
