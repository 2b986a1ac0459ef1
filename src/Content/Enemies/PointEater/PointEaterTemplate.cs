using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>All mouth. It races you to your shards; shot, it gives back what it has swallowed.</summary>
public static class PointEaterTemplate
{
    private const float JawOpen = 34;
    private const float BiteSeconds = 0.9f;

    public static readonly Template Template = new("Point Eater", Build);

    internal static readonly EnemyKind Kind = new(2, Template) { Most = 10 };

    // Stands first: the look is built from it.
    private static readonly Mesh Jaw = BuildJaw("Jaw", eyes: false);
    private static readonly EnemyLook Look = new(BuildJaw("Point Eater", eyes: true), Gold);
    private static readonly Template Arrival = SpawnEffects.Make("Eater Arrival", Gold, White);
    private static readonly Template Death = DeathEffects.Make("Eater Death", Gold, [Jaw, .. Splinters(Hull, Chalk, Gold)], [Crumb(Chalk)]);

    private static void Build(GameObject root)
    {
        var eater = EnemyBody.AddTo<PointEaterEnemy>(root, Look, radius: 2.2f);
        eater.healthMax = 2;
        eater.points = 150;
        eater.shardDropCount = 3;
        eater.spawnEffectPrefab = Arrival;
        eater.deathEffectPrefab = Death;
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 17,
            moveSpeedVariationAmplitude = 6,
            moveSpeedVariationFrequency = 0.8f,
            positionReachedRange = 4,
            moveTowardsForward = true,
            rotationSpeed = 5,
            randomRotationAmplitude = 0.25f,
            randomRotationFrequency = 0.9f,
            // All want the same shard.
            flockWithNeighbors = true,
            neighborDistance = 7,
            neighborLayerMask = Layers.Mask(Layers.Enemy),
            separationWeight = 1,
            alignmentWeight = 0,
            cohesionWeight = 0,
            avoidObstacles = true,
            avoidanceCalculationFrequency = 0.15f,
            avoidanceLayerMask = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds),
        };
        root.Add<MakeWay>();
        EnemyBody.AddTrail(root, Gold);
        AddJaw(root, eater.physicsResponseRigidbody!.Object);
    }

    // Open on its way, shut for a bite.
    private static void AddJaw(GameObject root, GameObject model)
    {
        var hinge = new GameObject("Jaw", model) { LocalPosition = new(0, 0, -0.9f) };
        var jaw = new GameObject("Lower", hinge) { LocalPosition = new(0, 0, 0.9f) };
        root.Get<RendererColorManager>()!.renderers.Add(jaw.Add<MeshRenderer>().Show(Jaw, Skin));
        var turn = Animated.Rotation(hinge);
        var open = Maths.Euler(0, 0, 180) * Maths.Euler(-JawOpen, 0, 0);
        var shut = Maths.Euler(0, 0, 180);
        var states = root.Add<Animator>().Base;
        var hunting = states.State("Hunting", new Clip(0.6f, loops: true)
            .Move(turn, time => Maths.Slerp(open, shut, 0.15f + 0.15f * MathF.Sin(time / 0.6f * MathF.Tau))));
        var bite = Curve.Through((0, 0), (0.35f, -0.3f), (0.5f, 1), (0.7f, 0.6f), (BiteSeconds, 1));
        var biting = states.State("Bite", new Clip(BiteSeconds).Move(turn, time => Quaternion.Slerp(open, shut, bite.Evaluate(time))));
        hunting.To(biting).On("Bite");
        biting.To(hunting, 0.2f).After(1);
    }

    // One half of the mouth: a bowl with teeth along its rim.
    private static Mesh BuildJaw(string name, bool eyes)
    {
        var mesh = new MeshBuilder()
            .Paint(Hull).Lathe(new(0, 0.1f, 0), new(0, 1.1f, 0), 10, new(2, 0), new(1.8f, 0.8f), new(1.1f, 1.5f), new(0, 1.75f))
            .Paint(Shining(Gold)).Lathe(new(0, 0.12f, 0), new(0, -0.88f, 0), 10, new(1.85f, 0), new(0, 0.02f));
        for (int tooth = 0; tooth < 7; tooth++)
        {
            var (sin, cos) = MathF.SinCos((20 + tooth * 140f / 6) * Maths.DegreesToRadians);
            var root = new Vector3(cos * 1.8f, 0.15f, sin * 1.8f);
            mesh.Paint(Chalk).Cone(root, root - new Vector3(0, 0.85f, 0), 0.24f, 0.02f, 4);
        }
        if (eyes)
            mesh.Paint(Shining(White)).Sphere(new(0.75f, 1.35f, 0.9f), 0.36f, 1).Sphere(new(-0.75f, 1.35f, 0.9f), 0.36f, 1);
        return mesh.Build(name);
    }
}
