/*
 * Gives each arc's shader a seed of its own, once at creation.
 */
namespace Vorax.Places;

/// <summary>Arcs side by side: each flickers in its own way.</summary>
public sealed class LightningGrid : Component
{
    private const int SeededSlots = 2;
    private const float IdsPerSeed = 1000;

    private static readonly ValueName Seed = "_Seed";

    public MeshRenderer[] arcRenderers = [];

    protected override void OnCreate()
    {
        foreach (var arc in arcRenderers)
        {
            var values = new ValueBlock();
            // Divides as floats, so neighbouring ids still differ: 1234 gives 1.234.
            values.Set(Seed, arc.Object.Id / IdsPerSeed);
            // Both material slots get the same seed.
            for (int slot = 0; slot < SeededSlots; slot++)
                arc.Push(values, slot);
        }
    }
}
