using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// A long barrel that stands in the air and follows you. Its bullets need no time at all, yet it turns slowly: whoever keeps flying across
/// its line is safe, whoever hangs still is not.
/// </summary>
public static class SharpshooterTemplate
{
    private const float Reach = 220;
    private const float ChargeSeconds = 0.9f;

    public static readonly Template Template = new("Sharpshooter", Build);

    internal static readonly EnemyKind Kind = new(4, Template) { Most = 8 };

    private static readonly EnemyLook Look = new(BuildMesh(), Violet);
    private static readonly Template Arrival = SpawnEffects.Make("Sharpshooter Arrival", Violet, White);
    private static readonly Template Death = DeathEffects.Make("Sharpshooter Death", Violet, Splinters(Hull, Plate, Violet), [Crumb(Plate)]);
    private static readonly Template Trail = Bolts.Streak("Sharpshooter Shot", Violet);

    private static readonly ValueName InnerColor = "_InnerConeColor";
    private static readonly ValueName InnerRadius = "_InnerRadius";
    private static readonly ValueName InnerOffset = "_InnerOffset";
    private static readonly ValueName OuterRadius = "_OuterRadius";
    private static readonly ValueName OuterOffset = "_OuterOffset";
    private static readonly ValueName Noise = "_NoiseStrength";

    /// <summary>Fire in a cone: a bright one within a wider one, both torn at their rims.</summary>
    private static readonly Shader FireShader = new("Muzzle fire")
    {
        Values =
        [
            new ShaderValue(InnerColor, Vector4.One), new ShaderValue(InnerRadius, new Vector4(0.3f, 0, 0, 0)), new ShaderValue(InnerOffset, default),
            new ShaderValue(OuterRadius, Vector4.One), new ShaderValue(OuterOffset, default), new ShaderValue(Noise, default),
        ],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            float cone(vec3 at, float radius, float offset)
            {
                float along = at.z - offset;
                float torn = 1.0 + _NoiseStrength.x * sin(atan(at.y, at.x) * 6.0 + at.z * 9.0);
                float wide = radius * torn * max(1.0 - along, 0.0);
                return along < 0.0 ? 0.0 : smoothstep(wide, wide * 0.3, length(at.xy));
            }

            void surface(in Point p, inout Surface s)
            {
                float inner = cone(p.local, _InnerRadius.x, _InnerOffset.x);
                float outer = cone(p.local, _OuterRadius.x, _OuterOffset.x);
                s.emission = _InnerConeColor.rgb * (inner * 2.0 + outer * 0.5);
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    /// <summary>Three planes through one line.</summary>
    private static readonly Mesh FireForm = new MeshBuilder()
        .Around(Vector3.UnitZ, 3, static plane => plane.Face(new(-1, 0, 0), new(-1, 0, 1), new(1, 0, 1), new(1, 0, 0)))
        .Build("Muzzle fire");

    // Along the barrel, and out of the two vents beside it.
    private static readonly Template Flash = new("Sharpshooter Flash", static root =>
    {
        var flash = root.Add<MuzzleFlash>();
        AddFire(flash, 0, new(2.2f, 2.2f, 7), noise: 0.25f);
        AddFire(flash, 75, new(1.1f, 1.1f, 3), noise: 0.5f);
        AddFire(flash, -75, new(1.1f, 1.1f, 3), noise: 0.5f);
    });

    private static void AddFire(MuzzleFlash flash, float turn, Vector3 size, float noise)
    {
        var cone = new GameObject("Fire", flash.Object) { LocalRotation = Maths.Euler(0, turn, 0), LocalScale = size };
        var light = new Material(FireShader).With(InnerColor, Color.Lerp(Violet, White, 0.5f).Lit(4)).With(InnerRadius, 0.35f).With(OuterRadius, 0.9f).With(Noise, noise);
        flash.muzzleFlashRenderers.Add(cone.Add<MeshRenderer>().Show(FireForm, light));
    }

    private static void Build(GameObject root)
    {
        var enemy = EnemyBody.AddTo<Sharpshooter>(root, Look, radius: 2.2f);
        enemy.healthMax = 3;
        enemy.points = 200;
        enemy.enemyPriority = 3;
        // Whoever rams it throws it off, spinning.
        enemy.meleeBehaviour = MeleeBehaviour.Knockback;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = Death;
        root.Add<MovementController>().movementSettings = new MovementSettings { rotationSpeed = 4 };
        root.Add<MakeWay>();
        root.Add<PointOfInterest>();

        var muzzle = new GameObject("Gun", root) { LocalPosition = new(0, 0, 4.6f) };
        var gun = muzzle.Add<Gun>();
        gun.gunBarrelTransforms.Add(muzzle);
        gun.gunData = new() { muzzleFlashPrefab = Flash, bulletTrailPrefab = Trail };
        gun.onFire.Add(() => gun.World.Sound.Post("Enemy_Play_Laser_Shot", gun.Object));
        var bursts = root.Add<GunController>();
        bursts.bulletSettings = new BulletSettings
        {
            hitMask = Layers.Mask(Layers.Player, Layers.Environment, Layers.Obstacle),
            range = Reach,
            spread = 1.5f,
            chargeUpDuration = ChargeSeconds,
        };
        bursts.fireDuration = ChargeSeconds * 2.5f;
        bursts.fireCooldownRange = new Vector2(1.2f, 2.2f);
        bursts.predictedPositionLeadTime = 0.12f;
        bursts.chargeEffect = AddSight(muzzle);
    }

    /// <summary>Shows where it aims while it gathers for a shot.</summary>
    private static GameObject AddSight(GameObject muzzle)
    {
        var sight = new GameObject("Sight", muzzle);
        EffectLibrary.Gather(sight, Violet, 2.5f);
        var line = sight.Add<LineRenderer>();
        line.UsesWorldSpace = false;
        line.Width = Curve.Constant(0.07f);
        line.Colors = new ColorGradient(Violet.Lit(2.2f), Violet.WithAlpha(0));
        line.SetPoints([Vector3.Zero, new Vector3(0, 0, Reach)]);
        return sight;
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Crystal(new(0, 0, -2.6f), new(0, 0, 1.2f), 1.15f, 6, 0.35f)
            .Paint(Plate).Cylinder(new(0, 0, 0.6f), new(0, 0, 4.3f), 0.32f, 6)
            .Paint(Shining(Violet)).Torus(new(0, 0, 4.2f), Vector3.UnitZ, 0.5f, 0.14f, 10, 4)
            .Paint(Shining(White)).Sphere(new(0, 0.75f, 0.2f), 0.3f, 1);
        return mesh.Around(Vector3.UnitZ, 3, static fin => fin
                .Paint(Edge).Extrude([new(-0.18f, 0.9f), new(-0.12f, 3.4f), new(0.12f, 3.4f), new(0.18f, 0.9f)], 0.3f)
                .Paint(Shining(Violet)).Crystal(new(0, 3.3f, 0), new(0, 4, 0), 0.22f, 4))
            .Build("Sharpshooter");
    }
}
