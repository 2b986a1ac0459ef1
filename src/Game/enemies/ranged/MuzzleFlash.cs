namespace Vorax.Enemies;

/// <summary>Lets all cones of a muzzle flash share one material while each keeps its own look.</summary>
public sealed class MuzzleFlash : Component
{
    private static readonly ValueName[] Names =
        ["_InnerConeColor", "_InnerRadius", "_InnerOffset", "_OuterRadius", "_OuterOffset", "_NoiseStrength"];

    public List<MeshRenderer> muzzleFlashRenderers { get; } = [];

    protected override void OnCreate()
    {
        var values = new ValueBlock();
        for (int i = 1; i < muzzleFlashRenderers.Count; i++)
        {
            var renderer = muzzleFlashRenderers[i];
            foreach (var name in Names)
                values.Set(name, renderer.Materials[0].Values.Vector(name));
            renderer.SetMaterial(0, muzzleFlashRenderers[0].Materials[0]);
            renderer.Push(values, slot: 0);
        }
    }
}
