using System.Numerics;
using Vorax.Engine;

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
        foreach (var sector in Enumerable.Range(0, mesh.Triangles.Length / 3).GroupBy(triangle => SectorOf(mesh, triangle)))
            ShowFar(name, Cut(mesh, [.. sector]), material);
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

    private static Mesh Cut(Mesh mesh, int[] triangles)
    {
        int[] corners = [.. triangles.SelectMany(triangle => mesh.Triangles.Slice(triangle * 3, 3).ToArray())];
        int[] kept = [.. corners.Distinct()];
        var places = kept.Select((corner, place) => (corner, place)).ToDictionary(static pair => pair.corner, static pair => pair.place);
        return new Mesh(
            mesh.Name,
            [.. kept.Select(corner => mesh.Vertices[corner])],
            [.. corners.Select(corner => places[corner])],
            [.. kept.Select(corner => mesh.Normals[corner])],
            [.. kept.Select(corner => mesh.Colors[corner])],
            [.. kept.Select(corner => mesh.Uvs[corner])]);
    }
}
