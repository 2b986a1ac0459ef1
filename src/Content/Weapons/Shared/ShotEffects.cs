namespace Vorax.Content.Weapons;

/// <summary>What a shot of the player shows on its way.</summary>
internal static class ShotEffects
{
    public static readonly Template MuzzleFlash = new("Muzzle flash", BuildMuzzleFlash);

    public static readonly Template Trail = new("Bullet trail", static trail => BuildTrail(trail, 0.022f, PlayerColors.Heat.Lit(4)));

    /// <summary>Those of a kill streak are thick and white-hot.</summary>
    public static readonly Template StreakTrail = new("Streak trail", static trail => BuildTrail(trail, 0.06f, PlayerColors.Streak.Lit(7)));

    /// <summary>Where the player strikes an enemy with his body.</summary>
    public static readonly Template Ram = new("Ram", BuildRam);

    /// <summary>Where a blink ends.</summary>
    public static readonly Template BlinkEnd = new("Blink end", BuildBlinkEnd);

    /// <summary>Degrees by which a muzzle flash trembles.</summary>
    private const float Flicker = 14;

    private static readonly Mesh FlashMesh = BuildFlashMesh();

    private static readonly Mesh TrailMesh = new MeshBuilder().Cylinder(Vector3.Zero, Vector3.UnitZ, 0.5f, 6).Build("Bullet trail");

    private const string Fading = """
        void surface(in Point p, inout Surface s)
        {
            float age = clamp((_Time.x - _StartTime.x) / _Life.x, 0.0, 1.0);
            float along = p.uv.y;
            float head = smoothstep(age * 1.3 - 0.3, age * 1.3, along);
            s.emission = _BaseColor.rgb * head * (1.0 - age) * (1.0 - age);
        }
        """;

    private static readonly Shader TrailShader = new("Bullet trail")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), ("_StartTime", 0), ("_Life", 0.16f)],
        HasFog = false,
        Blend = Blend.Additive,
        Surface = Fading,
    };

    private static void BuildRam(GameObject ram)
    {
        // Right before the eyes: sparks that fly past, and no light that would hide what comes next.
        EffectLibrary.Shockwave(ram, PlayerColors.Heat.Lit(0.4f), 5, 0.3f);
        EffectLibrary.Sparks(ram, PlayerColors.Heat, 36, 55);
        ram.Add<DespawnAfterDelay>().delay = 1;
    }

    private static void BuildBlinkEnd(GameObject end)
    {
        EffectLibrary.Shockwave(end, PlayerColors.Light.Lit(0.3f), 8, 0.4f);
        var streaks = EffectLibrary.Sparks(end, PlayerColors.Light.Lit(0.6f), 26, 60);
        streaks.Shape = EmissionShape.Cone(50);
        streaks.Gravity = Vector3.Zero;
        end.Add<DespawnAfterDelay>().delay = 1;
    }

    private static void BuildTrail(GameObject trail, float width, Color color)
    {
        trail.Add<MeshRenderer>().Show(TrailMesh, new Material(TrailShader).With(Shaders.BaseColor, color));
        trail.Add<BulletTrail>().scale = width;
        trail.Add<DespawnAfterDelay>().delay = 0.2f;
    }

    private static Mesh BuildFlashMesh()
    {
        var mesh = new MeshBuilder();
        mesh.Crystal(Vector3.Zero, new(0, 0, 0.2f), 0.017f, 6, 0.3f);
        mesh.Around(Vector3.UnitZ, 5, static ray => ray.Crystal(new(0, 0, 0.01f), new(0, 0.06f, 0.045f), 0.008f, 4, 0.35f));
        return mesh.Build("Muzzle flash");
    }

    private static void BuildMuzzleFlash(GameObject flash)
    {
        var flame = new GameObject("Flame", flash);
        flame.Add<MeshRenderer>().Show(FlashMesh, new Material(Shaders.Unlit, "Muzzle flash").With(Shaders.BaseColor, PlayerColors.Heat.Lit(6)));
        flame.Add<JitterRotation>().amountDegrees = Flicker;
        var light = flash.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = PlayerColors.Heat;
        light.Range = 6;
    }
}
