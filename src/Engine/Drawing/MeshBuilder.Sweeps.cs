/*
 * Makes forms by sweeping: a profile turned round a line, a ring drawn along a path, an outline
 * pushed through a depth. The results go into Face, which applies the present place, colour and
 * sub-mesh and takes the front from the order of the corners, so the loops here must keep that
 * order. Torus only lays out a circle for Tube.
 */
namespace Vorax.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// Turns a profile around the line between two points. Each point of it is a radius in metres and a place on the
    /// line from 0 to 1; radius 0 closes the form.
    /// </summary>
    public MeshBuilder Lathe(Vector3 from, Vector3 to, int sides, params ReadOnlySpan<Vector2> profile)
    {
        var axis = to - from;
        // The up direction must not lie along the axis, or the turn around it is undefined; a
        // vertical axis takes z instead.
        var frame = Maths.LookRotation(axis, MathF.Abs(axis.X) + MathF.Abs(axis.Z) < 1e-5f ? Vector3.UnitZ : Vector3.UnitY);
        Span<Vector3> corners = stackalloc Vector3[4];
        Span<Vector2> uv = stackalloc Vector2[4];
        for (int ring = 1; ring < profile.Length; ring++)
        {
            var (low, high) = (profile[ring - 1], profile[ring]);
            for (int side = 0; side < sides; side++)
            {
                int count = 0;
                float now = (float)side / sides;
                // Reaches 1 on the last side instead of wrapping to 0, so the texture does not run
                // backwards over the seam.
                float next = (float)(side + 1) / sides;
                Add(low, now, corners, uv, ref count);
                // A point on the axis gives one corner, not two equal ones, and the quad becomes a
                // triangle.
                if (low.X > 0)
                    Add(low, next, corners, uv, ref count);
                Add(high, next, corners, uv, ref count);
                if (high.X > 0)
                    Add(high, now, corners, uv, ref count);
                // Two points on the axis leave 2 corners and no face, as in the last step of a
                // Cone with endRadius 0, from (0, 1) to (0, 1).
                if (count > 2)
                    Face(corners[..count], uv[..count]);
            }
        }
        return this;

        void Add(Vector2 point, float around, Span<Vector3> into, Span<Vector2> uvInto, ref int count)
        {
            var (sin, cos) = MathF.SinCos(around * MathF.Tau);
            into[count] = from + axis * point.Y + Vector3.Transform(new Vector3(cos * point.X, sin * point.X, 0), frame);
            uvInto[count++] = new Vector2(around, point.Y);
        }
    }

    /// <summary>A pipe along a path; uv.x goes around it and uv.y from its start to its end.</summary>
    public MeshBuilder Tube(ReadOnlySpan<Vector3> path, float radius, int sides = 6, bool isClosed = false)
    {
        // A closed path repeats its first ring at the end: 24 points make 25 rings. The path needs
        // at least two points, as path[1] is read.
        int rings = path.Length + (isClosed ? 1 : 0);
        var points = new Vector3[rings * sides];
        var up = Math.Abs(Vector3.Normalize(path[1] - path[0]).Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY;
        for (int ring = 0; ring < rings; ring++)
        {
            var here = path[ring % path.Length];
            // A ring looks along the line from the previous point to the next; an open end stands
            // in for its missing neighbour.
            var before = ring > 0 || isClosed ? path[(ring + path.Length - 1) % path.Length] : here;
            var after = ring < path.Length - 1 || isClosed ? path[(ring + 1) % path.Length] : here;
            var frame = Maths.LookRotation(after - before, up);
            // Handing the up direction on from ring to ring keeps the pipe from twisting suddenly
            // where the path turns steep.
            up = Vector3.Transform(Vector3.UnitY, frame);
            for (int side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                points[ring * sides + side] = here + Vector3.Transform(new Vector3(cos, sin, 0) * radius, frame);
            }
        }
        for (int ring = 1; ring < rings; ring++)
        {
            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;
                float low = (ring - 1f) / (rings - 1);
                float high = ring / (rings - 1f);
                float left = (float)side / sides;
                float right = (side + 1f) / sides;
                Face(
                    [points[(ring - 1) * sides + side], points[(ring - 1) * sides + next], points[ring * sides + next], points[ring * sides + side]],
                    [new(left, low), new(right, low), new(right, high), new(left, high)]);
            }
        }
        if (!isClosed)
        {
            Face(points.AsSpan((rings - 1) * sides));
            // Reversed so that the start cap looks back along the path. It happens in place, so it
            // must come after the walls have read this ring.
            Array.Reverse(points, 0, sides);
            Face(points.AsSpan(0, sides));
        }
        return this;
    }

    /// <summary>A ring around an axis.</summary>
    public MeshBuilder Torus(Vector3 center, Vector3 axis, float radius, float thickness, int segments = 24, int sides = 6)
    {
        var frame = Maths.LookRotation(axis, MathF.Abs(axis.Y) > MathF.Abs(axis.X) + MathF.Abs(axis.Z) ? Vector3.UnitZ : Vector3.UnitY);
        var path = new Vector3[segments];
        for (int i = 0; i < segments; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / segments);
            path[i] = center + Vector3.Transform(new Vector3(cos, sin, 0) * radius, frame);
        }
        return Tube(path, thickness, sides, isClosed: true);
    }

    /// <summary>
    /// A plate with any outline, given in x and y, going from -z to +z. The back may be smaller or larger than the front.
    /// </summary>
    public MeshBuilder Extrude(ReadOnlySpan<Vector2> outline, float depth, float backScale = 1)
    {
        var shape = outline.ToArray();
        // A positive area means anticlockwise, while Triangulate and the faces below need
        // clockwise. Only the copy is reversed, not the caller's outline.
        if (SignedArea(shape) > 0)
            Array.Reverse(shape);
        var front = new Vector3[shape.Length];
        var back = new Vector3[shape.Length];
        for (int i = 0; i < shape.Length; i++)
        {
            front[i] = new Vector3(shape[i], -depth / 2);
            // Scales around x = 0, y = 0, not the outline's middle. Back edges stay parallel to
            // front edges, so the side faces are flat.
            back[i] = new Vector3(shape[i] * backScale, depth / 2);
        }
        foreach (var (a, b, c) in Triangulate(shape))
        {
            Face(front[a], front[b], front[c]);
            Face(back[a], back[c], back[b]);
        }
        for (int i = 0; i < shape.Length; i++)
        {
            int next = (i + 1) % shape.Length;
            Face(front[next], front[i], back[i], back[next]);
        }
        return this;
    }

    /// <summary>
    /// Twice the area: the anticlockwise square (0, 0), (1, 0), (1, 1), (0, 1) gives 0 + 1 + 1 + 0
    /// = 2.
    /// </summary>
    private static float SignedArea(ReadOnlySpan<Vector2> outline)
    {
        float sum = 0;
        for (int i = 0; i < outline.Length; i++)
            sum += Cross(outline[i], outline[(i + 1) % outline.Length]);
        return sum;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    // Cuts off one ear after the other from an outline that goes clockwise.
    private static List<(int A, int B, int C)> Triangulate(Vector2[] outline)
    {
        // Indices of the corners not yet cut off. Each round removes one, so n corners give n - 2
        // triangles.
        var left = Enumerable.Range(0, outline.Length).ToList();
        var found = new List<(int, int, int)>();
        while (left.Count > 2)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(outline, left, ear))
                ear++;
            // Corners on one line leave no ear; any of them can go.
            ear %= left.Count;
            found.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        return found;
    }

    private static bool IsEar(Vector2[] outline, List<int> left, int at)
    {
        int before = left[(at + left.Count - 1) % left.Count];
        int after = left[(at + 1) % left.Count];
        var (a, b, c) = (outline[before], outline[left[at]], outline[after]);
        // In a clockwise outline a left turn is a notch and a straight corner has no area; neither
        // is an ear.
        if (Cross(b - a, c - b) >= 0)
            return false;
        // Another remaining corner inside the triangle or on its rim blocks the cut; it is there
        // when it lies right of, or on, all three sides.
        foreach (int other in left)
        {
            var p = outline[other];
            if (other != before && other != left[at] && other != after
                && Cross(b - a, p - a) <= 0 && Cross(c - b, p - b) <= 0 && Cross(a - c, p - c) <= 0)
                return false;
        }
        return true;
    }
}
