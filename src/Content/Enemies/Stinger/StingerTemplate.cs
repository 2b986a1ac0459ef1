using Vorax.Content.Sounds;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A wasp that nobody outruns for long. It stops before it stings: that is the moment to shoot it, or to pull away.</summary>
public static class StingerTemplate
{
    public static readonly Template Template = new("Stinger", Build);

    internal static readonly EnemyKind Kind = new(3, Template) { Most = 12 };

    private static readonly EnemyLook Look = new(BuildMesh(), Lemon);
    private static readonly Template Arrival = SpawnEffects.Make("Stinger Arrival", Lemon, White);
    private static readonly Template Death = DeathEffects.Make("Stinger Death", Lemon, Splinters(Hull, Plate, Lemon), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var stinger = EnemyBody.AddTo<StingerEnemy>(root, Look, radius: 1.9f);
        stinger.type = PlayerEntity.PlayerEntityType.Stinger;
        stinger.healthMax = 2;
        stinger.points = 200;
        stinger.stingSpeed = 105;
        stinger.stingDistance = 75;
        stinger.spawnEffectPrefab = Arrival;
        stinger.deathEffectPrefab = Death;
        stinger.loopSound = PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, stinger.type);
        // It begins to buzz by itself.
        stinger.loopSound.triggerOnEnable = false;
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            acceleration = 45,
            // From here it stings.
            positionReachedRange = 20,
            moveTowardsForward = true,
            rotationSpeed = 3.2f,
            rotationSpeedVariationAmplitude = 0.8f,
            rotationSpeedVariationFrequency = 0.7f,
            randomRotationAmplitude = 0.3f,
            randomRotationFrequency = 1.1f,
            flockWithNeighbors = true,
            calculationFrequency = 0.2f,
            neighborDistance = 12,
            neighborLayerMask = Layers.Mask(Layers.Enemy),
            separationWeight = 1,
            alignmentWeight = 0,
            cohesionWeight = 0,
            avoidObstacles = true,
            avoidanceCalculationFrequency = 0.1f,
            avoidanceLayerMask = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds),
        };
        root.Add<PointOfInterest>();
        EnemyBody.AddTrail(root, Lemon);
        var sting = new GameObject("Sting", root) { LocalPosition = new(0, 0, 1.6f) };
        stinger.attackCollider = PlayerTouch.AddTo(sting, radius: 2.2f);
        stinger.attackCollider.Hurts(2);
        AddAnimation(root, stinger.physicsResponseRigidbody!.Object);
    }

    // Shrieks and rears up to strike; the sting comes forward.
    private static void AddAnimation(GameObject root, GameObject model)
    {
        const float Aiming = 0.42f;
        var shape = Animated.Scale(model);
        var rear = Curve.Through((0, 0), (0.25f, 1), (Aiming, 0.85f));
        var states = root.Add<Animator>().Base;
        var flying = states.State("Flying");
        var aiming = states.State("Anticipation", new Clip(Aiming).Move(shape, time =>
        {
            float up = rear.Evaluate(time);
            return new Vector3(1 + 0.1f * up, 1 + 0.45f * up, 1 - 0.35f * up);
        }).Call(0, () => root.World.Sound.Post("Enemy_Stinger_Shriek", root)));
        var leap = Curve.Through((0, 0), (0.08f, 1), (0.6f, 0));
        var stinging = states.State("Stinging", new Clip(0.6f).Move(shape, time =>
        {
            float stretch = leap.Evaluate(time);
            return new Vector3(1 - 0.25f * stretch, 1 - 0.3f * stretch, 1 + 0.7f * stretch);
        }));
        states.FromAny(aiming).On("Anticipating");
        states.FromAny(stinging).On("Stinging");
        stinging.To(flying).After(1);
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder();
        // Two pairs of thin wings that stand up.
        mesh.At(new(0.25f, 0.35f, 0.2f), Maths.Euler(0, -25, -32)).Paint(Shining(Lemon.Lit(0.16f))).Extrude([new(-0.15f, 0), new(-0.45f, 2.6f), new(0.25f, 3), new(0.3f, 0)], 0.05f)
            .At(new(0.25f, 0.3f, -0.2f), Maths.Euler(0, -60, -58)).Extrude([new(-0.12f, 0), new(-0.3f, 1.9f), new(0.2f, 2.2f), new(0.25f, 0)], 0.05f)
            .At(Vector3.Zero);
        mesh.Mirror();
        mesh.Paint(Hull).Crystal(new(0, 0.1f, -0.7f), new(0, 0.1f, 1.2f), 0.68f, 6, 0.6f)
            .Paint(Shining(Lemon)).Sphere(new(0.32f, 0.3f, 0.95f), 0.24f, 0).Sphere(new(-0.32f, 0.3f, 0.95f), 0.24f, 0);

        // The tail swings down and forward and ends in the sting.
        const int Rings = 6;
        for (int i = 0; i < Rings; i++)
        {
            var (sin, cos) = MathF.SinCos((i * 30 + 12) * Maths.DegreesToRadians);
            float size = 0.72f - 0.08f * i;
            mesh.Paint(i % 2 == 0 ? Plate : Shining(Lemon)).Sphere(new(0, -1.45f + 1.45f * cos, -0.75f - 1.35f * sin), size, 1);
        }
        return mesh.Paint(Edge).Cone(new(0, -2.85f, -0.9f), new(0, -2.7f, 1.9f), 0.3f, 0.02f, 5).Build("Stinger");
    }
}
