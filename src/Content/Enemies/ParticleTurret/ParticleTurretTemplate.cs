using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A great horn that stands in the air and pours embers in the player's way: they close it for some seconds.</summary>
public static class ParticleTurretTemplate
{
    public static readonly Template Template = new("Particle Turret", Build);

    internal static readonly EnemyKind Kind = new(3, Template) { Most = 10 };

    private static readonly EnemyLook Look = new(BuildMesh(), Coral);
    private static readonly Template Arrival = SpawnEffects.Make("Turret Arrival", Coral, Amber);
    private static readonly Template Death = DeathEffects.Make("Turret Death", Coral, Splinters(Hull, Plate, Coral), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var turret = EnemyBody.AddTo<GrappleProjectileEnemy>(root, Look, radius: 2.5f);
        turret.healthMax = 5;
        turret.points = 150;
        turret.spawnEffectPrefab = Arrival;
        turret.deathEffectPrefab = Death;
        root.Add<PointOfInterest>();
        var aim = root.Add<LookAtPlayer>();
        aim.rotationSpeed = 3;
        aim.extrapolate = true;
        aim.extrapolationTime = 1;

        turret.projectileDamage = 1;
        turret.fireRate = 0.09f;
        turret.fireDuration = 2.4f;
        turret.fireCooldownRange = new Vector2(2, 3.5f);
        turret.projectileParticles = AddEmbers(root);
        turret.onProjectileFire.Add(() => turret.World.Sound.Post("Enemy_Play_Laser_Shot", turret.Object));
    }

    private static ParticleSystem AddEmbers(GameObject root)
    {
        var mouth = new GameObject("Mouth", root) { LocalPosition = new(0, 0, 2.6f) };
        var embers = mouth.Add<ParticleSystem>();
        embers.PlaysWhenEnabled = false;
        embers.Capacity = 90;
        embers.Shape = EmissionShape.Cone(16);
        embers.Look = ParticleLook.Glow;
        embers.Speed = new Spread(75, 100);
        embers.Drag = 0.12f;
        embers.Life = new Spread(2.6f, 3.4f);
        embers.Size = new Spread(2.4f, 3.4f);
        embers.Color = Coral.Lit(4);
        embers.OtherColor = Amber.Lit(4);
        embers.SizeOverLife = Curve.Through((0, 0.5f), (0.1f, 1), (0.85f, 1), (1, 0));
        embers.CollisionMask = Layers.Mask(Layers.Player, Layers.Environment, Layers.Obstacle);
        embers.CollisionRadius = 3;
        embers.DiesOnCollision = true;
        mouth.Add<ParticleSystemCollisionUtility>();
        return embers;
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Plate).Lathe(new(0, 0, -2.4f), new(0, 0, -1.4f), 8, new(0, 0), new(0.7f, 0.3f), new(0.85f, 2.2f), new(1.5f, 3.7f), new(2.8f, 5))
            .Paint(Hull).Lathe(new(0, 0, 0.65f), new(0, 0, 1.65f), 8, new(2.8f, 1.9f), new(1.2f, 0.7f), new(0, 0))
            .Paint(Shining(Coral)).Torus(new(0, 0, 2.55f), Vector3.UnitZ, 2.75f, 0.16f, 8, 4)
            .Paint(Shining(Amber)).Sphere(new(0, 0, 1), 0.7f, 1);
        return mesh.Around(Vector3.UnitZ, 3, static fin => fin
                .Paint(Edge).Crystal(new(0, 0.6f, -1), new(0, 2.6f, -3.6f), 0.28f, 4, 0.3f))
            .Build("Particle Turret");
    }
}
