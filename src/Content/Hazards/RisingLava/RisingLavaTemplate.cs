using Vorax.Content.Arenas;

namespace Vorax.Content.Hazards;

/// <summary>
/// A lake that comes up with each wave and sinks when the wave is beaten. Nobody survives it, unless he may fall as often as he likes: then
/// it burns him.
/// </summary>
public static class RisingLavaTemplate
{
    private const float HalfWidth = 420;
    private const float Depth = 12;

    /// <summary>What a dip costs whom it does not kill.</summary>
    private const float Burn = 1.25f;

    private static readonly Material Molten = LavaShader.OfLake(VolcanoColors.Lava.Lit(1.15f), VolcanoColors.Gold.Lit(1.7f));

    private static readonly Mesh Lake = new MeshBuilder().Paint(VolcanoColors.Soot)
        .Face(new(-HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth), new(HalfWidth, 0, -HalfWidth))
        .Build("Rising lava");

    /// <summary>The same for a lake that stays where it is.</summary>
    public static readonly Template Burns = new("Burning lava", static root => root.Add<BurnsWhoComesBack>());

    /// <param name="low">Height between the waves: below the ground, nobody sees it.</param>
    /// <param name="high">Height while the first wave lasts.</param>
    /// <param name="more">Metres by which each wave lifts it higher.</param>
    /// <param name="highest">No wave lifts it higher than that.</param>
    /// <param name="spit">What comes out of it, wherever it stands.</param>
    public static Template Between(float low, float high, float more = 0, float highest = float.PositiveInfinity, Template? spit = null) => new("Rising lava", root =>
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
        floor.additionalHeightPerWave = more;
        floor.highestPosition = highest;
        // Slow enough to climb away from.
        floor.risingDuration = 7;
        floor.fallingDuration = 4;
        floor.risingCurve = Curve.EaseInOut(0, 0, 1, 1);
        floor.fallingCurve = Curve.EaseInOut(0, 1, 1, 0);
        surface.Add<MeshRenderer>().Show(Lake, Molten);
        surface.Add<BurnsWhoComesBack>();
        spit?.Build().SetParent(surface, keepWorldPose: false);
    });

    private sealed class BurnsWhoComesBack : Component
    {
        private GrapplePlayer? player;

        protected override void OnStart()
        {
            player = EntityManager.Instance?.player;
            if (player is not null)
                player.OnRespawn += Hurt;
        }

        protected override void OnDestroy()
        {
            if (player is not null)
                player.OnRespawn -= Hurt;
        }

        // Not as a fall, or it would bring him back once more.
        private void Hurt() => player!.DamageSteadily(null, DamageTypes.Other, Burn);
    }
}
