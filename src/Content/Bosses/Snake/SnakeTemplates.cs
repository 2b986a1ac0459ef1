using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>The crowned serpent of the oil rig.</summary>
internal static class SnakeTemplates
{
    private const int Segments = 24;
    private const int WeakPoints = 4;
    private const float SegmentLength = 7.6f;
    private const float ShieldSize = 30;

    private static readonly Vector3 JawHinge = new(0, -1.2f, -1.5f);

    private static readonly SnakeLook Look = new()
    {
        Segment = SnakeForms.Segment,
        WeakPoint = SnakeForms.Guarded,
        Wreck = SnakeForms.Wreck,
        Skin = BossSkin.Make(),
        Colors = EnemyColors.Of(EnemyPalette.Coral),
        Light = EnemyPalette.Amber,
        Radius = 5,
    };

    private static readonly Template Segment = SnakeParts.Segment("Snake segment", Look);
    public static readonly Template WeakPoint = SnakeParts.WeakPoint(
        "Snake weak point", Look, health: (14, 30, 30), points: 1000,
        DeathEffects.Make("Snake weak point blast", EnemyPalette.Amber, SnakeForms.Pieces, SnakeForms.Crumbs, size: 4));
    private static readonly Template Bursting = SnakeParts.Bursting("Snake segment blast", EnemyPalette.Coral, radius: 7);
    private static readonly Template EggBlast = DeathScenes.Blast("Snake egg blast", EnemyPalette.Tangerine, 7);

    public static readonly Template Egg = new("Snake egg", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        root.Add<SphereCollider>().Radius = 3;
        var shell = new GameObject("Shell", root);
        var model = shell.Add<MeshRenderer>().Show(SnakeForms.Egg, EnemyMeshes.Skin);
        Halo.AddTo(shell, Halo.Of(EnemyPalette.Tangerine.Lit(1.6f), 9, 0.05f, isBehind: true));
        SnakeParts.AddColors(root, EnemyColors.Of(EnemyPalette.Tangerine), model);
        var egg = root.Add<SnakeEgg>();
        egg.shell = shell;
        egg.explosionPrefab = EggBlast;
        egg.points = 50;
        egg.shardDropCount = 0;
        egg.canBeBlinkedTo = false;
        root.SetLayerBelow(Layers.Enemy);
    });

    internal static readonly Template RamShield = Shields.WallOf(ShieldSize);

    private static readonly Template Entrance = Entrances.Make(
        "Snake entrance", EnemyPalette.Hull, seconds: 9.2f, gateScale: 2.6f,
        new Vector3(0, 0, 0), new Vector3(38, -44, 66), new Vector3(76, -42, 118), new Vector3(96, -6, 156),
        new SplinePoint(new(103, -31, 178), new(-7, -3, 18)));

    public static readonly Template Boss = new("Snake boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var skull = new GameObject("Head", root).Add<MeshRenderer>().Show(SnakeForms.Head, Look.Skin);
        var jaw = new GameObject("Jaw", root) { LocalPosition = JawHinge }.Add<MeshRenderer>().Show(SnakeForms.Jaw, Look.Skin);
        var hood = new GameObject("Hood", root).Add<MeshRenderer>().Show(SnakeForms.Hood, Look.Skin);
        SnakeParts.AddFlesh(root, Look.Radius);
        var fangs = PlayerTouch.AddTo(new GameObject("Fangs", root) { LocalPosition = new(0, 0, 5) }, 8);
        // Spread, the hood strikes as well. It changes its size all the time: what strikes does not.
        var spread = PlayerTouch.AddTo(new GameObject("Spread hood", root), 11.5f);
        SnakeParts.AddColors(root, Look.Colors, skull, jaw, hood);
        SnakeParts.AddBumper(root, Look.Radius);

        var movement = root.Add<SnakeMovementController>();
        movement.slitherSpeed = 1.5f;
        movement.additionalRamSpeed = 85;
        movement.movementSettings = new() { rotationSpeed = 6.5f, moveTowardsForward = true, moveDegreeThreshold = 360 };
        root.Add<WeakpointMonitor>().weakpointShield = Shields.Bubble;
        AddMind(root);
        (root.Get<SnakeLife>()!.HoodTouch, root.Get<SnakeLife>()!.Fangs) = (spread, fangs);
        foreach (var touch in (Collider[])[fangs, spread])
        {
            touch.Hurts();
            var bite = touch.Get<DamageTrigger>()!;
            root.Get<SnakeBoss>()!.onInitialize.Add(() => bite.damage = LevelSettings.difficulty.Choose(1, 2, 2));
        }
    });

    private static void AddMind(GameObject root)
    {
        var trail = root.Add<ObjectTrail>();
        (trail.segmentCount, trail.alternateSegmentCount, trail.segmentDistance) = (Segments, WeakPoints, SegmentLength);
        (trail.segmentPrefab, trail.alternateSegmentPrefab, trail.segmentExplosionPrefab) = (Segment, WeakPoint, Bursting);
        trail.destroySegmentGameObjects = false;
        trail.segmentDestructionDelay = 0.11f;
        trail.segmentDestructionDuration = 1.5f;
        trail.useSegmentExplosionPrefabForHead = true;

        var snake = root.Add<SnakeBoss>();
        snake.objectTrail = trail;
        (snake.healthEasyMode, snake.healthDefault, snake.healthHardMode) = (80, 200, 180);
        (snake.reducedSegmentsEasyMode, snake.reducedAlternativeSegmentsEasyMode) = (6, 1);
        (snake.additionalSegmentsHardMode, snake.additionalAlternativeSegmentsHardMode) = (6, 1);
        snake.points = 10_000;
        snake.shardDropCount = 0;
        snake.isAffectedByBomb = false;
        snake.canBeBlinkedTo = false;
        snake.immuneToKillSpheres = true;
        snake.physicsResponseActive = false;
        snake.meleeBehaviour = MeleeBehaviour.DamageOnly;
        snake.spawnEffectPrefab = Entrance;
        snake.spawnDuringOrbit = [GunPlatformTemplate.Template, GunPlatformTemplate.Template, GruntTemplates.GuardedGrunt, .. Enumerable.Repeat(GruntTemplates.Grunt, 5)];
        snake.spawnDuringFollow = Egg;
        snake.ramShield = RamShield;
        snake.ramShieldForwardTarget = new GameObject("Ahead", root) { LocalPosition = new(0, 0, 60) };
        var life = root.Add<SnakeLife>();
        (life.Jaw, life.Hood) = (root.Find("Jaw")!, root.Find("Hood")!);
        life.Throat = new GameObject("Throat", root) { LocalPosition = new(0, -1.4f, 9) };
        Halo.AddTo(life.Throat, Halo.Of(EnemyPalette.Coral.Lit(1.6f), 9, 0.04f));
        snake.onSpawnDuringFollow.Add(root.Add<SnakeShape>().Swallow);
        snake.loopSound = root.Add<SoundEvent>();
        snake.loopSound.eventName = "Enemy_Snake_Boss_Presence";
        root.Add<PointOfInterest>();
    }
}
