namespace Vorax.Weapons;

/// <summary>
/// Lightning held in front of a gun: it leaps to an enemy ahead, stays with it while the aim is near, and goes on from one
/// enemy to the next. All of them are hurt ten times a second.
/// </summary>
public sealed class ChainProjectile : Component, IWeapon, IPoolable, IPreloadablePrefab
{
    private const float sphereCastRadius = 5;
    private const float chainDamageRate = 0.1f;

    /// <summary>A bolt ends this far before the middle of the next enemy.</summary>
    private const float EndsBefore = 3;

    /// <summary>Of each enemy.</summary>
    private const float SparksPerSecond = 3;

    /// <summary>Ten enemies have 24 of them on average, and by chance many more.</summary>
    private const int SparksAtOnce = 45;
    private const int NoiseSlots = 2;

    private static readonly ValueName NoiseChannel = "_NoiseChannel";

    public float range = 1000;

    /// <summary>Metres that it leaps from one enemy to the next.</summary>
    public float chainRange = 40;

    /// <summary>To each enemy at each blow.</summary>
    public float damage = 5;

    /// <summary>What it can strike first.</summary>
    public int layerMask;
    public int maximumTargets = 10;

    /// <summary>Degrees off the aim at which the first enemy is lost.</summary>
    public float stickyRange = 15;

    public Template? mainTrailPrefab;
    public Template? chainTrailPrefab;
    public Template? sparkPrefab;

    private readonly List<GrappleEnemy> hitEnemies = [];
    private readonly List<ChainTrail> visuals = [];
    private readonly Rng looks = new(0);
    private GrappleEnemy? firstHit;

    /// <summary>What keeps it from everybody behind, and where it meets that.</summary>
    private EnemyShield? shield;
    private Vector3 shieldPoint;
    private ChainTrail? mainVisual;
    private Ticks blows;
    private int linksShown;

    /// <summary>Credited with the damage.</summary>
    public PlayerEntity? owner { get; set; }

    public bool hasTarget => firstHit.Exists();

    /// <summary>The enemies that it runs through now, the first one first.</summary>
    public IReadOnlyList<GrappleEnemy> targets => hitEnemies;

    public void SetOwner(PlayerEntity? entity) => owner = entity;

    public void Initialize()
    {
        mainVisual = SimplePool.Spawn(mainTrailPrefab)?.Get<ChainTrail>();
        if (mainVisual is not null)
            MakeNoise(mainVisual.Object);
        Fire();
    }

    public void Cleanup()
    {
        firstHit = null;
        shield = null;
        hitEnemies.Clear();
        if (mainVisual.Exists())
            SimplePool.Despawn(mainVisual.Object);
        mainVisual = null;
        linksShown = 0;
        GiveBackUnusedLinks();
    }

    public void Unload() { }

    protected override void OnFrame()
    {
        Fire();
        for (int due = hasTarget || shield.Exists() ? blows.Advance(Clock.DeltaTime) : 0; due > 0; due--)
            Strike();
    }

    private void Fire()
    {
        hitEnemies.Clear();
        linksShown = 0;
        if (hasTarget)
            HoldTarget(firstHit!);
        else
            SeekTarget();
        GiveBackUnusedLinks();
        foreach (var enemy in hitEnemies)
        {
            if (looks.Chance(SparksPerSecond * Clock.DeltaTime))
                SpawnSparkVFX(enemy);
        }
    }

    private void HoldTarget(GrappleEnemy target)
    {
        if (!target.isAlive || Maths.Angle(Object.Forward, target.Position - Position) > stickyRange)
        {
            firstHit = null;
            return;
        }
        hitEnemies.Add(target);
        ChainFire(target, 0);
        mainVisual?.SetStartEnd(Position, target.Position, Object.Id, 0);
    }

    private void SeekTarget()
    {
        var ahead = Object.Forward;
        if (!World.Physics.Raycast(Position, ahead, out var hit, range, layerMask)
            && !World.Physics.SphereCast(Position, sphereCastRadius, ahead, out hit, range, layerMask))
        {
            mainVisual?.SetStartEnd(Position, Position + ahead * range, Object.Id, 0);
            shield = null;
            return;
        }
        var met = hit.Body?.Get<EnemyShield>();
        if (met is not null && met != shield)
            blows = new Ticks(chainDamageRate);
        (shield, shieldPoint) = (met, hit.Point);
        if (hit.Body?.Get<GrappleEnemy>() is { isAlive: true } enemy)
        {
            firstHit = enemy;
            hitEnemies.Add(enemy);
            ChainFire(enemy, 0);
            blows = new Ticks(chainDamageRate);
        }
        mainVisual?.SetStartEnd(Position, hit.Point, Object.Id, 0);
    }

    // Goes as deep as it can before it tries the next neighbour.
    private void ChainFire(GrappleEnemy hitEnemy, int depth)
    {
        if (EntityManager.Instance is not { } registry)
            return;
        foreach (var enemy in registry.enemies)
        {
            if (hitEnemies.Count >= maximumTargets)
                return;
            if (!enemy.canBeTargeted
                || Vector3.DistanceSquared(enemy.Position, hitEnemy.Position) > chainRange * chainRange
                || hitEnemies.Contains(enemy))
                continue;
            hitEnemies.Add(enemy);
            ShowLink(hitEnemy, enemy, depth);
            ChainFire(enemy, depth + 1);
        }
    }

    // Links are used again from frame to frame: bolts that came from the pool each time would start and stop their sounds.
    private void ShowLink(GrappleEnemy from, GrappleEnemy to, int depth)
    {
        if (linksShown == visuals.Count)
        {
            if (SimplePool.Spawn(chainTrailPrefab)?.Get<ChainTrail>() is not { } added)
                return;
            visuals.Add(added);
        }
        var link = visuals[linksShown++];
        link.chainDepth = depth;
        var back = Maths.NormalizeSafely(from.Position - to.Position);
        link.SetStartEnd(from.Position, to.Position + back * EndsBefore, from.Object.Id, to.Object.Id);
    }

    private void GiveBackUnusedLinks()
    {
        for (int i = visuals.Count - 1; i >= linksShown; i--)
        {
            if (visuals[i].Exists())
                SimplePool.Despawn(visuals[i].Object);
            visuals.RemoveAt(i);
        }
    }

    private void Strike()
    {
        if (shield.Exists())
        {
            shield.Impact(shieldPoint);
            shield.Damage(owner, DamageTypes.Electricity, damage);
        }
        // The weapon may be put away by what its victims take along.
        for (int i = 0; i < hitEnemies.Count; i++)
            DamageEnemy(hitEnemies[i], damage);
    }

    private void DamageEnemy(GrappleEnemy enemy, float amount)
    {
        enemy.Damage(owner, DamageTypes.Electricity, amount, silent: true);
        if (enemy.weakpointMonitor is not { } monitor)
            return;
        for (int i = 0; i < monitor.weakPoints.Count; i++)
        {
            var point = monitor.weakPoints[i];
            if (!point.Exists() || !point.isAlive || Vector3.DistanceSquared(point.Position, Position) > range * range)
                continue;
            PlayerEntity struck = point.activeShield.OrNone() is { isAlive: true } shield ? shield : point;
            struck.Damage(owner, DamageTypes.Electricity, amount);
        }
    }

    private void SpawnSparkVFX(GrappleEnemy enemy)
    {
        if (enemy.Object.GetInChildren<Collider>() is not { } collider
            || SimplePool.Spawn(sparkPrefab, enemy.Position, looks.Rotation) is not { } spark)
            return;
        spark.LocalScale = new Vector3(collider.Bounds.Size.X);
    }

    public Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(map, mainTrailPrefab, 1);
        PrefabPreloadUtility.AddToMap(map, chainTrailPrefab, maximumTargets - 1);
        PrefabPreloadUtility.AddToMap(map, sparkPrefab, SparksAtOnce);
        return map;
    }

    public GameObject GetGameObject() => Object;

    private static void MakeNoise(GameObject bolt)
    {
        var renderers = new List<MeshRenderer>();
        bolt.GetAllInChildren(renderers, includeInactive: true);
        foreach (var renderer in renderers)
        {
            for (int slot = 0; slot < Math.Min(NoiseSlots, renderer.Materials.Count); slot++)
                renderer.OwnMaterial(slot).Values.Set(NoiseChannel, 2);
        }
    }
}
