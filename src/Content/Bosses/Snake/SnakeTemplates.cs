using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI;
using Vorax.Campaign.AI.Snake;
using Vorax.Content.Enemies;
using Vorax.Engine;
using Vorax.Flight;

namespace Vorax.Content.Bosses;

/// <summary>The crowned serpent of the oil rig.</summary>
internal static class SnakeTemplates
{
    private const int Segments = 24;
    private const int WeakPoints = 4;
    private const float SegmentLength = 7.6f;
    private const float BodyRadius = 5;
    private const float WeakPointRadius = 7.5f;

    private static readonly Vector3 JawHinge = new(0, -1.2f, -1.5f);

    private static readonly Material Skin = BossSkin.Make();
    private static readonly RendererColorData Colors = EnemyColors.Of(EnemyPalette.Coral);
    private static readonly Material Glow = Halo.Of(EnemyPalette.Amber.Lit(1.6f), 16, 0.05f, isBehind: true);

    private static readonly Template SegmentBlast = new("Snake segment blast", static root =>
    {
        EffectLibrary.Explosion(root, EnemyPalette.Coral, 7);
        var end = root.Add<SnakeBossDeathSegmentExplosion>();
        var glow = Animated.Float(0, value =>
        {
            end.overlayColor = Color.White.Lit(3).WithAlpha(value);
            end.outlineColor = EnemyPalette.Amber.Lit(1 + value * 3);
            end.outlineWidth = 6 + 8 * value;
        });
        root.Add<Animator>().Base.State("Burst", new Clip(1.4f)
            .Move(glow, Curve.Linear(0, 0, 0.12f, 1))
            .Call(0.12f, end.DisableSegmentRenderers)
            .CallAtEnd(end.DestroySegment));
    });

    private static readonly Template WeakPointBlast = DeathEffects.Make("Snake weak point blast", EnemyPalette.Amber, SnakeForms.Pieces, SnakeForms.Crumbs);
    private static readonly Template EggBlast = DeathScenes.Blast("Snake egg blast", EnemyPalette.Tangerine, 7);

    private static readonly Template Segment = new("Snake segment", static root =>
    {
        var model = new GameObject("Model", root).Add<MeshRenderer>().Show(SnakeForms.Segment, Skin);
        AddFlesh(root, BodyRadius);
        BossSkin.AddColors(root, Colors, model);
    });

    private static readonly Template WeakPoint = new("Snake weak point", static root =>
    {
        var shape = new GameObject("Shape", root);
        var whole = new GameObject("Whole", shape);
        var wreck = new GameObject("Wreck", shape);
        var painted = (whole.Add<MeshRenderer>().Show(SnakeForms.Guarded, Skin), wreck.Add<MeshRenderer>().Show(SnakeForms.Wreck, Skin));
        Halo.AddTo(whole, Glow);
        AddFlesh(root, WeakPointRadius);
        BossSkin.AddColors(root, Colors, painted.Item1, painted.Item2);

        var point = root.Add<SnakeSegment>();
        (point.healthMax, point.easyModeHealth, point.hardModeHealth) = (10, 7, 13);
        point.points = 1000;
        point.shardDropCount = 0;
        point.destroyOnDeath = false;
        point.immuneToKillSpheres = true;
        point.canBeBlinkedTo = false;
        point.deathEffectPrefab = WeakPointBlast;
        point.threatIndicatorAnimator = AddMark(root);
        point.onInitialize.Add(() => ShowWhole(true));
        point.onDeath.Add(() => ShowWhole(false));
        root.Add<PointOfInterest>();

        void ShowWhole(bool isWhole)
        {
            whole.SetActive(isWhole);
            wreck.SetActive(!isWhole);
        }
    });

    private static readonly Template Egg = new("Snake egg", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        root.Add<SphereCollider>().Radius = 3;
        var shell = new GameObject("Shell", root);
        var model = shell.Add<MeshRenderer>().Show(SnakeForms.Egg, EnemyMeshes.Skin);
        Halo.AddTo(shell, Glow);
        BossSkin.AddColors(root, EnemyColors.Of(EnemyPalette.Tangerine), model);
        var egg = root.Add<SnakeEgg>();
        egg.shell = shell;
        egg.explosionPrefab = EggBlast;
        egg.points = 50;
        egg.shardDropCount = 0;
        egg.canBeBlinkedTo = false;
        root.SetLayerBelow(Layers.Enemy);
    });

    private static readonly Template Entrance = Entrances.Make(
        "Snake entrance", EnemyPalette.Hull, seconds: 8.2f, gateScale: 2.6f,
        new Vector3(0, 0, 0), new Vector3(34, -28, 40), new Vector3(-6, -72, 84), new Vector3(-40, -34, 96), new Vector3(-8, 8, 112), new Vector3(0, -28, 150));

    public static readonly Template Boss = new("Snake boss", static root =>
    {
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        (body.Kinematic, body.UseGravity) = (true, false);
        var skull = new GameObject("Head", root).Add<MeshRenderer>().Show(SnakeForms.Head, Skin);
        var jaw = new GameObject("Jaw", root) { LocalPosition = JawHinge }.Add<MeshRenderer>().Show(SnakeForms.Jaw, Skin);
        var hood = new GameObject("Hood", root).Add<MeshRenderer>().Show(SnakeForms.Hood, Skin);
        AddFlesh(root, BodyRadius);
        PlayerTouch.AddTo(new GameObject("Fangs", root) { LocalPosition = new(0, 0, 8) }, 6);
        BossSkin.AddColors(root, Colors, skull, jaw, hood);
        root.Add<ReboundSurface>();

        var movement = root.Add<SnakeMovementController>();
        movement.slitherSpeed = 1.5f;
        movement.additionalRamSpeed = 45;
        movement.movementSettings = new() { rotationSpeed = 2.2f, moveTowardsForward = true, moveDegreeThreshold = 360 };
        root.Add<WeakpointMonitor>().weakpointShield = Shields.Bubble;
        AddMind(root);
        root.Find("Fangs")!.Children[0].Get<Collider>()!.Hurts(2);
    });

    private static void AddMind(GameObject root)
    {
        var trail = root.Add<ObjectTrail>();
        (trail.segmentCount, trail.alternateSegmentCount, trail.segmentDistance) = (Segments, WeakPoints, SegmentLength);
        (trail.segmentPrefab, trail.alternateSegmentPrefab, trail.segmentExplosionPrefab) = (Segment, WeakPoint, SegmentBlast);
        trail.destroySegmentGameObjects = false;
        trail.segmentDestructionDelay = 0.11f;
        trail.segmentDestructionDuration = 1.5f;
        trail.useSegmentExplosionPrefabForHead = true;

        var snake = root.Add<SnakeBoss>();
        snake.objectTrail = trail;
        (snake.healthEasyMode, snake.healthDefault, snake.healthHardMode) = (40, 60, 80);
        (snake.reducedSegmentsEasyMode, snake.reducedAlternativeSegmentsEasyMode) = (6, 1);
        (snake.additionalSegmentsHardMode, snake.additionalAlternativeSegmentsHardMode) = (6, 1);
        snake.points = 10_000;
        snake.shardDropCount = 0;
        snake.noSpawnScaling = true;
        snake.spawnOut = false;
        snake.isAffectedByBomb = false;
        snake.canBeBlinkedTo = false;
        snake.immuneToKillSpheres = true;
        snake.physicsResponseActive = false;
        snake.meleeBehaviour = MeleeBehaviour.DamageOnly;
        snake.spawnEffectPrefab = Entrance;
        snake.spawnDuringOrbit = [GruntTemplates.Grunt, GruntTemplates.Grunt, GruntTemplates.Grunt, GruntTemplates.Grunt];
        snake.spawnDuringFollow = Egg;
        snake.ramShield = Shields.WallOf(30);
        snake.ramShieldForwardTarget = new GameObject("Ahead", root) { LocalPosition = new(0, 0, 60) };
        var life = root.Add<SnakeLife>();
        (life.Jaw, life.Hood) = (root.Find("Jaw")!, root.Find("Hood")!);
        snake.onSpawnDuringFollow.Add(life.Swallow);
        snake.loopSound = root.Add<SoundEvent>();
        snake.loopSound.eventName = "Enemy_Snake_Boss_Presence";
        root.Add<PointOfInterest>();
    }

    /// <summary>What shots hit, and what throws back whoever flies into it.</summary>
    private static void AddFlesh(GameObject part, float radius)
    {
        part.SetLayerBelow(Layers.Enemy);
        part.Add<SphereCollider>().Radius = radius;
        var solid = PlayerTouch.AddTo<SphereCollider>(part);
        solid.IsTrigger = false;
        solid.Radius = radius * 0.9f;
    }

    /// <summary>Blinks when somebody shoots at what this weak point guards.</summary>
    private static Animator AddMark(GameObject root)
    {
        var mark = new GameObject("Mark", root);
        var light = new GameObject("Light", mark);
        Halo.AddTo(light, Halo.Of(Color.White.Lit(2), 22, 0.09f));
        light.SetActive(false);
        var shown = Animated.Switch(false, light.SetActive);
        var animator = mark.Add<Animator>();
        var calm = animator.Base.State("Calm");
        var blinking = animator.Base.State("Blinking", new Clip(0.6f).Move(shown, static time => time % 0.2f < 0.1f));
        animator.Base.FromAny(blinking).On("Restart");
        animator.Base.FromAny(calm).On("Deactivate");
        blinking.To(calm);
        return animator;
    }
}
