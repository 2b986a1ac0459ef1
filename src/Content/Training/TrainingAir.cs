using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A low sun ahead, mist on the sea, and a sky that turns from gold to night.</summary>
internal static class TrainingAir
{
    private const float SeaRadius = 6000;

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.3f, 0.2f, 1));

    private static readonly Shader SeaShader = new("Sea")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_Glitter", Vector4.One)],
        CastsShadow = false,
        IsLit = false,
        Surface = """
            float ripple(vec2 at, float time)
            {
                return sin(at.x * 0.11 + time * 0.7) + sin(at.y * 0.083 - time * 0.5 + at.x * 0.04)
                    + sin((at.x + at.y) * 0.31 + time * 1.3) * 0.5 + sin((at.x - at.y * 1.3) * 0.53 - time * 1.7) * 0.35;
            }

            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz;
                float here = ripple(at, _Time.x);
                vec3 normal = normalize(vec3(
                    (ripple(at + vec2(1.0, 0.0), _Time.x) - here) * -0.14, 1.0, (ripple(at + vec2(0.0, 1.0), _Time.x) - here) * -0.14));
                vec3 mirrored = reflect(-p.view, normal);
                mirrored.y = abs(mirrored.y);
                float grazing = pow(1.0 - max(dot(normal, p.view), 0.0), 4.0);
                float sun = pow(max(dot(mirrored, _MainLightDirection), 0.0), 220.0);
                s.emission = mix(_BaseColor.rgb, sky(mirrored), 0.15 + 0.75 * grazing) + _Glitter.rgb * sun;
            }
            """,
    };

    public static void Build(World world)
    {
        var sun = new GameObject("Sun") { Rotation = Maths.LookRotation(-TowardsSun) };
        sun.Add<Light>().Color = TrainingColors.Gold.Lit(2.4f);
        sun.Enter();

        var air = world.Drawing.Atmosphere;
        air.SkyTop = TrainingColors.Night;
        air.SkyHorizon = TrainingColors.Rose;
        air.SkyBottom = TrainingColors.Dusk;
        air.AmbientTop = TrainingColors.Dusk.Lit(1.5f);
        air.AmbientBottom = TrainingColors.Rose.Lit(0.28f);
        air.Rim = TrainingColors.Rose.Lit(0.7f);
        air.FogStart = 250;
        air.FogEnd = 2600;
        air.FogColor = Color.Lerp(TrainingColors.Rose, TrainingColors.Dusk, 0.35f);
        air.GroundFogColor = Color.Lerp(TrainingColors.Rose, TrainingColors.Dusk, 0.55f);
        air.GroundFogDensity = 0.005f;
        air.GroundFogFalloff = 0.035f;
        air.FogLight = TrainingColors.Gold.Lit(0.75f);
        air.FogLightExponent = 14;
        world.Drawing.Sky = new Material(Shaders.Sky);
        BuildSea();
    }

    private static void BuildSea()
    {
        var disc = new MeshBuilder().Lathe(new(0, -1, 0), Vector3.Zero, 48, new(SeaRadius, 1), new(0, 1)).Build("Sea");
        var sea = new GameObject("Sea");
        var material = new Material(SeaShader)
            .With(Shaders.BaseColor, TrainingColors.Night)
            .With("_Glitter", TrainingColors.Gold.Lit(5));
        sea.Add<MeshRenderer>().Show(disc, material);
        sea.Enter();
    }
}
