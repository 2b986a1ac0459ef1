using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Engine;

namespace Vorax.Content.Hazards;

/// <summary>A lake that comes up with each wave and sinks when the wave is beaten. Nobody survives it.</summary>
public static class RisingLavaTemplate
{
    private const float HalfWidth = 420;
    private const float Depth = 12;

    private static readonly Material Molten = LavaShader.OfLake(VolcanoColors.Lava.Lit(1.15f), VolcanoColors.Gold.Lit(1.7f));

    private static readonly Mesh Lake = new MeshBuilder().Paint(VolcanoColors.Soot)
        .Face(new(-HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth), new(HalfWidth, 0, -HalfWidth))
        .Build("Rising lava");

    /// <param name="low">Height between the waves: below the ground, nobody sees it.</param>
    /// <param name="high">Height while a wave lasts.</param>
    public static Template Between(float low, float high) => new("Rising lava", root =>
    {
        var surface = new GameObject("Surface", root) { Layer = Layers.Trigger, LocalPosition = new(0, low, 0) };
        var lake = surface.Add<BoxCollider>();
        lake.Size = new Vector3(HalfWidth * 2, Depth, HalfWidth * 2);
        lake.Center = new Vector3(0, -Depth / 2, 0);
        lake.IsTrigger = true;
        var floor = surface.Add<RisingFloor>();
        floor.layerMask = Layers.Mask(Layers.Player, Layers.Enemy);
        floor.fallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Lava_Fall;
        floor.lowerPosition = low;
        floor.upperPosition = high;
        // Slow enough to climb away from.
        floor.risingDuration = 7;
        floor.fallingDuration = 4;
        floor.risingCurve = Curve.EaseInOut(0, 0, 1, 1);
        floor.fallingCurve = Curve.EaseInOut(0, 1, 1, 0);
        surface.Add<MeshRenderer>().Show(Lake, Molten);
    });
}
