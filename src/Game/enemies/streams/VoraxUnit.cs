namespace Vorax.Enemies;

/// <summary>
/// One flier of a stream. It flies after a marker that rides on the path, so it swerves, keeps its distance to the others and
/// can be knocked about. When its path or its time is over it heads for the end portal.
/// </summary>
public partial class VoraxUnit : EnemyAI
{
    private const float moveSpeedDefaultMultiplier = 1;
    private const float moveSpeedHardModeMultiplier = 1.35f;

    /// <summary>Metres a second by which the marker is faster than the unit that follows it.</summary>
    private const float RiderLead = 2;

    private const float FollowRange = 1;

    /// <summary>Seconds that it flies before it heads for the exit.</summary>
    public float lifeDuration = 30;

    /// <summary>Metres a second, before the difficulty.</summary>
    public float moveSpeedBase = 35;

    /// <summary>Gone at the end of its path instead of flying on into the end portal.</summary>
    public bool despawnOnPathComplete;

    /// <summary>On a child: the stream decides which of its units have a pointer.</summary>
    public PointOfInterest? mark;

    /// <summary>Carries a <see cref="VoraxPathRider"/>.</summary>
    public Template? pathRiderPrefab;

    private readonly VoraxPathRider.EndReachedHandler riderAtEnd;
    private float pathSpeed = 37;
    private float lifeLeft;

    public VoraxUnit() => riderAtEnd = _ => CompletePath();

    public delegate void ProgressHandler(VoraxUnit unit, float value);

    public delegate void PathCompleteHandler(VoraxUnit unit);

    /// <summary>Tells in each frame where on the path the unit is, 0 to 1.</summary>
    public event ProgressHandler? OnPathProgress;

    /// <summary>Tells in each frame how many seconds the unit has left.</summary>
    public event ProgressHandler? OnLifeDurationProgress;

    /// <summary>The unit has gone through the end portal.</summary>
    public event PathCompleteHandler? OnPathComplete;

    public Spline? spline { get; set; }

    public Vector3 exitPortalPosition { get; set; }

    public VoraxPathRider? pathRider { get; private set; }

    private bool IsRiding => lifeLeft > 0;

    public override void Initialize()
    {
        base.Initialize();
        LeavePortal();
        // Where many play it is set on its way.
        if (World.Network is null && pathRider is null && SimplePool.Spawn(pathRiderPrefab)?.Get<VoraxPathRider>() is { } rider)
        {
            pathRider = rider;
            rider.OnEndReached += riderAtEnd;
        }
    }

    public override void Cleanup()
    {
        base.Cleanup();
        EndPortalAnimation();
        stream = null;
        lifeLeft = 0;
        exitPortalPosition = Vector3.Zero;
        if (pathRider is not { } rider)
            return;
        pathRider = null;
        rider.Stop();
        rider.OnEndReached -= riderAtEnd;
        SimplePool.Despawn(rider.Object);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (movementController?.movementSettings is not { } settings)
            return;
        bool isHard = difficulty == LevelSettings.Difficulty.Hard;
        settings.moveSpeed = moveSpeedBase * (isHard ? moveSpeedHardModeMultiplier : moveSpeedDefaultMultiplier);
        pathSpeed = settings.moveSpeed + RiderLead;
    }

    /// <summary>Sets the unit going on a stream's path.</summary>
    public void StartMovement(VoraxEnemy parentVoraxEnemy, float pathPosition)
    {
        if (!spline.Exists() || movementController is not { } movement)
        {
            Log.Error(
                $"Unable to start movement for {Object.Name}! Spline: {Say(spline.Exists())}, Movement controller: {Say(movementController is not null)}, ",
                this);
            return;
        }
        foreach (var trail in trailRenderers)
            trail.Clear();
        if (pathRider is { } rider)
        {
            rider.Initialize(parentVoraxEnemy, spline.IsClosed, pathSpeed, pathPosition);
            rider.Play();
            movement.FollowTarget(rider.Object, FollowRange);
        }
        if (!IsRiding)
            lifeLeft = lifeDuration;

        static string Say(bool isThere) => isThere ? "assigned" : "unassigned";
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (pathRider is { } rider)
            OnPathProgress?.Invoke(this, rider.pathPosition);
        if (IsRiding)
            Age();
        AnimatePortal();
    }

    private void Age()
    {
        lifeLeft = Math.Max(0, lifeLeft - Clock.DeltaTime);
        OnLifeDurationProgress?.Invoke(this, lifeLeft);
        if (lifeLeft <= 0)
            CompletePath();
    }

    /// <summary>Leaves the path for the exit.</summary>
    public void CompletePath()
    {
        movementController?.MoveToPosition(exitPortalPosition);
        pathRider?.Stop();
        lifeLeft = 0;
        EndPortalAnimation();
        if (despawnOnPathComplete)
            Despawn(silent: false);
        else
            HeadForPortal();
    }

    public override void Stop()
    {
        base.Stop();
        movementController?.Idle();
    }

    protected override void BeginSpawnOut()
    {
        if (lifeCycleState == LifeCycleState.Active)
            Object.SetParent(null);
        base.BeginSpawnOut();
    }

    protected override float GetVeerSpeed() => pathSpeed;

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        AddToMap(map, pathRiderPrefab, 1);
        return map;
    }
}
