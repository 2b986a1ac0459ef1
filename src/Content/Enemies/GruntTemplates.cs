/*
 * Builds grunts, zombie grunts and training targets from layers that call each other. AddBody
 * makes what they have in common: physics, collider, model, colours and the enemy component. Build
 * adds flight, trail, gun and launcher for those that fight, and the template builders then set
 * health, effects and sounds, or overwrite what Build chose. The layers meet in the child named
 * Living, which is looked up by name, so AddBody has to run before anything searches for it.
 */
using Vorax.Campaign;
using Vorax.Campaign.AI;
using Vorax.Campaign.AI.Movement;
using Vorax.Campaign.Weapons;
using Vorax.Content.Sounds;
using Vorax.Engine;
using Vorax.Flight;

namespace Vorax.Content.Enemies;

/// <summary>The first enemies that a player meets.</summary>
public static class GruntTemplates
{
    /// <summary>
    /// AddBody creates the child under this name and the builders find it again by it. The
    /// null-forgiving lookups rely on that.
    /// </summary>
    private const string Living = "Living";

    /// <summary>Whoever flies fast must find them against every background.</summary>
    private static readonly Material GruntHalo = Halo.Of(EnemyPalette.Coral.Lit(1.7f), 4, 0.03f, isBehind: true);
    private static readonly Material ZombieHalo = Halo.Of(EnemyPalette.Acid.Lit(1.7f), 4, 0.03f, isBehind: true);
    private static readonly Material TargetHalo = Halo.Of(EnemyPalette.Tangerine.Lit(1.7f), 4, 0.03f, isBehind: true);

    /// <summary>
    /// Handed to the launcher as the lead time for its predicted target position.
    /// </summary>
    private const float AimLead = 0.62f;

    /// <summary>Many shoot at once, so most of it must pass by.</summary>
    private const float Scatter = 5.2f;

    /// <summary>Long wild bursts: the faster they shoot, the more of them arrives. That is what the difficulty changes.</summary>
    private const float ZombieScatter = 10;
    /// <summary>
    /// Replaces the 0.8 that Build sets, as ZombieScatter replaces its spread of 5.2: nearly twice
    /// as long, and nearly twice as wide.
    /// </summary>
    private const float ZombieBurst = 1.45f;

    /// <summary>The lighter, the farther a hit knocks it out of its place.</summary>
    private const float ShownMass = 1.6f;

    /// <summary>Flies in flocks, aims, charges for a moment and shoots.</summary>
    public static readonly Template Grunt = new("Grunt", static root => AddGrunt(root));

    /// <summary>Leads the others behind a shield. The fire that runs through a flock passes under it.</summary>
    public static readonly Template GuardedGrunt = new("Guarded Grunt", static root => AddGrunt(root).startingShield = Shields.Bubble);

    /// <summary>Does not stay dead as long as another of its kind can come.</summary>
    public static readonly Template ZombieGrunt = new("Zombie Grunt", static root =>
    {
        var zombie = Build<ZombieGrunt>(root, EnemyMeshes.Zombie, EnemyColors.Zombie, ZombieHalo, Shots.ZombieBolt, Shots.ZombieFlash);
        zombie.type = PlayerEntity.PlayerEntityType.Zombie;
        zombie.healthMax = 2;
        // The object has to outlive its death, since the beam and the mark for the revival hang on
        // this same root.
        zombie.destroyOnDeath = false;
        zombie.spawnEffectPrefab = SpawnEffects.Zombie;
        zombie.deathEffectPrefab = DeathEffects.Zombie;
        // The living child holds collider, model, halo and trail, so this one transform covers all
        // that shows of the zombie's body.
        zombie.rendererParentTransform = root.Find(Living);
        zombie.reviveBeamTransform = ReviveEffects.AddBeam(root);
        zombie.reviveVFXAnimator = ReviveEffects.AddMark(root);
        // Build has added the launcher, so it is there. These values must be set after Build,
        // which would overwrite them.
        var launcher = root.Get<LauncherController>()!;
        launcher.fireDuration = ZombieBurst;
        launcher.projectileSettings.spread = ZombieScatter;
        PresenceSounds.AddTo(root.Find(Living)!, zombie.type);
    });

    /// <summary>Hangs in the air and waits to be shot.</summary>
    public static readonly Template TrainingTarget = new("Training Target", static root =>
    {
        // Goes straight to AddBody and skips Build, so a target has no movement controller, gun,
        // launcher or trail.
        var target = AddBody<GrappleEnemy>(root, EnemyMeshes.Target, EnemyColors.Target, TargetHalo, radius: 2.1f);
        target.healthMax = 1;
        target.canTargetObjectives = false;
        target.spawnEffectPrefab = SpawnEffects.Grunt;
        target.deathEffectPrefab = DeathEffects.Target;
        target.killSpherePrefab = ChainReactions.Ring;
        root.Add<PointOfInterest>();
    });

    /// <summary>
    /// Returns the grunt so that a variant can add to it, as GuardedGrunt does with its shield.
    /// </summary>
    private static Grunt AddGrunt(GameObject root)
    {
        var grunt = Build<Grunt>(root, EnemyMeshes.Grunt, EnemyColors.Grunt, GruntHalo, Shots.GruntBolt, Shots.GruntFlash);
        grunt.type = PlayerEntity.PlayerEntityType.Elite;
        grunt.healthMax = 2;
        grunt.spawnEffectPrefab = SpawnEffects.Grunt;
        grunt.deathEffectPrefab = DeathEffects.Grunt;
        grunt.killSpherePrefab = ChainReactions.Flock;
        grunt.veerChance = 0.25f;
        grunt.veerTime = 0.45f;
        grunt.veerDeathEffect = DeathEffects.Grunt;
        PresenceSounds.AddTo(root.Find(Living)!, grunt.type);
        return grunt;
    }

    /// <summary>
    /// The type must derive from Grunt, so the zombie is one as well. It is created inside AddBody,
    /// and the caller gets it back with everything attached but its own health and effects still to
    /// be set.
    /// </summary>
    private static T Build<T>(GameObject root, Mesh mesh, RendererColorData colors, Material halo, Template bolt, Template flash) where T : Grunt, new()
    {
        var grunt = AddBody<T>(root, mesh, colors, halo, radius: 1.7f);
        root.Add<MovementController>().movementSettings = Flight();
        root.Add<MakeWay>();
        root.Add<PointOfInterest>();

        // The black colour of the data serves as the enemy's signal colour: the trail takes it
        // here and the calm outline in AddBody.
        AddTrail(root.Find(Living)!, colors.blackColor);

        var muzzle = new GameObject("Gun", root) { LocalPosition = new(0, -0.72f, 1.3f) };
        var gun = muzzle.Add<Gun>();
        gun.gunBarrelTransforms.Add(muzzle);
        gun.gunData = new() { muzzleFlashPrefab = flash };
        // The handler holds on to this gun, so the sound comes from the unit that fired.
        gun.onFire.Add(() => gun.World.Sound.Post("Enemy_Play_Laser_Shot", gun.Object));
        var launcher = root.Add<LauncherController>();
        launcher.projectileSettings = Shots.Settings(bolt, cooldown: 0.3f, spread: Scatter);
        launcher.fireDuration = 0.8f;
        launcher.predictedPositionLeadTime = AimLead;
        return grunt;
    }

    // Enough to see from afar which way a flock flows.
    private static void AddTrail(GameObject living, Color color)
    {
        // Sits behind the body and belongs to the living child. It narrows from 0.45 to 0.05 while
        // its alpha goes from 0.7 to 0.
        var trail = new GameObject("Trail", living) { LocalPosition = new(0, 0, -1.6f) }.Add<TrailRenderer>();
        trail.Time = 0.7f;
        trail.PointDistance = 1.2f;
        trail.Width = Curve.Linear(0, 0.45f, 1, 0.05f);
        trail.Colors = new ColorGradient(color.Lit(1.5f).WithAlpha(0.7f), color.WithAlpha(0));
    }

    /// <summary>
    /// Two bodies are made: one on the root, which flies, and one on the model, which takes the
    /// knocks. Collider and halo sit on the living child between them, so they do not shake with
    /// the model.
    /// </summary>
    private static T AddBody<T>(GameObject root, Mesh mesh, RendererColorData colors, Material halo, float radius) where T : GrappleEnemy, new()
    {
        // Flight looks for flock neighbours on this layer; on another one, the unit would not be
        // found by its flock.
        root.Layer = Layers.Enemy;
        var body = root.Add<Body>();
        body.Kinematic = true;
        body.UseGravity = false;
        // Apart from the root, so that a fallen zombie can lie there unseen and untouched.
        var living = new GameObject(Living, root) { Layer = Layers.Enemy };
        living.Add<SphereCollider>().Radius = radius;

        var shown = new GameObject("Model", living);
        var model = shown.Add<MeshRenderer>().Show(mesh, EnemyMeshes.Skin);
        Halo.AddTo(living, halo);
        var wobble = shown.Add<Body>();
        wobble.Kinematic = true;
        wobble.UseGravity = false;
        wobble.Mass = ShownMass;
        wobble.SpinLimit = 9;
        // Pulls the model back to its place after a knock. Without it, the shown ship would drift
        // away from its collider.
        var spring = shown.Add<SpringBack>();
        spring.strength = 180;
        spring.turnStrength = 120;
        spring.damping = 8;
        root.Add<Straggler>();
        var painter = root.Add<RendererColorManager>();
        painter.rendererColorData = colors;
        // Not the halo: an outline would make a solid square of it.
        painter.renderers.Add(model);
        var outline = root.Add<OutlineByState>();
        // The factor rises from 1.4 through 1.8 to 2.5, so aiming and firing differ in brightness
        // as well as in colour.
        outline.calmColor = colors.blackColor.Lit(1.4f);
        outline.aimingColor = EnemyPalette.Amber.Lit(1.8f);
        outline.firingColor = EnemyPalette.White.Lit(2.5f);
        var enemy = root.Add<T>();
        // Knocks go to the model's body and not to the root's, so a hit shakes what is seen
        // without disturbing the flight.
        enemy.physicsResponseRigidbody = wobble;
        return enemy;
    }

    private static MovementSettings Flight() => new()
    {
        moveSpeed = 17,
        moveSpeedVariationAmplitude = 3,
        moveSpeedVariationFrequency = 0.4f,
        acceleration = 20,
        decelerationRange = 8,
        minimumMoveSpeed = 4,
        positionReachedRange = 7,
        moveTowardsForward = true,
        rotationSpeed = 7,
        rotationSpeedVariationAmplitude = 0.6f,
        rotationSpeedVariationFrequency = 0.5f,
        randomRotationAmplitude = 0.2f,
        randomRotationFrequency = 0.35f,
        flockWithNeighbors = true,
        neighborLayerMask = Layers.Mask(Layers.Enemy, Layers.Player),
        separationWeight = 0.8f,
        alignmentWeight = 1.2f,
        cohesionWeight = 0.1f,
        avoidObstacles = true,
        avoidanceCalculationFrequency = 0.1f,
        avoidanceLayerMask = Layers.Mask(Layers.Environment, Layers.Obstacle, Layers.ArenaBounds, Layers.Player),
        avoidanceWeight = 1.5f,
    };
}
