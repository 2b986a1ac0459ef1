namespace Vorax.Enemies;

/// <summary>
/// A stream of small fliers: they pour out of a portal, race along a path and vanish into another. The stream itself is never
/// seen and cannot be hurt; it lasts until each of its units has been shot, has got through or has left otherwise. Whoever
/// shoots every one of them earns its points as well.
/// </summary>
public partial class VoraxEnemy : GrappleEnemy
{
    private const float CompleteKillEffectHeight = 5;

    /// <summary>Begins a run with each life.</summary>
    public bool spawnOnInitialize = true;

    /// <summary>For one that stands in a scene from the beginning.</summary>
    public bool initializeOnAwake;
    public bool killOnComplete = true;

    /// <summary>Shown where the last unit died when none got away; may carry an <see cref="EnemyDeath"/>.</summary>
    public Template? completeKillEffectPrefab;

    private Vector3 lastKillPosition;

    public override bool hasBody => false;

    public delegate void VoraxCompleteHandler();

    /// <summary>Every unit of the run is accounted for.</summary>
    public event VoraxCompleteHandler? OnVoraxComplete;

    /// <summary>What has become of each unit.</summary>
    public StreamAccount account { get; } = new();

    public int voraxUnitsPathCompleted => account.through;

    public int voraxUnitsKilled => account.killed;

    /// <summary>Units that neither got through nor were killed.</summary>
    public int voraxUnitsDespawned => account.removed;

    /// <summary>Units of a run: at home as many as this machine bears, where many play as many as there are.</summary>
    public int scaledSpawnCount { get; private set; }

    public int voraxUnitsComplete => account.ended;

    protected override void OnCreate()
    {
        base.OnCreate();
        cachedSplinePoints = new Vector3[cachePointsCount];
        if (initializeOnAwake)
            Initialize();
    }

    public override void Initialize()
    {
        base.Initialize();
        ForgetCounts();
        scaledSpawnCount = isShared ? spawnCount : (int)MathF.Round(spawnCount * GraphicsManager.voraxCountMultiplier);
        if (spawnOnInitialize)
            SpawnUnits(force: false, prewarm: false);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        DespawnVoraxUnits();
    }

    protected override void Suffer(in Blow blow) { }

    /// <summary>Takes along whoever still flies. Only for those who were shot before does anybody earn anything.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!canBeKilled)
            return false;
        foreach (var unit in activeVoraxUnits)
        {
            StopListening(unit);
            unit.Kill(owner, DamageTypes.Other, earnPoints: false);
        }
        activeVoraxUnits.Clear();
        flying.Clear();
        ClosePortals();
        return base.Die(blow, earnPoints: true);
    }

    protected override void EarnPointsOnDeath()
    {
        if (voraxUnitsKilled != scaledSpawnCount)
            return;
        base.EarnPointsOnDeath();
        if (points >= 1)
            CelebrateCompleteKill();
    }

    private void CelebrateCompleteKill()
    {
        var score = ScoreManager.Instance;
        var place = lastKillPosition + CompleteKillEffectHeight * Vector3.UnitY;
        if (SimplePool.Spawn(completeKillEffectPrefab, place, Quaternion.Identity)?.Get<EnemyDeath>() is { } effect)
        {
            effect.points = score?.CalculateEnemyPoints(points) ?? points;
            effect.scorePopupActive = score is null or { pointsFromEnemies: true };
        }
        if (score is not null)
            score.completeKills++;
        AudioManager.Instance?.Play(
            AudioManager.Announcement.CompleteKill, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
    }

    /// <summary>Sends everybody away and begins to count anew.</summary>
    public void DespawnVoraxUnits()
    {
        if (isShared)
        {
            StopSpawning();
            EndRun();
            return;
        }
        foreach (var unit in activeVoraxUnits)
        {
            if (!unit.Exists())
                continue;
            StopListening(unit);
            if (unit.Object.Active)
                unit.Despawn(silent: false);
        }
        StopSpawning();
        activeVoraxUnits.Clear();
        // Their pool lends them to other streams, or to the next run of this one.
        pointedAt.Clear();
        ClosePortals();
        ForgetCounts();
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, voraxUnitPrefab, spawnCount);
        AddToMap(map, voraxUnitExplodingPrefab, spawnCount);
        AddToMap(map, completeKillEffectPrefab, 1);
        AddToMap(map, voraxPortalPrefab, 2);
        AddWhatUnitsNeed(map, voraxUnitPrefab, spawnCount);
        AddWhatUnitsNeed(map, voraxUnitExplodingPrefab, explodingUnitInterval == 0 ? 1 : spawnCount / explodingUnitInterval + 1);
        return map;
    }

    private static void AddWhatUnitsNeed(Dictionary<Template, int> map, Template? prefab, int units)
    {
        if (prefab?.Specimen.Get<VoraxUnit>() is not { } unit)
            return;
        foreach (var (template, count) in unit.GetAllDependentPrefabsToPreload())
            AddToMap(map, template, count * units);
    }

    private void ForgetCounts()
    {
        account.Clear();
        sent = 0;
    }
}
