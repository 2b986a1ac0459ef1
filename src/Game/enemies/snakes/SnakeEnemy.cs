namespace Vorax.Enemies;

/// <summary>
/// A long body behind a head that slithers. It hunts and rams; whoever shoots the weak points out of its body hurts it, and
/// then it can be killed. What it reacts to and how it dies is in the other part of this class.
/// </summary>
public partial class SnakeEnemy : EnemyAI
{
    public enum SnakeEnemyStates
    {
        Idle = 0,
        Follow = 1,
        TelegraphRam = 2,
        Ram = 3,
        Damaged = 4,
        Orbit = 5,
        Dead = 6,
        Revive = 7,
        SlitheringAway = 8,
        FollowSpline = 9,
    }

    private const float moveSpeedEasyMode = 30;
    private const float moveSpeedDefault = 40;
    private const float moveSpeedHardMode = 55;

    public int healthEasyMode = 10;
    public int healthDefault = 15;
    public int healthHardMode = 25;

    // What is taken from the body on Easy and added on Hard.
    public int reducedSegmentsEasyMode;
    public int reducedAlternativeSegmentsEasyMode;
    public int additionalSegmentsHardMode;
    public int additionalAlternativeSegmentsHardMode;

    /// <summary>Sounds as long as it is there.</summary>
    public SoundEvent? loopSound;
    public ObjectTrail? objectTrail;

    public SnakeMovementController snakeMovementController { get; private set; } = null!;

    public ReboundSurface? reboundSurface { get; private set; }

    /// <summary>What all see it do.</summary>
    public SnakeEnemyStates snakeEnemyState => killed ? SnakeEnemyStates.Dead : activity.What switch
    {
        <= (byte)SnakeEnemyStates.FollowSpline => (SnakeEnemyStates)activity.What,
        Activities.Revived => SnakeEnemyStates.Revive,
        _ => SnakeEnemyStates.Idle,
    };

    /// <summary>The colours of its present segments.</summary>
    protected List<RendererColorManager> currentSegmentRCMS { get; private set; } = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        reboundSurface = Object.GetInChildren<ReboundSurface>(includeInactive: true);
        snakeMovementController = Get<SnakeMovementController>()!;
    }

    protected override void OnStart()
    {
        base.OnStart();
        onDamaged.Add(ShowDamage);
        reboundSurface?.onReboundPlayer.Add(ReboundSurface_OnReboundPlayer);
        // Its weak points tell of their end only where that is decided.
        if (!IsDecidedHere && rendererColorManager is { } colors)
            colors.OnVulnerableStateChanged += isVulnerable => objectTrail?.SetSegmentsVulnerable(isVulnerable);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        (healthMax, float speed, int segments, int alternateSegments) = difficulty.Choose(
            (healthEasyMode, moveSpeedEasyMode, -reducedSegmentsEasyMode, -reducedAlternativeSegmentsEasyMode),
            (healthDefault, moveSpeedDefault, 0, 0),
            (healthHardMode, moveSpeedHardMode, additionalSegmentsHardMode, additionalAlternativeSegmentsHardMode));
        health = healthMax;
        snakeMovementController.movementSettings.moveSpeed = speed;
        if (objectTrail is null)
            return;
        objectTrail.segmentCount = objectTrail.initialSegmentCount + segments;
        objectTrail.alternateSegmentCount = objectTrail.initialAlternateSegmentCount + alternateSegments;
    }

    public override void Initialize()
    {
        base.Initialize();
        rendererColorManager?.SetVulnerableState(false);
        GrowBody(resetTransforms: true);
        if (weakpointMonitor is { } monitor)
        {
            monitor.onWeakpointDestroyed.Add(WeakpointMonitor_onWeakpointDestroyed);
            monitor.OnAllWeakPointsDestroyed += WeakpointMonitor_OnAllWeakPointsDestroyed;
        }
        snakeMovementController.speedScale = 1;
        SetReboundActive(true);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        currentSegmentRCMS.Clear();
        snakeMovementController.Idle();
        if (weakpointMonitor is { } monitor)
        {
            monitor.onWeakpointDestroyed.RemoveAll(WeakpointMonitor_onWeakpointDestroyed);
            monitor.OnAllWeakPointsDestroyed -= WeakpointMonitor_OnAllWeakPointsDestroyed;
        }
        loopSound?.StopSound();
    }

    protected override void EndSpawnIn()
    {
        base.EndSpawnIn();
        loopSound?.TriggerSound();
    }

    public override void Play()
    {
        base.Play();
        if (objectTrail is not null)
            objectTrail.isActive = true;
        Follow();
    }

    public override void Revive()
    {
        base.Revive();
        GrowBody(resetTransforms: destroyTrailOnDeath);
        // Others grow the same body with it.
        Get<NetworkIdentity>()?.Renew();
        weakpointMonitor?.Initialize(null);
        SetReboundActive(true);
    }

    public virtual void Follow() =>
        ChangeAIState(new SnakeEnemyFollow(this), (byte)SnakeEnemyStates.Follow);

    public void SlitherAwayFromPlayer() =>
        ChangeAIState(new SlitherAwayFromPlayer(this, Follow), (byte)SnakeEnemyStates.SlitheringAway);

    public virtual void TelegraphRam(PlayerEntity playerTarget) =>
        ChangeAIState(new SnakeEnemyTelegraphRam(this, playerTarget), (byte)SnakeEnemyStates.TelegraphRam, playerTarget);

    public virtual void Ram(PlayerEntity playerTarget) =>
        ChangeAIState(new SnakeEnemyRam(this, playerTarget), (byte)SnakeEnemyStates.Ram, playerTarget);

    public virtual void Damaged()
    {
        if (snakeEnemyState == SnakeEnemyStates.Damaged)
            return;
        ChangeAIState(new SnakeEnemyDamaged(this), (byte)SnakeEnemyStates.Damaged);
    }

    /// <summary>Also while it is still arriving.</summary>
    /// <param name="callback">Called at the end of the path; without one the snake rests there.</param>
    public virtual void FollowSpline(Spline spline, Action? callback) =>
        ChangeAIState(new SnakeEnemyFollowSpline(this, spline, callback), (byte)SnakeEnemyStates.FollowSpline, force: true);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        if (objectTrail is not { } body)
            return map;
        // Segments burst and throw things of their own.
        PrefabPreloadUtility.AddToMap(map, body.segmentPrefab, body.segmentCount);
        PrefabPreloadUtility.AddToMap(map, body.alternateSegmentPrefab, body.alternateSegmentCount);
        PrefabPreloadUtility.AddToMap(map, body.segmentExplosionPrefab, body.totalSegmentCount);
        return map;
    }

    private void GrowBody(bool resetTransforms)
    {
        objectTrail?.Initialize(resetTransforms, spawnPrefabs: true);
        currentSegmentRCMS = objectTrail?.GetSegmentRCMs() ?? [];
    }

    private void SetReboundActive(bool active)
    {
        if (reboundSurface is not null)
            reboundSurface.isActive = active;
    }
}
