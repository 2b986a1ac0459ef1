/*
 * Sets up a bomb that bursts in two steps. Build makes the large one, a ClusterGrenade that can be
 * shot and that holds Bomblet as its clusterPrefab; each bomblet is a thrown body with a
 * TimedGrenade and a short fuse of its own. The two steps have separate ranges and explosions, so
 * either can be changed alone.
 */
using Vorax.Content.Enemies;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Hazards;

/// <summary>A load that somebody left in the air. Shot amid a flock it throws smaller ones to all sides, and little is left of the flock.</summary>
public static class ClusterBombTemplate
{
    private const float Range = 9;
    /// <summary>
    /// Wider than the range of the bomb itself, so most of the ground is covered by the second
    /// step.
    /// </summary>
    private const float BombletRange = 14;
    private const float BombletMass = 62;

    public static readonly Template Template = new("Cluster bomb", Build);

    internal static readonly EnemyKind Kind = new(1, Template) { Most = 10 };

    private static readonly EnemyLook Look = new(BuildMesh(), Gold);
    private static readonly Template Arrival = SpawnEffects.Make("Cluster bomb arrival", Gold, White);
    private static readonly Template Blast = Explosions.Make("Cluster bomb blast", Gold, Range, "Enemy_Missile_Explosion");
    private static readonly Template SmallBlast = Explosions.Make("Bomblet blast", Tangerine, BombletRange, "Enemy_Missile_Explosion");

    private static readonly Mesh SmallForm = new MeshBuilder()
        .Paint(Hull).Sphere(Vector3.Zero, 0.8f, 1).Paint(Shining(Gold)).Torus(Vector3.Zero, Vector3.UnitY, 0.82f, 0.14f, 10, 4).Build("Bomblet");

    private static readonly Template Bomblet = new("Bomblet", static root =>
    {
        // Has to come first, for the body fetched below is taken as given. The 0.8 is also the
        // radius of the sphere in SmallForm; change both together.
        Weapons.Thrown.AddTo(root, 0.8f);
        var body = root.Get<Body>()!;
        body.Mass = BombletMass;
        body.Drag = 1.6f;
        new GameObject("Model", root).Add<MeshRenderer>().Show(SmallForm, Skin);
        // The size grows with distance, so that a bomblet can be seen from afar: at 200 metres it
        // is 4 + 200 * 0.015 = 7.
        Halo.AddTo(root, Halo.Of(Gold.Lit(1.4f), 4, 0.015f));
        var trail = root.Add<TrailRenderer>();
        trail.Time = 0.4f;
        trail.Width = Curve.Linear(0, 0.7f, 1, 0);
        trail.Colors = new ColorGradient(Gold.Lit(2), Color.Clear);
        var bomb = root.Add<TimedGrenade>();
        // Comes before the values below, so that these have the last word over anything it sets.
        Weapons.Thrown.SetUp(bomb);
        bomb.timer = 0.8f;
        bomb.damage = 6;
        bomb.range = BombletRange;
        bomb.explosionPrefab = SmallBlast;
    });

    private static void Build(GameObject root)
    {
        // The radius fits the mesh: the loads sit 1.6 from the axis and are 0.8 thick, which makes
        // 2.4. Only their small lights stick out further.
        var bomb = EnemyBody.AddTo<ClusterGrenade>(root, Look, radius: 2.4f);
        bomb.points = 50;
        bomb.range = Range;
        bomb.damage = 6;
        // The blast hurts players too, so whoever shoots the bomb has to keep more than Range
        // away.
        bomb.damagePlayer = true;
        bomb.shieldable = false;
        bomb.preventSpawnWaveCompletion = false;
        bomb.spawnEffectPrefab = Arrival;
        bomb.explosionPrefab = Blast;
        bomb.clusterPrefab = Bomblet;
        root.Add<RotationalMovement>().rotationRate = new Vector3(0, 40, 0);
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Cylinder(new(0, -1.1f, 0), new(0, 1.1f, 0), 0.9f, 8)
            .Paint(Shining(Gold)).Torus(Vector3.Zero, Vector3.UnitY, 0.95f, 0.16f, 12, 4);
        // Only what the function adds is repeated, five times at steps of 72 degrees; the core
        // above stays single.
        return mesh.Around(Vector3.UnitY, 5, static load => load
                .Paint(Plate).Sphere(new(1.6f, 0, 0), 0.8f, 1)
                .Paint(Shining(Gold)).Sphere(new(2.35f, 0, 0), 0.2f, 0))
            .Build("Cluster bomb");
    }
}
