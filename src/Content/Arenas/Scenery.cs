using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>What is only seen: nobody bumps into it.</summary>
internal static class Scenery
{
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
}
