/*
 * Turns a triangle mesh into a list of filled cubes in three steps. Voxelize lays a Block of cubes
 * over the scaled bounds, AddSurface marks the cubes that each triangle touches as front or back,
 * and FillInside then closes the gaps between them along z. Overlaps decides whether a triangle
 * touches a cube, and UvAt gives that cube its place in the picture. The Block holds the state
 * that the steps share, so their order matters.
 */
namespace Vorax.Toolbox;

/// <summary>Cuts a closed mesh into cubes, inside and all.</summary>
public static class CPUVoxelizer
{
    /// <summary>The solid cubes, in the order x, then y, then z.</summary>
    /// <param name="unit">Edge of a cube, in the size that the mesh has once it is scaled.</param>
    public static void Voxelize(Mesh mesh, int unit, Vector3 scale, out List<Voxel> voxels)
    {
        var block = new Block(mesh.Bounds.Min * scale, mesh.Bounds.Max * scale, unit);
        var vertices = mesh.Vertices;
        var uvs = mesh.Uvs;
        var corners = mesh.Triangles;
        // One or two indices left over at the end make no triangle and are ignored.
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            block.AddSurface(new Triangle(
                vertices[a] * scale, vertices[b] * scale, vertices[c] * scale,
                uvs.IsEmpty ? default : uvs[a], uvs.IsEmpty ? default : uvs[b], uvs.IsEmpty ? default : uvs[c]));
        }
        // Needs the surfaces of the whole mesh first, because it finds the inside from the fronts
        // and backs they left.
        block.FillInside();
        voxels = block.Solid();
    }

    private readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, Vector2 UvA, Vector2 UvB, Vector2 UvC)
    {
        public Vector3 Normal => Vector3.Cross(B - A, C - A);

        public Vector3 Min => Vector3.Min(A, Vector3.Min(B, C));

        public Vector3 Max => Vector3.Max(A, Vector3.Max(B, C));

        /// <summary>The picture's place at the point of the triangle below or above another point.</summary>
        public Vector2 UvAt(Vector3 point)
        {
            // Solves for the shares of B and C from dot products with the two edges, so the
            // point's distance from the plane drops out. With A (0,0,0), B (4,0,0), C (0,4,0) and
            // point (1,2,3), area is 256, shareB 64/256 = 0.25, shareC 0.5, and A keeps 0.25.
            // Outside the triangle a share can be negative.
            var (ab, ac, ap) = (B - A, C - A, point - A);
            float bb = Vector3.Dot(ab, ab);
            float bc = Vector3.Dot(ab, ac);
            float cc = Vector3.Dot(ac, ac);
            float pb = Vector3.Dot(ap, ab);
            float pc = Vector3.Dot(ap, ac);
            float area = bb * cc - bc * bc;
            // Edges on one line, or of no length, would mean a division by zero.
            if (area == 0)
                return UvA;
            float shareB = (cc * pb - bc * pc) / area;
            float shareC = (bb * pc - bc * pb) / area;
            return UvA * (1 - shareB - shareC) + UvB * shareB + UvC * shareC;
        }
    }

    private sealed class Block
    {
        private readonly Vector3 start;
        private readonly float unit;
        private readonly Voxel[,,] voxels;

        public Block(Vector3 min, Vector3 max, float unit)
        {
            // The unit is a float here, so that half of 5 is 2.5 and not 2. A mesh from 0 to 10
            // then starts at -2.5 and gets (12.5 + 2.5) / 5 = 3 cubes along the axis, with centres
            // at -2.5, 2.5 and 7.5.
            this.unit = unit;
            start = min - new Vector3(unit / 2);
            var size = (max + new Vector3(unit / 2) - start) / unit;
            voxels = new Voxel[(int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), (int)MathF.Ceiling(size.Z)];
        }

        public void AddSurface(in Triangle triangle)
        {
            // A triangle seen edge-on, with a normal whose z is 0, counts as a front.
            bool isFront = triangle.Normal.Z <= 0;
            var first = CellOf(triangle.Min);
            var last = CellOf(triangle.Max);
            for (int x = first.X; x <= last.X; x++)
            {
                for (int y = first.Y; y <= last.Y; y++)
                {
                    for (int z = first.Z; z <= last.Z; z++)
                    {
                        var center = CenterOf(x, y, z);
                        if (!Overlaps(triangle, center, unit / 2))
                            continue;
                        ref var voxel = ref voxels[x, y, z];
                        // A cube stays a front only while each triangle that touched it was one; a
                        // single back makes it a back for good. The picture's place comes from the
                        // last triangle.
                        voxel = new Voxel(center, triangle.UvAt(center), fill: true, front: isFront && (voxel.isEmpty || voxel.front));
                    }
                }
            }
        }

        public void FillInside()
        {
            for (int x = 0; x < voxels.GetLength(0); x++)
            {
                for (int y = 0; y < voxels.GetLength(1); y++)
                    FillColumn(x, y);
            }
        }

        // Looking along z, the inside begins behind a front and ends with the back that follows it.
        private void FillColumn(int x, int y)
        {
            // For front, empty, empty, back: the front gives uv, inside is 1, the empty cubes take
            // z to 3 and the back takes it to 4. Cubes 1 to 3 are then filled with the front's uv,
            // the back included.
            int depth = voxels.GetLength(2);
            for (int z = 0; z < depth; z++)
            {
                if (voxels[x, y, z].isEmpty)
                    continue;
                var uv = Vector2.Zero;
                for (; z < depth && voxels[x, y, z].isFrontFace; z++)
                    uv = voxels[x, y, z].uv;
                int inside = z;
                while (z < depth && voxels[x, y, z].isEmpty)
                    z++;
                // Nothing closes the gap, so the empty cubes up to the edge are outside and stay
                // empty.
                if (z >= depth)
                    return;
                while (z < depth && voxels[x, y, z].isBackFace)
                    z++;
                for (int i = inside; i < z; i++)
                    voxels[x, y, i] = voxels[x, y, i] with { position = CenterOf(x, y, i), uv = uv, fill = true };
            }
        }

        public List<Voxel> Solid()
        {
            var solid = new List<Voxel>();
            foreach (var voxel in voxels)
            {
                if (!voxel.isEmpty)
                    solid.Add(voxel);
            }
            return solid;
        }

        private Vector3 CenterOf(int x, int y, int z) => start + unit * new Vector3(x, y, z);

        private Cell CellOf(Vector3 point)
        {
            var place = (point - start) / unit;
            return new Cell(Along(place.X, 0), Along(place.Y, 1), Along(place.Z, 2));

            // Picks the nearest centre; the clamp keeps a point on the rim, or a rounding error,
            // inside the array.
            int Along(float value, int axis) => Math.Clamp((int)MathF.Round(value), 0, voxels.GetLength(axis) - 1);
        }
    }

    // Two convex bodies are apart when a plane fits between them, and it is enough to try the sides of the box, the triangle
    // and everything between their edges.
    private static bool Overlaps(in Triangle triangle, Vector3 center, float half)
    {
        // Moving the cube's centre to the origin lets IsApart describe the cube by its half edge
        // alone.
        var (a, b, c) = (triangle.A - center, triangle.B - center, triangle.C - center);
        for (int axis = 0; axis < 3; axis++)
        {
            var side = Vector3.Zero;
            side[axis] = 1;
            if (IsApart(side) || IsApart(Vector3.Cross(side, b - a)) || IsApart(Vector3.Cross(side, c - b)) || IsApart(Vector3.Cross(side, a - c)))
                return false;
        }
        return !IsApart(Maths.NormalizeSafely(triangle.Normal));

        bool IsApart(Vector3 axis)
        {
            // The cube's shadow on the axis runs from -reach to reach. With half 5 and axis
            // (1,0,0), corners at x 6, 8 and 9 are apart, while one at 5 only touches and counts
            // as overlap. The axis needs no unit length, as both sides scale with it, and a zero
            // axis from parallel edges never separates.
            float reach = half * (MathF.Abs(axis.X) + MathF.Abs(axis.Y) + MathF.Abs(axis.Z));
            float pa = Vector3.Dot(a, axis);
            float pb = Vector3.Dot(b, axis);
            float pc = Vector3.Dot(c, axis);
            return Math.Min(pa, Math.Min(pb, pc)) > reach || Math.Max(pa, Math.Max(pb, pc)) < -reach;
        }
    }
}
