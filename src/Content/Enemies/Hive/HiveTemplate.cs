using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>Drifts across the arena, stops, and lets grunts out. As long as it hangs there, the wave does not end.</summary>
public static class HiveTemplate
{
    public static readonly Template Template = new("Hive", Build);

    internal static readonly EnemyKind Kind = new(8, Template) { Most = 4 };

    private static readonly EnemyLook Look = new(BuildMesh(), Violet);
    private static readonly Template Arrival = SpawnEffects.Make("Hive Arrival", Violet, White);
    private static readonly Template Death = DeathEffects.Make("Hive Death", Violet, Splinters(Hull, Plate, Violet), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var hive = EnemyBody.AddTo<GrappleSpawnerEnemy>(root, Look, radius: 3.4f);
        hive.healthMax = 12;
        hive.points = 500;
        hive.enemyPriority = 4;
        hive.shardDropCount = 3;
        hive.immuneToKillSpheres = true;
        hive.spawnEffectPrefab = Arrival;
        hive.deathEffectPrefab = Death;
        root.Add<PointOfInterest>();
        var way = root.Add<SentryMovement>();
        way.moveSpeed = 16;
        way.lookAtTargetDirection = false;
        way.destinationReachedHoldDuration = 9;

        hive.spawnObjectPrefab = GruntTemplates.Grunt;
        hive.spawnTransform = new GameObject("Mouth", root) { LocalPosition = new(0, -5, 0) };
        hive.spawnDuration = 0.3f;
        hive.spawnCooldownRange = new Vector2(3.5f, 5);
        hive.onSpawn.Add(() => hive.World.Sound.Post("UI_Play_Spawn", hive.Object));
    }

    // A nest of rings, widest at the shoulder, open below.
    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder();
        ReadOnlySpan<(float Height, float Size)> rings = [(3.6f, 0.7f), (2.6f, 1.9f), (1.4f, 2.8f), (0, 3.1f), (-1.4f, 2.7f), (-2.7f, 2), (-3.8f, 1.3f)];
        for (int i = 0; i < rings.Length; i++)
        {
            var (height, size) = rings[i];
            mesh.Paint(i % 2 == 0 ? Plate : Hull).Torus(new(0, height, 0), Vector3.UnitY, size, 0.72f, 10, 5);
        }
        mesh.Paint(Hull).Crystal(new(0, 3.4f, 0), new(0, -3.6f, 0), 2.4f, 8, 0.45f);
        foreach (var (height, turn) in (ReadOnlySpan<(float, float)>)[(2, 0), (0.7f, 60), (-0.7f, 20), (-2, 80)])
        {
            for (int cell = 0; cell < 3; cell++)
            {
                var (sin, cos) = MathF.SinCos((turn + cell * 120) * Maths.DegreesToRadians);
                mesh.Paint(Shining(Violet)).Sphere(new(cos * 2.9f, height, sin * 2.9f), 0.55f, 0);
            }
        }
        return mesh.Paint(Shining(White)).Sphere(new(0, -4, 0), 0.8f, 1)
            .Paint(Edge).Crystal(new(0, 4, 0), new(0, 6.4f, 0), 0.3f, 4, 0.2f)
            .Build("Hive");
    }
}
