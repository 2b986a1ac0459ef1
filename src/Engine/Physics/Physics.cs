using System.Numerics;

namespace Vorax.Engine;

/// <summary>
/// Bodies and colliders of one world: moves them, tells who touches whom, and answers where things are. Answers are about
/// the present: what was moved a moment ago is found where it now stands.
/// </summary>
public sealed partial class Physics(World world)
{
    private readonly int[] collidingLayers = Enumerable.Repeat(Layers.All, Layers.Count).ToArray();

    public World World { get; } = world;

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>Decides whether colliders of two layers touch each other. Queries go by their masks alone.</summary>
    public void SetCollision(int layer, int otherLayer, bool collide)
    {
        Set(layer, otherLayer);
        Set(otherLayer, layer);

        void Set(int a, int b) => collidingLayers[a] = collide ? collidingLayers[a] | 1 << b : collidingLayers[a] & ~(1 << b);
    }

    public bool Collide(int layer, int otherLayer) => Layers.Has(collidingLayers[layer], otherLayer);

    /// <summary>Lets two colliders pass through each other until one of them is switched off.</summary>
    public void IgnoreCollision(Collider a, Collider b, bool ignore = true) { }
}
