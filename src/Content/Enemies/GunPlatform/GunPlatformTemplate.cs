using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// Glides to and fro and shoots without any time of flight, but only where its light points: whoever flies across leaves the
/// light behind.
/// </summary>
public static class GunPlatformTemplate
{
    private const float Reach = 170;

    public static readonly Template Template = new("Gun Platform", Build);

    internal static readonly EnemyKind Kind = new(3, Template) { Most = 10 };

    private static readonly Mesh GunForm = BuildGun();
    private static readonly EnemyLook Look = new(BuildSlab(), Tangerine);
    private static readonly Template Arrival = SpawnEffects.Make("Platform Arrival", Tangerine, Amber);
    private static readonly Template Death = DeathEffects.Make("Platform Death", Tangerine, Splinters(Hull, Plate, Tangerine), [Crumb(Plate)]);

    private static readonly Template Trail = Bolts.Streak("Platform Shot", Amber);

    private static void Build(GameObject root)
    {
        var platform = EnemyBody.AddTo<GrappleHitscanEnemy>(root, Look, radius: 2.6f);
        platform.healthMax = 4;
        platform.points = 150;
        platform.spawnEffectPrefab = Arrival;
        platform.deathEffectPrefab = Death;
        root.Add<PointOfInterest>();
        var way = root.Add<SentryMovement>();
        way.moveSpeed = 9;
        way.lookAtTargetDirection = false;
        way.destinationReachedHoldDuration = 2;

        var gun = new GameObject("Gun", root.Find(EnemyBody.Living)) { LocalPosition = new(0, 1.3f, 0) };
        root.Get<RendererColorManager>()!.renderers.Add(gun.Add<MeshRenderer>().Show(GunForm, Skin));
        gun.Add<LookAtPlayer>().rotationSpeed = 6;
        AddSight(gun);

        platform.hitscanTransform = gun;
        platform.hitscanLayerMask = Layers.Mask(Layers.Player, Layers.Environment, Layers.Obstacle);
        platform.hitscanDistance = Reach;
        platform.maxDistanceToShoot = Reach;
        platform.maxDegreesToShoot = 1.7f;
        platform.nearMissDistance = 8;
        platform.fireCooldownRange = new Vector2(1, 1.8f);
        platform.bulletTrailPrefab = Trail;
        platform.onHitscanFire.Add(() => platform.World.Sound.Post("Enemy_Play_Laser_Shot", platform.Object));
        platform.onHitscanNearMiss.Add(() => platform.World.Sound.Post("Play_Bullet_Near_Miss", platform.Object));
    }

    private static void AddSight(GameObject gun)
    {
        var sight = new GameObject("Sight", gun).Add<LineRenderer>();
        sight.UsesWorldSpace = false;
        sight.Width = Curve.Constant(0.14f);
        sight.Colors = new ColorGradient(Tangerine.Lit(2), Tangerine.WithAlpha(0));
        sight.SetPoints([new Vector3(0, 0, 2.4f), new Vector3(0, 0, Reach)]);
    }

    private static Mesh BuildSlab()
    {
        var mesh = new MeshBuilder()
            .Paint(Plate).Lathe(new(0, -0.35f, 0), new(0, 0.65f, 0), 6, new(0, 0), new(3, 0), new(3.4f, 0.3f), new(2.7f, 0.7f), new(0, 0.75f))
            .Paint(Hull).Cone(new(0, -0.3f, 0), new(0, -1.5f, 0), 1.2f, 0.5f, 6)
            .Paint(Shining(Amber)).Cone(new(0, -1.45f, 0), new(0, -1.8f, 0), 0.42f, 0.15f, 6);
        return mesh.Around(Vector3.UnitY, 3, static leg => leg
                .Paint(Edge).Box(new(3.5f, 0, 0), new(1.4f, 0.4f, 0.9f), 0.1f)
                .Paint(Shining(Tangerine)).Box(new(4.25f, 0, 0), new(0.16f, 0.3f, 0.7f)))
            .Build("Gun Platform");
    }

    private static Mesh BuildGun() => new MeshBuilder()
        .Paint(Edge).Cylinder(new(0.42f, 0, -0.4f), new(0.42f, 0, 2.5f), 0.2f, 6).Mirror()
        .Paint(Hull).Sphere(Vector3.Zero, 0.95f, 1)
        .Paint(Shining(Tangerine)).Crystal(new(0, 0.2f, 0.6f), new(0, 0.2f, 1.3f), 0.24f, 6)
        .Build("Platform Gun");
}
