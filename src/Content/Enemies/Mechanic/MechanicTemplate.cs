using Vorax.Content.Match;
using static Vorax.Content.Enemies.EnemyMeshes;
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>
/// A slow wheel that makes all around it fast and furious. Its beams lead the eye to it: whoever hunts it first has half as
/// many shots to dodge.
/// </summary>
public static class MechanicTemplate
{
    private const float Reach = 42;

    public static readonly Template Template = new("Mechanic", Build);

    internal static readonly EnemyKind Kind = new(4, Template) { Most = 4 };

    // Stand first: the look is built from them.
    private static readonly Mesh Wheel = BuildWheel();
    private static readonly EnemyLook Look = new(BuildHub(), Electric);
    private static readonly Template Arrival = SpawnEffects.Make("Mechanic Arrival", Electric, White);
    private static readonly Template Death = DeathEffects.Make("Mechanic Death", Electric, Splinters(Hull, Plate, Electric), [Crumb(Plate)]);

    private static readonly Template Beam = new("Rage Beam", static beam =>
    {
        var line = beam.Add<LineRenderer>();
        line.Width = Curve.Through((0, 0.5f), (0.5f, 0.16f), (1, 0.5f));
        line.Colors = new ColorGradient(Electric.Lit(2.4f), Coral.Lit(2.8f));
    });

    private static void Build(GameObject root)
    {
        var mechanic = EnemyBody.AddTo<Mechanic>(root, Look, radius: 2.6f);
        mechanic.healthMax = 5;
        mechanic.points = 300;
        mechanic.enemyPriority = 4;
        mechanic.shardDropCount = 2;
        mechanic.buffable = false;
        mechanic.spawnEffectPrefab = Arrival;
        mechanic.deathEffectPrefab = Death;
        mechanic.buffLayerMask = Layers.Mask(Layers.Enemy);
        mechanic.buffBeamPrefab = Beam;
        root.Add<MovementController>().movementSettings = new MovementSettings
        {
            moveSpeed = 4.5f,
            decelerationRange = 12,
            minimumMoveSpeed = 3,
            rotationSpeed = 1.5f,
            // All want to be where the others need them most.
            flockWithNeighbors = true,
            calculationFrequency = 0.2f,
            neighborDistance = 9,
            neighborLayerMask = Layers.Mask(Layers.Enemy),
            separationWeight = 1,
            alignmentWeight = 0,
            cohesionWeight = 0,
            avoidObstacles = true,
            avoidanceCalculationFrequency = 0.15f,
            avoidanceLayerMask = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds),
            avoidanceWeight = 1.5f,
        };
        root.Add<MakeWay>();
        root.Add<PointOfInterest>();

        var model = mechanic.physicsResponseRigidbody!.Object;
        mechanic.buffBeamAnchor = model;
        var wheel = new GameObject("Wheel", model);
        wheel.Add<Spinning>().degreesPerSecond = 140;
        root.Get<RendererColorManager>()!.renderers.Add(wheel.Add<MeshRenderer>().Show(Wheel, Skin));
        mechanic.buffZone = AddReach(root);
    }

    // Enemies feel it, and nobody else.
    private static SphereCollider AddReach(GameObject root)
    {
        var reach = new GameObject("Reach", root) { Layer = Layers.Trigger }.Add<SphereCollider>();
        reach.Radius = Reach;
        reach.IsTrigger = true;
        return reach;
    }

    private static Mesh BuildWheel()
    {
        var mesh = new MeshBuilder().Paint(Plate).Torus(Vector3.Zero, Vector3.UnitY, 2.9f, 0.28f, 20, 5);
        return mesh.Around(Vector3.UnitY, 8, static tooth => tooth
                .Paint(Edge).Box(new(3.35f, 0, 0), new(0.8f, 0.5f, 0.7f), 0.08f)
                .Paint(Shining(Electric)).Box(new(2.55f, 0, 0), new(0.25f, 0.34f, 0.25f)))
            .Build("Mechanic's wheel");
    }

    private static Mesh BuildHub() => new MeshBuilder()
        .Paint(Hull).Lathe(new(0, -1.7f, 0), new(0, -0.7f, 0), 6, new(0, 0), new(0.7f, 0.4f), new(1.15f, 1.7f), new(0.7f, 3), new(0, 3.4f))
        .Paint(Shining(Electric)).Torus(Vector3.Zero, Vector3.UnitY, 1.2f, 0.16f, 12, 4)
        .Paint(Shining(White)).Crystal(new(0, 1.5f, 0), new(0, 2.7f, 0), 0.26f, 6)
        .Build("Mechanic");
}
