namespace Vorax.Content.Arenas;

/// <summary>Steel that is mostly air: beams, lattices and rails.</summary>
internal static class Girders
{
    /// <summary>A square bar between two points.</summary>
    public static MeshBuilder Beam(this MeshBuilder mesh, Vector3 from, Vector3 to, float thickness) =>
        mesh.Cone(from, to, thickness * 0.7071f, thickness * 0.7071f, 4);

    /// <summary>Four chords with slanting bars between them, from one square end to another.</summary>
    public static MeshBuilder Lattice(this MeshBuilder mesh, Vector3 from, Vector3 to, float width, float endWidth, int bays, float thickness)
    {
        var turn = Maths.LookRotation(to - from, MathF.Abs(Vector3.Normalize(to - from).Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY);
        for (int side = 0; side < 4; side++)
        {
            mesh.Beam(Corner(side, 0), Corner(side, bays), thickness);
            for (int bay = 0; bay < bays; bay++)
            {
                bool leansBack = (bay + side) % 2 == 0;
                mesh.Beam(Corner(side, bay + (leansBack ? 1 : 0)), Corner(side + 1, bay + (leansBack ? 0 : 1)), thickness * 0.55f);
                if (bay > 0)
                    mesh.Beam(Corner(side, bay), Corner(side + 1, bay), thickness * 0.55f);
            }
        }
        return mesh;

        Vector3 Corner(int side, int bay)
        {
            float share = (float)bay / bays;
            float half = Maths.Lerp(width, endWidth, share) / 2;
            var corner = new Vector3(side % 4 is 0 or 3 ? half : -half, side % 4 < 2 ? half : -half, 0);
            return Vector3.Lerp(from, to, share) + Vector3.Transform(corner, turn);
        }
    }

    /// <summary>A rope of steel that sags by so many metres in its middle.</summary>
    public static MeshBuilder Cable(this MeshBuilder mesh, Vector3 from, Vector3 to, float sag, float thickness, int bends = 7)
    {
        Span<Vector3> path = stackalloc Vector3[bends + 1];
        for (int i = 0; i <= bends; i++)
        {
            float share = (float)i / bends;
            path[i] = Vector3.Lerp(from, to, share) - new Vector3(0, 4 * sag * share * (1 - share), 0);
        }
        return mesh.Tube(path, thickness, 3);
    }

    /// <summary>A handrail with posts: what tells how large everything is.</summary>
    public static MeshBuilder Rail(this MeshBuilder mesh, Vector3 from, Vector3 to, float apart = 6)
    {
        const float Height = 1.05f;
        const float Thickness = 0.12f;
        int posts = Math.Max(1, (int)(Vector3.Distance(from, to) / apart));
        mesh.Beam(from + new Vector3(0, Height, 0), to + new Vector3(0, Height, 0), Thickness);
        for (int i = 0; i <= posts; i++)
        {
            var foot = Vector3.Lerp(from, to, (float)i / posts);
            mesh.Beam(foot, foot + new Vector3(0, Height, 0), Thickness);
        }
        return mesh;
    }

    /// <summary>Rails on all four sides of a deck.</summary>
    public static MeshBuilder Fence(this MeshBuilder mesh, Vector3 center, float width, float length)
    {
        var (x, z) = (width / 2, length / 2);
        mesh.Rail(center + new Vector3(-x, 0, -z), center + new Vector3(x, 0, -z));
        mesh.Rail(center + new Vector3(x, 0, -z), center + new Vector3(x, 0, z));
        mesh.Rail(center + new Vector3(x, 0, z), center + new Vector3(-x, 0, z));
        return mesh.Rail(center + new Vector3(-x, 0, z), center + new Vector3(-x, 0, -z));
    }
}
