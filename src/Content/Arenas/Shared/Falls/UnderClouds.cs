namespace Vorax.Content.Arenas;

/// <summary>A sky without a ground: clouds rush upwards, and far below something glows and grows.</summary>
internal static class UnderClouds
{
    private const float Radius = 160;
    private const float FallTime = 4;

    /// <summary>How far the fall has come, 0 to 1.</summary>
    private static readonly ValueName Progress = "_Progress";

    private static readonly Shader SkyShader = new("Lower sky")
    {
        Values =
        [
            new ShaderValue(Shaders.BaseColor, Vector4.One),
            new ShaderValue(Shaders.OverlayColor, Vector4.One),
            new ShaderValue(Shaders.EmissionColor, Vector4.One),
            new ShaderValue(Progress, Vector4.Zero),
        ],
        IsLit = false,
        HasFog = false,
        Sides = Sides.Both,
        Surface = """
            float chance(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }

            float cloud(vec2 at)
            {
                vec2 cell = floor(at);
                vec2 part = fract(at);
                part *= part * (3.0 - 2.0 * part);
                return mix(
                    mix(chance(cell), chance(cell + vec2(1.0, 0.0)), part.x),
                    mix(chance(cell + vec2(0.0, 1.0)), chance(cell + vec2(1.0, 1.0)), part.x), part.y);
            }

            void surface(in Point p, inout Surface s)
            {
                vec3 way = -p.view;
                float around = atan(way.x, way.z) * 3.8197186;
                // Walls of cloud that stream upwards.
                float height = way.y / max(length(way.xz), 0.15);
                float rise = _Progress.x * 9.0;
                float heaps = cloud(vec2(around, height * 2.2 - rise)) * 0.6 + cloud(vec2(around * 2.0 + 7.0, height * 5.0 - rise * 1.8)) * 0.4;
                float wall = smoothstep(0.42, 0.75, heaps) * smoothstep(-1.6, 0.3, height);
                vec3 color = mix(_BaseColor.rgb, _OverlayColor.rgb, wall * 0.85 + 0.15 * smoothstep(-0.2, 1.0, way.y));
                // What waits below.
                float glow = pow(0.5 - 0.5 * way.y, mix(7.0, 2.2, min(_Progress.x * 1.5, 1.0)));
                s.emission = color + _EmissionColor.rgb * glow * (0.5 + 1.1 * heaps);
            }
            """,
    };

    public static CloudsFallingSequenceController Add(GameObject stage, Color dark, Color cloud, Color glow)
    {
        var fall = stage.Add<CloudsFallingSequenceController>();
        fall.fallingFogSettings = new HeightFog.FogSettings
        {
            linearFogStart = 20,
            linearFogEnd = 300,
            linearDefaultColor = Color.Lerp(dark, cloud, 0.5f),
            heightFactor1 = 0,
        };
        fall.fallingParticles = Rush(new GameObject("Rush", stage) { LocalPosition = new(0, -30, 8), LocalRotation = Maths.Euler(-90, 0, 0) }, cloud);

        var sky = new GameObject("Lower sky", stage);
        sky.SetActive(false);
        var material = new Material(SkyShader)
            .With(Shaders.BaseColor, dark)
            .With(Shaders.OverlayColor, cloud)
            .With(Shaders.EmissionColor, glow.Lit(1.6f));
        var shown = sky.Add<MeshRenderer>().Show(new MeshBuilder().Sphere(Vector3.Zero, Radius, 2).Build("Lower sky"), material);
        shown.CastsShadow = false;
        var values = new ValueBlock();
        var falling = new Clip(FallTime)
            .Move(Animated.Presence(sky), static _ => true)
            .Move(Animated.Float(0, Show), static seconds => seconds / FallTime);
        fall.backgroundAnimator = stage.Add<Animator>();
        fall.backgroundAnimator.Base.State("Falling", falling);
        fall.backgroundAnimator.Enabled = false;
        return fall;

        void Show(float progress)
        {
            values.Set(Progress, progress);
            shown.Push(values);
        }
    }

    private static ParticleSystem Rush(GameObject on, Color cloud)
    {
        var rush = on.Add<ParticleSystem>();
        rush.PlaysWhenEnabled = false;
        rush.Loops = true;
        rush.WarmUp = 0.6f;
        rush.Look = ParticleLook.Glow;
        rush.Glow = 0.3f;
        rush.RatePerSecond = 90;
        rush.Shape = EmissionShape.Cone(0, 22);
        rush.Speed = new Spread(70, 110);
        rush.Life = 0.9f;
        rush.Size = new Spread(0.5f, 7);
        rush.Stretch = 0.16f;
        rush.Color = Color.Lerp(cloud, Color.White, 0.3f).WithAlpha(0.3f);
        rush.ColorOverLife = new ColorGradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (0.7f, Color.White), (1, Color.White.WithAlpha(0)));
        return rush;
    }
}
