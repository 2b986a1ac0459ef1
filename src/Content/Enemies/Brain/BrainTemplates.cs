namespace Vorax.Content.Enemies;

/// <summary>A fortress that bursts with its heart: kill the brain and all who circle about it die, or kill them one by one.</summary>
public static class BrainTemplates
{
    public static readonly Template Burr = new("Vorax Missile", BuildBurr);
    public static readonly Template Guard = new("Vorax Grunt", BuildGuard);

    /// <summary>Burrs about it hunt whoever comes near: it is best opened from afar.</summary>
    public static readonly Template Brain = new("Vorax Brain", static root => AddBrain(root, Burr, count: 12, VoraxFormation.Knot3, scale: 20));

    /// <summary>Its guards shoot.</summary>
    public static readonly Template GuardedBrain = new("Guarded Vorax Brain", static root => AddBrain(root, Guard, count: 10, VoraxFormation.Knot2, scale: 9));

    internal static readonly EnemyKind Kind = new(10, Brain, GuardedBrain) { Most = 3 };
    internal static readonly EnemyKind BurrKind = new(1, Burr) { Most = 40 };
    internal static readonly EnemyKind GuardKind = new(2, Guard);

    private static readonly EnemyLook Look = new(BrainMeshes.Whole, EnemyPalette.Rose);
    private static readonly EnemyLook BurrLook = new(BrainMeshes.Burr, EnemyPalette.Rose);
    private static readonly EnemyLook GuardLook = new(BrainMeshes.Guard, EnemyPalette.Rose);
    private static readonly Template Arrival = SpawnEffects.Make("Brain Arrival", EnemyPalette.Rose, EnemyPalette.White);
    private static readonly Template Death = DeathEffects.Make("Brain Death", EnemyPalette.Rose, BrainMeshes.Pieces, BrainMeshes.Crumbs);
    private static readonly Template SmallDeath = DeathEffects.MakeSmall("Brain Child Death", EnemyPalette.Rose);
    private static readonly Template Fire = ChainReactions.Make("Brain fire", reach: 12, EnemyPalette.Rose);
    private static readonly Template Bolt = Bolts.OfEnemy("Brain Bolt", EnemyPalette.Rose);
    private static readonly Template Flash = Bolts.Flash("Brain Flash", EnemyPalette.Rose);

    private static void AddBrain(GameObject root, Template child, int count, VoraxFormation formation, float scale)
    {
        var host = EnemyBody.AddTo<EnemyAI>(root, Look, radius: 4);
        host.healthMax = 16;
        host.points = 600;
        host.enemyPriority = 4;
        host.shardDropCount = 3;
        host.immuneToKillSpheres = true;
        host.spawnEffectPrefab = Arrival;
        host.deathEffectPrefab = Death;
        root.Add<PointOfInterest>();
        var brain = root.Add<VoraxBrain>();
        brain.voraxFormation = formation;
        brain.formationScale = scale;
        brain.spawnAmount = count;
        brain.prefabToSpawn = child;
    }

    private static void BuildBurr(GameObject root)
    {
        var burr = EnemyBody.AddTo<VoraxMissile>(root, BurrLook, radius: 1.9f);
        burr.healthMax = 1;
        burr.spawnEffectPrefab = Arrival;
        burr.deathEffectPrefab = SmallDeath;
        root.Add<VoraxMonitor>();
        root.Add<MovementController>().movementSettings = Circling(speed: 34, turning: 3.5f);
        PlayerTouch.AddTo(root, radius: 5).Hurts();
        EnemyBody.AddTrail(root, EnemyPalette.Rose);
    }

    private static void BuildGuard(GameObject root)
    {
        var guard = GruntTemplates.Build<VoraxGrunt>(root, GuardLook, Bolt, Flash);
        guard.healthMax = 2;
        guard.explosiveChance = 0.3f;
        guard.spawnEffectPrefab = Arrival;
        guard.deathEffectPrefab = SmallDeath;
        guard.killSpherePrefab = Fire;
        root.Add<VoraxMonitor>();
        root.Get<MovementController>()!.movementSettings = Circling(speed: 24, turning: 5);
    }

    private static MovementSettings Circling(float speed, float turning) => new()
    {
        moveSpeed = speed,
        positionReachedRange = 6,
        moveTowardsForward = true,
        rotationSpeed = turning,
        flockWithNeighbors = true,
        calculationFrequency = 0.25f,
        neighborDistance = 7,
        squadNeighborDistance = 7,
        neighborLayerMask = Layers.Mask(Layers.Enemy),
        separationWeight = 1,
        alignmentWeight = 0,
        cohesionWeight = 0,
    };
}
