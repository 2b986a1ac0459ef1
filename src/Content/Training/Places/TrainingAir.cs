using Vorax.Content.Arenas;

namespace Vorax.Content.Training;

/// <summary>A low sun ahead, mist on the sea, and a sky that turns from gold to night.</summary>
internal static class TrainingAir
{
    private const float SeaRadius = 6000;

    private static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.3f, 0.2f, 1));

    private static readonly Shader SeaShader = new("Sea")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_Glitter", Vector4.One)],
        IsLit = false,
        Surface = """
            float random(vec2 cell)
            {
                return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
            }

            float bumps(vec2 at)
            {
                vec2 cell = floor(at);
                vec2 part = at - cell;
                part = part * part * (3.0 - 2.0 * part);
                return mix(
                    mix(random(cell), random(cell + vec2(1.0, 0.0)), part.x),
                    mix(random(cell + vec2(0.0, 1.0)), random(cell + vec2(1.0, 1.0)), part.x), part.y);
            }

            float ripple(vec2 at, float time)
            {
                return bumps(at * 0.07 + time * vec2(0.11, 0.17)) * 4.0 + bumps(at * vec2(0.21, 0.16) - time * vec2(0.31, 0.12)) * 1.7
                    + bumps(at * vec2(0.5, 0.62) + time * vec2(0.2, 0.6)) * 0.6;
            }

            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz;
                float here = ripple(at, _Time.x);
                // Waves finer than a pixel would only flicker.
                float rough = 0.2 / (1.0 + dot(fwidth(at), vec2(0.35)));
                vec3 normal = normalize(vec3(
                    (ripple(at + vec2(1.0, 0.0), _Time.x) - here) * -rough, 1.0, (ripple(at + vec2(0.0, 1.0), _Time.x) - here) * -rough));
                vec3 mirrored = reflect(-p.view, normal);
                mirrored.y = abs(mirrored.y);
                float grazing = pow(1.0 - max(dot(normal, p.view), 0.0), 4.0);
                float sun = pow(max(dot(mirrored, _MainLightDirection), 0.0), 160.0);
                s.emission = mix(_BaseColor.rgb, sky(mirrored), 0.15 + 0.75 * grazing) + _Glitter.rgb * sun;
            }
            """,
    };

    public static void Build()
    {
        Air.Build(
            TowardsSun,
            TrainingColors.Gold.Lit(2.4f),
            static sky =>
            {
                sky.skyTop = TrainingColors.Night;
                sky.skyHorizon = TrainingColors.Rose;
                sky.skyBottom = TrainingColors.Dusk;
                sky.ambientTop = TrainingColors.Dusk.Lit(1.5f);
                sky.ambientBottom = TrainingColors.Rose.Lit(0.28f);
                sky.rim = TrainingColors.Rose.Lit(0.7f);
                sky.sunSize = 5;
            },
            new HeightFog.FogSettings
            {
                linearFogStart = 250,
                linearFogEnd = 2600,
                linearDefaultColor = Color.Lerp(TrainingColors.Rose, TrainingColors.Dusk, 0.35f),
                heightFactor1 = 0.005f,
                heightFactor2 = 0.035f,
                heightDefaultColor = Color.Lerp(TrainingColors.Rose, TrainingColors.Dusk, 0.55f),
                lightColor = TrainingColors.Gold.Lit(0.75f),
                lightExponent = 14,
            });
        Clouds.Build(Color.Lerp(TrainingColors.Dusk, TrainingColors.Rose, 0.3f), Color.Lerp(TrainingColors.Rose, TrainingColors.Gold, 0.45f));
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
