namespace Vorax.Enemies;

// How units come out of the portal, one after the other, and how each of them is counted once.
public partial class VoraxEnemy
{
    /// <summary>Seconds for the portal to open before the first unit comes.</summary>
    private const float PortalLead = 0.5f;

    /// <summary>The first of so many has a pointer when it is out of the picture, and leaves it to the next. One for each would hide the view.</summary>
    private const int UnitsPerPointer = 10;

    // Held between these when all units are placed at once.
    private const float FirstPlace = 0.01f;
    private const float LookBack = 0.01f;

    /// <summary>The run never runs out of units, and the stream never completes.</summary>
    public bool endlessSpawn;

    /// <summary>On a closed path units that come near to the stream's own object go on as its children.</summary>
    public bool setAsUnitParent;

    /// <summary>Units of a run, before <see cref="GraphicsManager.voraxCountMultiplier"/>.</summary>
    public int spawnCount = 30;

    /// <summary>Metres to the sides, up and down by which units are strewn.</summary>
    public float spawnPositionRandomOffset = 5;

    /// <summary>Every so many units one explodes, from the first on.</summary>
    public int explodingUnitInterval = 10;
    public bool pauseIntervalEnabled;

    /// <summary>Units between two pauses.</summary>
    public int pauseInterval = 1;
    public float pauseDuration = 1;

    /// <summary>Units begin here instead of at the start of the path, and fly where it looks.</summary>
    public GameObject? spawnTransformOverride;
    public Template? voraxUnitPrefab;
    public Template? voraxUnitExplodingPrefab;

    public readonly AuthoredEvent onVoraxSpawnStart = new();

    /// <summary>The last unit of a run has left the portal.</summary>
    public readonly AuthoredEvent onVoraxSpawnComplete = new();

    private readonly HashSet<VoraxUnit> units = [];

    /// <summary>Those that have a pointer.</summary>
    private readonly HashSet<VoraxUnit> pointedAt = [];
    private readonly VoraxUnit.ProgressHandler unitPathProgress;
    private readonly VoraxUnit.ProgressHandler unitLifeProgress;
    private readonly DeathHandler unitDeath;
    private readonly DespawnHandler unitDespawn;
    private readonly VoraxUnit.PathCompleteHandler unitPathComplete;
    private Routine? spawnRoutine;
    private PointOfInterestIndicatorManager? pointers;

    /// <summary>Units that have come, each with the next number.</summary>
    private int sent;

    // Made once: hundreds of units come and go in a fight.
    public VoraxEnemy()
    {
        unitPathProgress = VoraxUnit_OnPathProgress;
        unitLifeProgress = VoraxUnit_OnLifeDurationProgress;
        unitDeath = VoraxUnit_OnDeath;
        unitDespawn = VoraxUnit_OnDespawn;
        unitPathComplete = VoraxUnit_OnPathComplete;
        unitHurt = VoraxUnit_OnHurt;
    }

    /// <summary>Seconds between two units.</summary>
    public float spawnRate { get; protected set; } = 0.1f;

    /// <summary>Those in flight.</summary>
    public HashSet<VoraxUnit> activeVoraxUnits => units;

    public int voraxUnitsActive => units.Count;

    /// <summary>Starts a run.</summary>
    /// <param name="force">Breaks off one that is under way.</param>
    /// <param name="prewarm">All units at once, spread along the path. Not for endless streams.</param>
    public void SpawnUnits(bool force, bool prewarm)
    {
        if (!IsDecidedHere)
            return;
        if (!spline.Exists())
        {
            Log.Warning($"There was no spline assigned to {Object.Name}! Unable to spawn vorax units.", this);
            return;
        }
        if (isSending)
        {
            if (!force)
            {
                Log.Warning("Units are already spawning! Unable to spawn units.", this);
                return;
            }
            StopSpawning();
        }
        spawnRoutine = StartRoutine(isShared ? ShareRun(prewarm) : DoSpawnUnits(spline, prewarm && !endlessSpawn));
    }

    /// <summary>No more come. Those in flight fly on.</summary>
    public void StopSpawning()
    {
        spawnRoutine?.Stop();
        spawnRoutine = null;
        if (run.Count > 0)
            StopSharing();
    }

    private IEnumerator<Wait> DoSpawnUnits(Spline path, bool prewarm)
    {
        onVoraxSpawnStart.Raise();
        while (path.IsRebuilding)
            yield return Wait.Frame;
        portalEndSpawnPathPosition = (path.Length - pathPositionExitPortalSpawnOffset) / path.Length;
        yield return Wait.Frame;
        CachePath(path);
        OpenStartPortal(path);
        yield return Wait.Seconds(PortalLead);

        var exit = EndPortalPosition;
        pointers = World.FindAny<PointOfInterestIndicatorManager>();
        int total = scaledSpawnCount - voraxUnitsActive;
        int toSpawn = total;
        int sincePause = 0;
        double due = Clock.Time;
        while (toSpawn > 0 || endlessSpawn)
        {
            float ratio = prewarm ? toSpawn / (float)total : 0;
            SpawnUnit(path, scaledSpawnCount - toSpawn, prewarm ? ratio : null).StartMovement(this, ratio);
            if (!endlessSpawn)
                toSpawn--;
            if (prewarm)
                continue;
            // Counted from when the last one was due: a slow machine gets as many in the same time.
            due += spawnRate;
            if (pauseIntervalEnabled && ++sincePause >= pauseInterval && (toSpawn > 0 || endlessSpawn))
            {
                due += pauseDuration;
                sincePause = 0;
            }
            while (Clock.Time < due)
                yield return Wait.Frame;
        }
        CloseStartPortal();
        onVoraxSpawnComplete.Raise();

        VoraxUnit SpawnUnit(Spline along, int number, float? share)
        {
            var (place, facing) = share is { } at ? PoseOnPath(at) : StartPose(along);
            var offset = World.Random.InsideUnitCircle * spawnPositionRandomOffset;
            place += Vector3.Transform(new Vector3(offset, 0), facing);
            var unit = CallUp(IsExploding(number) ? voraxUnitExplodingPrefab : voraxUnitPrefab, place, facing)!.Get<VoraxUnit>()!;
            unit.number = ++sent;
            unit.spline = along;
            unit.exitPortalPosition = exit;
            Listen(unit, along);
            units.Add(unit);
            if (!endlessSpawn && (number % UnitsPerPointer == 0 || pointedAt.Count == 0))
            {
                pointers?.AddPointOfInterest(unit.mark);
                pointedAt.Add(unit);
            }
            return unit;
        }
    }

    private bool IsExploding(int number) =>
        voraxUnitExplodingPrefab is not null && (explodingUnitInterval == 0 ? number == 0 : number % explodingUnitInterval == 0);

    private (Vector3 Place, Quaternion Facing) StartPose(Spline path)
    {
        var start = spawnTransformOverride.OrNone();
        var way = start?.Forward ?? path.DirectionAt(0);
        var place = start?.Position ?? path.PositionAt(0) - startingPositionDirectionOffset * way;
        return (place, Maths.LookRotation(way));
    }

    private (Vector3 Place, Quaternion Facing) PoseOnPath(float ratio)
    {
        float share = Math.Clamp(ratio, FirstPlace, EndShare);
        var place = EvaluateSpline(share);
        return (place, Maths.LookRotation(EvaluateSpline(share - LookBack) - place));
    }

    private void Listen(VoraxUnit unit, Spline path)
    {
        if (path.IsClosed)
            unit.OnLifeDurationProgress += unitLifeProgress;
        else
            unit.OnPathProgress += unitPathProgress;
        unit.OnDeath += unitDeath;
        unit.OnDespawn += unitDespawn;
        unit.OnPathComplete += unitPathComplete;
        if (isShared)
            unit.OnDamageReported += unitHurt;
    }

    private void StopListening(VoraxUnit unit)
    {
        unit.OnLifeDurationProgress -= unitLifeProgress;
        unit.OnPathProgress -= unitPathProgress;
        unit.OnDeath -= unitDeath;
        unit.OnDespawn -= unitDespawn;
        unit.OnPathComplete -= unitPathComplete;
        unit.OnDamageReported -= unitHurt;
    }

    private void VoraxUnit_OnPathProgress(VoraxUnit unit, float value)
    {
        if (value >= portalEndSpawnPathPosition)
            OpenEndPortal();
    }

    private void VoraxUnit_OnLifeDurationProgress(VoraxUnit unit, float value)
    {
        if (setAsUnitParent && unit.Object.Parent is null && Vector3.Distance(unit.Position, Position) < unitParentDistance)
            unit.Object.SetParent(Object);
        if (value <= lifeDurationExitPortalSpawnThreshold)
            OpenEndPortal();
    }

    private void VoraxUnit_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType)
    {
        if (killedEntity is not VoraxUnit unit)
            return;
        End(unit, UnitFate.Killed, killingEntity, damageType);
    }

    private void VoraxUnit_OnDespawn(PlayerEntity entity)
    {
        if (entity is not VoraxUnit unit)
            return;
        End(unit, UnitFate.Removed, null, DamageTypes.Other);
    }

    private void VoraxUnit_OnPathComplete(VoraxUnit unit) => End(unit, UnitFate.Through, null, DamageTypes.Other);

    private void End(VoraxUnit unit, UnitFate fate, PlayerEntity? by, DamageTypes with)
    {
        Forget(unit);
        // Those who leave do so one after the other, and all pointers would gather at the way out.
        if (pointedAt.Remove(unit) && (fate == UnitFate.Killed || pointedAt.Count == 0))
            PassPointer(unit);
        lastKillPosition = unit.Position;
        account.Set(unit.number, fate);
        OnUnitEnded?.Invoke(unit, fate, by, with);
        CheckComplete();
    }

    // The first of each run explode: they are shot first, and nobody would find the rest.
    private void PassPointer(VoraxUnit gone)
    {
        VoraxUnit? next = null;
        foreach (var unit in units)
        {
            if (!pointedAt.Contains(unit) && (next is null || Math.Abs(unit.number - gone.number) < Math.Abs(next.number - gone.number)))
                next = unit;
        }
        if (next is null)
            return;
        pointedAt.Add(next);
        pointers.OrNone()?.Pass(gone.mark, next.mark);
    }

    private void Forget(VoraxUnit unit)
    {
        StopListening(unit);
        units.Remove(unit);
        flying.Remove(unit);
    }

    private void CheckComplete()
    {
        if (endlessSpawn || voraxUnitsComplete < scaledSpawnCount)
            return;
        OnRunEnded?.Invoke();
        if (killOnComplete)
            Kill(this, DamageTypes.Other, earnPoints: true);
        OnVoraxComplete?.Invoke();
    }
}
