/*
 * Defines the grunt templates and the general recipe for a flying shooter. Build puts together
 * body, movement, gun and launcher for any EnemyAI type; AddGrunt calls it and then sets what is
 * particular to a grunt. GuardianTemplate uses Build too and overrides parts of the result, so a
 * change there reaches more than grunts.
 */
using Vorax.Content.Sounds;

namespace Vorax.Content.Enemies;

/// <summary>The first enemies that shoot back: they fly in flocks, aim, charge for a moment and fire.</summary>
public static class GruntTemplates
{
    private const float AimLead = 0.26f;

    /// <summary>Many shoot at once, so most of it must pass by.</summary>
    private const float Scatter = 4;

    /// <summary>
    /// The builder reads Look, Arrival, Death and others that are initialised further down, so it
    /// must not run before this class is fully initialised.
    /// </summary>
    public static readonly Template Grunt = new("Grunt", static root => AddGrunt(root));

    /// <summary>Leads the others behind a shield. The fire that runs through a flock passes under it.</summary>
    public static readonly Template GuardedGrunt = new("Guarded Grunt", static root => AddGrunt(root).startingShield = Shields.Bubble);

    /// <summary>
    /// Has to stand below the two templates it lists, since static fields are set in order and
    /// would still be null. Grunt comes first because EnemyKind.Cap takes Forms[0].
    /// </summary>
    internal static readonly EnemyKind Kind = new(2, Grunt, GuardedGrunt, BombardierTemplate.Template);

    private static readonly EnemyLook Look = new(GruntMeshes.Whole, EnemyPalette.Coral);
    private static readonly Template Arrival = SpawnEffects.Make("Grunt Arrival", EnemyPalette.Coral, EnemyPalette.Amber);
    private static readonly Template Death = DeathEffects.Make("Grunt Death", EnemyPalette.Coral, GruntMeshes.Pieces, GruntMeshes.Crumbs);
    private static readonly Template Bolt = Bolts.OfEnemy("Grunt Bolt", EnemyPalette.Coral);
    private static readonly Template Flash = Bolts.Flash("Grunt Flash", EnemyPalette.Coral);

    /// <summary>Only in the thick of a flock.</summary>
    private static readonly Template Fire = ChainReactions.Make("Flock fire", reach: 13, EnemyPalette.Coral);

    private static Grunt AddGrunt(GameObject root)
    {
        var grunt = Build<Grunt>(root, Look, Bolt, Flash);
        grunt.type = PlayerEntity.PlayerEntityType.Elite;
        grunt.healthMax = 2;
        grunt.canTargetObjectives = true;
        grunt.spawnEffectPrefab = Arrival;
        grunt.deathEffectPrefab = Death;
        grunt.killSpherePrefab = Fire;
        grunt.veerChance = 0.25f;
        grunt.veerTime = 0.45f;
        grunt.veerDeathEffect = Death;
        // Needs the living child that Build has made, and the type set above, which is passed on
        // here.
        PresenceSounds.AddTo(root.Find(EnemyBody.Living)!, grunt.type);
        return grunt;
    }

    /// <summary>All that flies and shoots like a grunt.</summary>
    internal static T Build<T>(GameObject root, EnemyLook look, Template bolt, Template flash) where T : EnemyAI, new()
    {
        var grunt = EnemyBody.AddTo<T>(root, look, radius: 1.7f);
        root.Add<MovementController>().movementSettings = Flight();
        root.Add<MakeWay>();
        root.Add<Straggler>();
        root.Add<PointOfInterest>();
        EnemyBody.AddTrail(root, look.Color);

        // The mesh has its barrel at the same height, -0.72, ending at z 1.15, so shots start 0.15
        // in front of it. Move both together.
        var muzzle = new GameObject("Gun", root) { LocalPosition = new(0, -0.72f, 1.3f) };
        var gun = muzzle.Add<Gun>();
        gun.gunBarrelTransforms.Add(muzzle);
        gun.gunData = new() { muzzleFlashPrefab = flash };
        gun.onFire.Add(() => gun.World.Sound.Post("Enemy_Play_Laser_Shot", gun.Object));
        var launcher = root.Add<LauncherController>();
        launcher.projectileSettings = Bolts.Settings(bolt, cooldown: 0.3f, spread: Scatter);
        launcher.fireDuration = 0.8f;
        launcher.predictedPositionLeadTime = AimLead;
        return grunt;
    }

    /// <summary>
    /// Each call makes new settings, so tuning one unit leaves the others alone. Enemies are in the
    /// neighbour mask but not in the avoidance mask: separation keeps them apart, while the player
    /// counts in both.
    /// </summary>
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
