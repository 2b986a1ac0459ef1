using Vorax.Content.Sounds;

namespace Vorax.Content.Enemies;

/// <summary>
/// Small snakes that hunt in wide curves and ram. Only their bright parts can be hurt; without them they die. Those in green
/// lie still then, until somebody raises them.
/// </summary>
public static class TwisterTemplates
{
    private const int Segments = 9;
    private const int WeakPoints = 3;
    private const float SegmentLength = 2.3f;

    private static readonly Form Living = new(
        "Twister",
        new SnakeLook
        {
            Segment = TwisterForms.Segment,
            WeakPoint = TwisterForms.WeakPoint,
            Wreck = TwisterForms.Wreck,
            Skin = EnemyMeshes.Skin,
            Colors = EnemyColors.Of(EnemyPalette.Amber),
            Light = EnemyPalette.Amber,
            Radius = 1.2f,
        },
        TwisterForms.Pieces,
        TwisterForms.Crumbs);

    private static readonly Form Undead = new(
        "Zombie Twister",
        new SnakeLook
        {
            Segment = TwisterForms.ZombieSegment,
            WeakPoint = TwisterForms.ZombieWeakPoint,
            Wreck = TwisterForms.Wreck,
            Skin = EnemyMeshes.Skin,
            Colors = EnemyColors.Of(EnemyPalette.Acid),
            Light = EnemyPalette.Acid,
            Radius = 1.2f,
        },
        TwisterForms.ZombiePieces,
        TwisterForms.ZombieCrumbs);

    public static readonly Template Twister = new("Twister", static root => Build<SnakeEnemy>(root, TwisterForms.Head, Living));

    public static readonly Template ZombieTwister = new("Zombie Twister", static root =>
    {
        var zombie = Build<SnakeZombie>(root, TwisterForms.ZombieHead, Undead);
        zombie.destroyOnDeath = false;
        zombie.destroyTrailOnDeath = false;
        zombie.onDeath.Add(zombie.SnakeZombie_OnDeath);
        zombie.presence = root.GetInChildren<SoundEvent>(includeInactive: true);
    });

    internal static readonly EnemyKind Kind = new(8, Twister) { Most = 6 };
    internal static readonly EnemyKind ZombieKind = new(8, ZombieTwister) { Most = 6 };

    internal static IReadOnlyList<Template> WeakPointTemplates => [Living.WeakPoint, Undead.WeakPoint];

    private static T Build<T>(GameObject root, Mesh head, Form form) where T : SnakeEnemy, new()
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var skull = new GameObject("Head", root).Add<MeshRenderer>().Show(head, EnemyMeshes.Skin);
        SnakeParts.AddFlesh(root, form.Look.Radius * 1.5f);
        SnakeParts.AddColors(root, form.Look.Colors, skull);
        var outline = root.Add<OutlineByState>();
        outline.calmColor = form.Look.Light.Lit(1.2f);
        outline.aimingColor = outline.firingColor = EnemyPalette.White.Lit(2);
        SnakeParts.AddBumper(root, form.Look.Radius);
        root.Add<PointOfInterest>();
        root.Add<WeakpointMonitor>();

        var movement = root.Add<SnakeMovementController>();
        movement.slitherSpeed = 3.2f;
        movement.additionalRamSpeed = 30;
        movement.movementSettings = Flight();

        var trail = root.Add<ObjectTrail>();
        (trail.segmentCount, trail.alternateSegmentCount, trail.segmentDistance) = (Segments, WeakPoints, SegmentLength);
        (trail.segmentPrefab, trail.alternateSegmentPrefab, trail.segmentExplosionPrefab) = (form.Segment, form.WeakPoint, form.Bursting);
        trail.destroySegmentGameObjects = false;
        trail.segmentDestructionDelay = 0.05f;
        trail.segmentDestructionDuration = 0.4f;
        root.Add<SnakeShape>();

        var snake = root.Add<T>();
        snake.type = PlayerEntity.PlayerEntityType.Twister;
        snake.objectTrail = trail;
        snake.killOnWeakPointsDestroyed = true;
        (snake.reducedSegmentsEasyMode, snake.reducedAlternativeSegmentsEasyMode) = (2, 1);
        (snake.additionalSegmentsHardMode, snake.additionalAlternativeSegmentsHardMode) = (3, 1);
        snake.points = 500;
        snake.shardDropCount = 3;
        snake.canBeBlinkedTo = false;
        snake.physicsResponseActive = false;
        snake.meleeBehaviour = MeleeBehaviour.DamageOnly;
        snake.spawnEffectPrefab = form.Arrival;
        snake.deathEffectPrefab = form.Death;
        PlayerTouch.AddTo(root, form.Look.Radius * 1.7f).Hurts();
        PresenceSounds.AddTo(skull.Object, snake.type);
        return snake;
    }

    private static MovementSettings Flight() => new()
    {
        rotationSpeed = 2.6f,
        moveTowardsForward = true,
        flockWithNeighbors = true,
        neighborLayerMask = Layers.Mask(Layers.Enemy),
        neighborDistance = 25,
        separationWeight = 0.8f,
        alignmentWeight = 0,
        cohesionWeight = 0,
        // Its way to the prey is measured in metres; the flock must weigh as much.
        totalWeight = 30,
    };

    /// <summary>Everything that the two forms do not share.</summary>
    private sealed class Form(string name, SnakeLook look, Mesh[] pieces, Mesh[] crumbs)
    {
        public SnakeLook Look { get; } = look;

        public Template Segment { get; } = SnakeParts.Segment($"{name} Segment", look);

        public Template WeakPoint { get; } = SnakeParts.WeakPoint(
            $"{name} Weak Point", look, health: (2, 2, 3), points: 100, DeathEffects.Make($"{name} Weak Point Blast", look.Light, pieces, crumbs));

        public Template Bursting { get; } = SnakeParts.Bursting($"{name} Segment Blast", look.Light, radius: 1.6f);

        public Template Arrival { get; } = SpawnEffects.Make($"{name} Arrival", look.Light, EnemyPalette.White);

        public Template Death { get; } = DeathEffects.Make($"{name} Death", look.Light, pieces, crumbs, size: 1.5f);
    }
}
