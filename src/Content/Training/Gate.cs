namespace Vorax.Content.Training;

/// <summary>A ring of light to fly through. It is there while its animation flag "isActive" is set.</summary>
internal static class Gate
{
    private const float Depth = 8;

    /// <summary>Of the ring's width and height, as a box lies in it.</summary>
    private const float OpenShare = 1.7f;

    public static Animator Add(GameObject parent, Vector3 place, float radius, Color color)
    {
        var gate = new GameObject("Gate", parent) { Layer = Layers.Trigger, LocalPosition = place };
        var reach = gate.Add<BoxCollider>();
        reach.IsTrigger = true;
        reach.Size = new Vector3(radius * OpenShare, radius * OpenShare, Depth);
        gate.Add<TriggerObject>().layerMask = Layers.Mask(Layers.Player);
        var look = new GameObject("Look", gate);
        look.Add<MeshRenderer>().Show(
            new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, radius, 0.8f, 48, 5).Build("Gate"),
            new Material(Shaders.Unlit, "Gate").With(Shaders.BaseColor, color.Lit(2.4f)));
        return Switch.Add(gate, shown =>
        {
            look.SetActive(shown);
            reach.Enabled = shown;
        });
    }
}
