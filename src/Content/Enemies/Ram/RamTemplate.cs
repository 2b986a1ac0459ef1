using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>A wall with an engine behind it. Its face takes every shot: step aside, and its back is open.</summary>
public static class RamTemplate
{
    private const string Draw = "Enemy_Ram_Draw";

    public static readonly Template Template = new("Ram", Build);

    internal static readonly EnemyKind Kind = new(4, Template) { Most = 10 };

    private static readonly EnemyLook Look = new(BuildMesh(), Coral);
    private static readonly Template Arrival = SpawnEffects.Make("Ram Arrival", Coral, Amber);
    private static readonly Template Death = DeathEffects.Make("Ram Death", Coral, Splinters(Hull, Plate, Coral), [Crumb(Plate)]);

    private static void Build(GameObject root)
    {
        var ram = EnemyBody.AddTo<RamEnemy>(root, Look, radius: 2.4f);
        ram.healthMax = 5;
        ram.points = 200;
        ram.ramSpeed = 85;
        ram.ramDistance = 75;
        ram.meleeBehaviour = MeleeBehaviour.DamageOnly;
        ram.spawnEffectPrefab = Arrival;
        ram.deathEffectPrefab = Death;
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 26,
            acceleration = 22,
            // From here it charges.
            positionReachedRange = 45,
            moveTowardsForward = true,
            rotationSpeed = 3,
            flockWithNeighbors = true,
            calculationFrequency = 0.2f,
            neighborDistance = 14,
            neighborLayerMask = Layers.Mask(Layers.Enemy),
            separationWeight = 1,
            alignmentWeight = 0,
            cohesionWeight = 0,
            avoidObstacles = true,
            avoidanceCalculationFrequency = 0.15f,
            avoidanceLayerMask = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds),
        };
        root.Add<PointOfInterest>();
        var face = new GameObject("Face", root) { LocalPosition = new(0, 0, 2.4f) };
        PlayerTouch.AddTo(face, radius: 2.8f).Hurts(2);
        EnemyBody.AddTrail(root, Coral);
        // Or it would seem to go on drawing back.
        ram.onDeathShown.Add(() => root.World.Sound.StopEvent(Draw, root));
        AddAnimation(root, ram.physicsResponseRigidbody!.Object);
    }

    // Draws back like a bow, and is heard by whoever looks elsewhere; then shoots forward, long and thin.
    private static void AddAnimation(GameObject root, GameObject model)
    {
        const float Aiming = 0.9f;
        var shape = Animated.Scale(model);
        var squeeze = Curve.Through((0, 1), (0.25f, 0.72f), (Aiming, 0.62f));
        var states = root.Add<Animator>().Base;
        var flying = states.State("Flying");
        var aiming = states.State("Anticipation", new Clip(Aiming).Move(shape, time =>
        {
            float length = squeeze.Evaluate(time);
            float shake = 0.05f * MathF.Sin(time * 90) * time;
            return new Vector3(1.25f - 0.25f * length + shake, 1.25f - 0.25f * length - shake, length);
        }).Call(0, () => root.World.Sound.Post(Draw, root)));
        var leap = Curve.Through((0, 0), (0.1f, 1), (0.9f, 0));
        var ramming = states.State("Ramming", new Clip(0.9f).Move(shape, time =>
        {
            float stretch = leap.Evaluate(time);
            return new Vector3(1 - 0.2f * stretch, 1 - 0.2f * stretch, 1 + 0.6f * stretch);
        }));
        states.FromAny(aiming).On("Anticipating");
        states.FromAny(ramming).On("Ramming");
        ramming.To(flying).After(1);
    }

    private static Mesh BuildMesh()
    {
        var mesh = new MeshBuilder();
        // The wall: taller than wide, with a rim that glows.
        mesh.Paint(Plate).At(new(0, 0, 1.7f)).Extrude(
            [new(0, 2.9f), new(1.5f, 2.1f), new(1.9f, 0), new(1.5f, -2.1f), new(0, -2.9f), new(-1.5f, -2.1f), new(-1.9f, 0), new(-1.5f, 2.1f)], 0.8f, 0.8f)
            .At(Vector3.Zero);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 2), (0, -2), (1, 0.9f), (-1, 0.9f), (1, -0.9f), (-1, -0.9f), (0, 0)])
            mesh.Paint(Edge).Cone(new(x, y, 2), new(x * 1.1f, y * 1.1f, 3.3f), 0.38f, 0.05f, 5);
        return mesh
            // Cracks through which it burns, to be seen from before and from the sides.
            .Paint(Shining(Coral)).Box(new(0, 0, 1.75f), new(3.5f, 0.2f, 0.85f)).Box(new(0, 0, 1.75f), new(0.2f, 5.2f, 0.85f))
            .Paint(Hull).Crystal(new(0, 0, 1.4f), new(0, 0, -3.4f), 0.95f, 6, 0.25f)
            .Paint(Shining(Amber)).Cone(new(0, 0, -2.6f), new(0, 0, -3.8f), 0.42f, 0.1f, 6)
            .Build("Ram");
    }
}
