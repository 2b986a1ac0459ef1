using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Arenas;

/// <summary>
/// Something that stands in an arena, put together piece by piece: its form and the few simple shapes that one
/// bumps into.
/// </summary>
internal sealed class Structure(string name, Material? surface = null)
{
    private static readonly Material UsualSurface = new(SceneryShaders.Still);

    private readonly List<(Vector3 Center, Vector3 Size, Quaternion Turn)> solids = [];

    /// <summary>Colours without opacity shine.</summary>
    public MeshBuilder Form { get; } = new();

    /// <summary>A box that is also solid.</summary>
    public Structure Block(Color color, Vector3 center, Vector3 size, float bevel = 0)
    {
        Form.Paint(color).Box(center, size, bevel);
        return Solid(center, size);
    }

    /// <summary>A column that narrows or widens towards its top, solid as a box.</summary>
    public Structure Column(Color color, Vector3 foot, Vector3 top, float radius, float topRadius, int sides = 8)
    {
        Form.Paint(color).Cone(foot, top, radius, topRadius, sides);
        float width = (radius + topRadius) * 0.93f;
        return Solid((foot + top) / 2, new Vector3(width, width, Vector3.Distance(foot, top)), Maths.LookRotation(top - foot));
    }

    /// <summary>Solid without being seen.</summary>
    public Structure Solid(Vector3 center, Vector3 size, Quaternion? turn = null)
    {
        solids.Add((center, size, turn ?? Quaternion.Identity));
        return this;
    }

    public GameObject Build(Vector3 place = default, float turn = 0)
    {
        var made = new GameObject(name) { Layer = Layers.Environment };
        made.SetPose(place, Maths.Euler(0, turn, 0));
        made.Add<MeshRenderer>().Show(Form.Build(name), surface ?? UsualSurface);
        foreach (var (center, size, slant) in solids)
        {
            var solid = new GameObject("Solid", made) { Layer = Layers.Environment };
            solid.SetLocalPose(center, slant);
            solid.Add<BoxCollider>().Size = size;
        }
        return made.Enter();
    }
}
