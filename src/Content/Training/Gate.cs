using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A ring of light to fly through. It is there while its animation flag "isActive" is set.</summary>
internal static class Gate
{
    private const float Radius = 26;
    private const float Depth = 8;

    private static readonly Mesh Ring = new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, Radius, 0.9f, 36, 5).Build("Gate");

    public static Animator Add(GameObject parent, Vector3 place, Color color)
    {
        var gate = new GameObject("Gate", parent) { Layer = Layers.Trigger, LocalPosition = place };
        var reach = gate.Add<BoxCollider>();
        reach.IsTrigger = true;
        reach.Size = new Vector3(Radius * 1.8f, Radius * 1.8f, Depth);
        gate.Add<TriggerObject>().layerMask = Layers.Mask(Layers.Player);
        var look = new GameObject("Look", gate);
        look.Add<MeshRenderer>().Show(Ring, new Material(Shaders.Unlit, "Gate").With(Shaders.BaseColor, color.Lit(2.4f)));
        Halo.AddTo(look, Halo.Of(color.Lit(0.6f), Radius * 1.6f, 0.01f, isBehind: true));
        return Switch.Add(gate, shown =>
        {
            look.SetActive(shown);
            reach.Enabled = shown;
        });
    }
}
