using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Hazards;

/// <summary>A lake that comes up with each wave and sinks when the wave is beaten. Nobody survives it.</summary>
internal static class RisingLavaTemplate
{
    private const float HalfWidth = 420;
    private const float Depth = 12;

    private static readonly Shader LavaShader = new("Rising lava")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        IsLit = false,
        CastsShadow = false,
        Surface = """
            vec2 seedOf(vec2 cell) { return fract(sin(vec2(dot(cell, vec2(127.1, 311.7)), dot(cell, vec2(269.5, 183.3)))) * 43758.5453); }

            void surface(in Point p, inout Surface s)
            {
                // Plates of crust that drift on what glows between them.
                vec2 at = p.position.xz / 26.0 + vec2(_Time.x * 0.02, _Time.x * 0.013);
                vec2 cell = floor(at);
                float nearest = 8.0;
                float second = 8.0;
                for (int x = -1; x <= 1; x++)
                {
                    for (int z = -1; z <= 1; z++)
                    {
                        vec2 other = cell + vec2(x, z);
                        vec2 seed = seedOf(other);
                        float away = distance(at, other + 0.5 + 0.42 * sin(_Time.x * 0.3 + seed * 6.28));
                        second = min(second, max(nearest, away));
                        nearest = min(nearest, away);
                    }
                }
                float crack = 1.0 - smoothstep(0.02, 0.22, second - nearest);
                s.emission = mix(_BaseColor.rgb, _EmissionColor.rgb, crack) + _EmissionColor.rgb * 0.03;
                s.fog = 0.6;
            }
            """,
    };

    private static readonly Mesh Lake = new MeshBuilder()
        .Face(new(-HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth), new(HalfWidth, 0, -HalfWidth))
        .Build("Rising lava");

    /// <param name="low">Height between the waves: below the ground, nobody sees it.</param>
    /// <param name="high">Height while a wave lasts.</param>
    /// <param name="crust">Dark, of the arena.</param>
    public static Template Between(float low, float high, Color crust) => new("Rising lava", root =>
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
        surface.Add<MeshRenderer>().Show(Lake, new Material(LavaShader)
            .With(Shaders.BaseColor, crust)
            .With(Shaders.EmissionColor, EnemyPalette.Amber.Lit(2.4f)));
    });
}
