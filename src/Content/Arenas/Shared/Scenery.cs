namespace Vorax.Content.Arenas;

/// <summary>What is only seen: nobody bumps into it.</summary>
internal static class Scenery
{
    private const int Sectors = 8;

    /// <summary>Wherever one can fly in an arena, and some air about it.</summary>
    public static readonly Bounds Reachable = new(new Vector3(0, 400, 0), new Vector3(1000, 900, 1000));

    public static GameObject Show(string name, Mesh mesh, Material material, Vector3 place = default, float turn = 0)
    {
        var made = new GameObject(name);
        made.SetPose(place, Maths.Euler(0, turn, 0));
        made.Add<MeshRenderer>().Show(mesh, material);
        return made.Enter();
    }

    /// <summary>Farther away than shadows reach.</summary>
    public static void ShowFar(string name, Mesh mesh, Material material, Vector3 place = default, float scale = 1)
    {
        var made = Show(name, mesh, material, place);
        made.LocalScale = new Vector3(scale);
        made.Get<MeshRenderer>()!.CastsShadow = false;
    }

    /// <summary>Something far away on all sides, as one mesh for each: those that the eye does not see cost nothing.</summary>
    public static void ShowAround(string name, Mesh mesh, Material material)
    {
        for (int sector = 0; sector < Sectors; sector++)
        {
            var part = Cut(mesh, sector);
            if (part.Triangles.Length > 0)
                ShowFar(name, part, material);
        }
    }

    /// <summary>For <see cref="MeshBuilder.Drop"/>: what shows its back to all eyes, as half of everything far away does.</summary>
    public static Func<Vector3, Vector3, Vector3, bool> TurnedAwayFrom(Bounds eyes) => (a, b, c) =>
    {
        var facing = Vector3.Cross(b - a, c - a);
        return Vector3.Dot(facing, eyes.Center - a) + Vector3.Dot(Vector3.Abs(facing), eyes.Size / 2) <= 0;
    };

    private static int SectorOf(Mesh mesh, int triangle)
    {
        var corner = mesh.Vertices[mesh.Triangles[triangle * 3]];
        return (int)((MathF.Atan2(corner.X, corner.Z) / MathF.Tau + 1) * Sectors) % Sectors;
    }

    private static Mesh Cut(Mesh mesh, int sector)
    {
        var kept = new List<int>();
        var triangles = new List<int>();
        var places = new Dictionary<int, int>();
        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            if (SectorOf(mesh, i / 3) != sector)
                continue;
            int corner = mesh.Triangles[i];
            if (places.TryAdd(corner, kept.Count))
                kept.Add(corner);
            triangles.Add(places[corner]);
        }
        return new Mesh(
            mesh.Name,
            [.. kept.Select(corner => mesh.Vertices[corner])],
            [.. triangles],
            [.. kept.Select(corner => mesh.Normals[corner])],
            [.. kept.Select(corner => mesh.Colors[corner])],
            [.. kept.Select(corner => mesh.Uvs[corner])]);
    }
}
