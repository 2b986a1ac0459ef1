namespace Vorax.Content.Arenas;

/// <summary>The deep: light from above, bubbles, and somebody who comes out of the dark.</summary>
internal static class UnderWater
{
    private const float Radius = 120;
    private const float Sight = 46;

    /// <summary>The last that one sees is the inside of its mouth.</summary>
    private static readonly Vector3 SharkFrom = new(-13, -2, 50);
    private static readonly Vector3 SharkTo = new(0, 1.5f, 3);

    private static readonly Shader WaterShader = new("Deep water")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Shaders.EmissionColor, Vector4.One)],
        IsLit = false,
        HasFog = false,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec3 way = -p.view;
                float up = 0.5 + 0.5 * way.y;
                float around = atan(way.x, way.z);
                float time = _Time.x * 0.5;
                float rays = sin(around * 7.0 + time) * sin(around * 17.0 - time * 1.7) + sin(around * 31.0 + time * 2.3) * 0.4;
                float shaft = smoothstep(0.1, 1.1, rays) * smoothstep(-0.1, 0.7, way.y);
                s.emission = mix(_BaseColor.rgb, _EmissionColor.rgb, pow(up, 2.5)) + _EmissionColor.rgb * (0.55 * shaft + 1.6 * pow(max(way.y, 0.0), 12.0));
            }
            """,
    };

    public static WaterFallingSequenceController Add(GameObject stage, Color deep, Color light)
    {
        var fall = stage.Add<WaterFallingSequenceController>();
        fall.underwaterFogSettings = new HeightFog.FogSettings
        {
            linearFogStart = 3,
            linearFogEnd = Sight,
            linearDefaultColor = Color.Lerp(deep, light, 0.22f),
            heightFactor1 = 0,
        };
        var bubbles = new GameObject("Bubbles", stage) { LocalPosition = new(0, -3, 4), LocalRotation = Maths.Euler(-90, 0, 0) };
        bubbles.SetActive(false);
        fall.particleSystems = [Bubbles(bubbles, light)];
        // All that is seen of the water comes and goes with them.
        var water = new Material(WaterShader).With(Shaders.BaseColor, deep.Lit(0.7f)).With(Shaders.EmissionColor, light);
        new GameObject("Water", bubbles).Add<MeshRenderer>().Show(new MeshBuilder().Sphere(Vector3.Zero, Radius, 2).Build("Water"), water).CastsShadow = false;

        var shark = new GameObject("Shark", stage);
        shark.SetActive(false);
        shark.LocalScale = new Vector3(1.5f);
        SharkForm.AddTo(shark, Color.Lerp(deep, light, 0.7f), Color.Lerp(light, Color.White, 0.75f));
        fall.shark = shark.Add<SharkUnderwater>();
        fall.shark.positionLerpCurve = Curve.Through((0, 0), (0.45f, 0.3f), (1, 1));
        fall.shark.startPositionTransform = new GameObject("From", stage) { LocalPosition = SharkFrom };
        fall.shark.endPositionTransform = new GameObject("To", stage) { LocalPosition = SharkTo };
        return fall;
    }

    private static ParticleSystem Bubbles(GameObject on, Color light)
    {
        var bubbles = on.Add<ParticleSystem>();
        bubbles.Look = ParticleLook.Ring;
        bubbles.Loops = true;
        bubbles.Bursts.Add(new ParticleBurst(90));
        bubbles.RatePerSecond = 45;
        bubbles.Shape = EmissionShape.Cone(25, 5);
        bubbles.Speed = new Spread(1.5f, 6);
        bubbles.Life = new Spread(1, 2.6f);
        bubbles.Size = new Spread(0.06f, 0.4f);
        bubbles.Turbulence = 6;
        bubbles.Color = Color.Lerp(light, Color.White, 0.5f).Lit(1.3f);
        return bubbles;
    }
}
