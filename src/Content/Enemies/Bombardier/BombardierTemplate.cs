using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Spits balls of fire that swell on their way and stop at nothing: leave their line, for no wall helps.</summary>
public static class BombardierTemplate
{
    private const float Speed = 130;
    private const float Mass = 1;
    private const float LargestBall = 10;
    private const float BallRadius = 0.5f;

    public static readonly Template Template = new("Bombardier", Build);

    private static readonly EnemyLook Look = new(BuildMesh(), Lemon);
    private static readonly Template Arrival = SpawnEffects.Make("Bombardier Arrival", Lemon, White);
    private static readonly Template Death = DeathEffects.Make("Bombardier Death", Lemon, Splinters(Hull, Plate, Lemon), [Crumb(Plate)], size: 1.4f);
    private static readonly Template Flash = Bolts.Flash("Bombardier Flash", Lemon);

    private static readonly Mesh Core = new MeshBuilder { CreaseDegrees = 180 }.Sphere(Vector3.Zero, BallRadius * 0.7f, 2).Build("Fireball core");

    private static readonly Template Ball = new("Swelling ball", static root =>
    {
        root.Layer = Layers.EnemyShot;
        root.Add<MeshRenderer>().Show(Core, new Material(Shaders.Unlit) { Color = Color.Lerp(Lemon, White, 0.5f).Lit(3) });
        Halo.AddTo(root, Halo.Of(Lemon.Lit(1.1f), LargestBall * 1.5f, 0.02f, isBehind: true));
        var body = root.Add<Body>();
        body.Mass = Mass;
        body.UseGravity = false;
        var reach = root.Add<SphereCollider>();
        reach.Radius = BallRadius;
        reach.IsTrigger = true;
        var shot = root.Add<ChargedProjectile>();
        shot.damageLayerMask = Layers.Mask(Layers.Player);
        shot.lifetime = 4.5f;
        shot.scaleSpeed = 14;
        shot.targetScale = LargestBall;
        AddWake(root);
    });

    /// <summary>Air that it tears along: one sees which way it flies.</summary>
    private static void AddWake(GameObject ball)
    {
        var streaks = new GameObject("Wake", ball).Add<ParticleSystem>();
        streaks.Look = ParticleLook.Spark;
        streaks.Shape = EmissionShape.Shell(BallRadius * 5);
        streaks.Life = new Spread(0.2f, 0.45f);
        streaks.Speed = new Spread(0, 2);
        streaks.Size = new Spread(0.015f, 0.035f);
        streaks.Color = Lemon.Lit(1.5f);
        streaks.Capacity = 60;
        var wind = streaks.Object.Add<WindParticles>();
        wind.rateOverDistanceRange = (0.1f, 0.6f);
        wind.lengthScaleMultiplier = 0.012f;
    }

    private static void Build(GameObject root)
    {
        var enemy = GruntTemplates.Build<Grunt>(root, Look, Ball, Flash);
        enemy.healthMax = 6;
        enemy.points = 250;
        enemy.enemyPriority = 3;
        enemy.meleeBehaviour = MeleeBehaviour.Knockback;
        enemy.spawnEffectPrefab = Arrival;
        enemy.deathEffectPrefab = Death;
        var launcher = root.Get<LauncherController>()!;
        launcher.projectileSettings = new ProjectileSettings { prefab = Ball, force = Speed * Mass, cooldown = 0.9f, chargeUpDuration = 0.5f, spread = 1 };
        launcher.fireDuration = 2;
        launcher.predictedPositionLeadTime = 0.6f;
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Sphere(new(0, 0, -0.5f), 1.7f, 1)
            .Paint(Plate).Lathe(new(0, 0, 0.4f), new(0, 0, 2.6f), 8, new(0.9f, 0), new(1, 0.5f), new(1.5f, 1), new(1.1f, 1), new(0.7f, 0.6f), new(0, 0.5f))
            .Paint(Shining(Lemon)).Sphere(new(0, 0, 1.7f), 0.62f, 1);
        return mesh.Around(Vector3.UnitZ, 4, static horn => horn
                .Paint(Edge).Cone(new(1.1f, 1.1f, -0.6f), new(2.1f, 2.1f, -2.4f), 0.5f, 0.08f, 5))
            .Build("Bombardier");
    }
}
