namespace Vorax.Enemies;

// Where many play together each machine flies the units by the time that all share: one run says it all, and then only who has fallen.
public partial class VoraxEnemy
{
    /// <summary>Seconds after a unit has gone in, in which somebody may still tell that he had struck it before.</summary>
    private const double LatestWord = 0.5;

    /// <summary>Somebody else's server may tell of any number: no more of its units are out here at once.</summary>
    private const int MostSeen = 400;

    /// <summary>Of a long run whose beginning was missed, and of one that comes all at once, each frame sees to no more.</summary>
    private const int MostPerFrame = 1000;
    private const int MostNewPerFrame = 20;

    private readonly StreamWay way = new();

    /// <summary>The first first.</summary>
    private readonly List<VoraxUnit> flying = [];

    private readonly PlayerEntity.DamageReportedHandler unitHurt;
    private int passed;

    /// <summary>Where it is decided: a unit was killed or removed.</summary>
    internal event Action<VoraxUnit, UnitFate, PlayerEntity?, DamageTypes>? OnUnitEnded;

    /// <summary>Where it is decided: a unit has survived a blow.</summary>
    internal event Action<VoraxUnit>? OnUnitHurt;

    /// <summary>Each unit has ended, and the account still tells how. What follows from that comes after it.</summary>
    public event Action? OnRunEnded;

    /// <summary>What all machines compute; at home there is none.</summary>
    public StreamRun run { get; private set; }

    private bool isShared => World.Network is not null;

    private bool isSending => spawnRoutine is { IsRunning: true } || sent < run.Count;

    /// <summary>The unit with that number, while it is out there.</summary>
    public VoraxUnit? FindUnit(int number)
    {
        foreach (var unit in flying)
        {
            if (unit.number == number)
                return unit;
        }
        return null;
    }

    /// <summary>Where a unit is at a moment of the shared time; none: it has not come yet, or has gone in.</summary>
    public Pose? PlaceOf(VoraxUnit unit, double time)
    {
        float age = AgeOf(unit.number, time - run.Start);
        return age >= 0 && age <= way.SecondsOf(unit.seat) ? way.At(unit.seat, age, CourseAt(time) - run.Shift, out _) : null;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (passed < run.Count)
            FlyRun(TimeManager.moment - run.Start);
    }

    /// <summary>Where others decide: that is the run.</summary>
    /// <param name="known">What had become of its units before it was seen here.</param>
    internal void SeeRun(in StreamRun seen, StreamAccount? known)
    {
        if (seen.Start != run.Start)
            BeginRun(seen);
        else
            Shorten(seen.Count);
        if (known is not null)
            account.Take(known);
    }

    /// <summary>Where others decide: a unit was killed or removed.</summary>
    internal void SeeUnitEnd(int number, UnitFate fate, PlayerEntity? by, DamageTypes with)
    {
        account.Set(number, fate);
        if (FindUnit(number) is not { } unit)
            return;
        if (fate == UnitFate.Killed)
            unit.SeeLastDeath(by, with);
        lastKillPosition = unit.Position;
        Release(unit);
    }

    /// <summary>Where others decide: each unit has ended, and whoever was not killed or removed got through.</summary>
    internal void SeeRunEnd()
    {
        while (passed < run.Count)
            Pass(++passed);
        ClosePortals();
        OnRunEnded?.Invoke();
        if (account.killed == run.Count && points >= 1)
            CelebrateCompleteKill();
        OnVoraxComplete?.Invoke();
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        if (IsDecidedHere)
            return;
        // It takes them along.
        for (int i = flying.Count - 1; i >= 0; i--)
        {
            var unit = flying[i];
            unit.SeeLastDeath(this, DamageTypes.Other);
            Release(unit);
        }
    }

    // The numbers of two runs would be the same: the next one waits until nobody of the last is left.
    private IEnumerator<Wait> ShareRun(bool prewarm)
    {
        while (passed < run.Count)
            yield return Wait.Frame;
        ushort count = endlessSpawn ? StreamRun.Endless : (ushort)spawnCount;
        float speed = voraxUnitPrefab?.Specimen.Get<VoraxUnit>()?.moveSpeedBase ?? 0;
        double now = TimeManager.moment;
        BeginToFollow(now);
        BeginRun(new StreamRun(now, World.Random.Range(0, int.MaxValue), count, speed, prewarm && !endlessSpawn, StartPose(spline!).Place, CourseAt(now)));
    }

    private void BeginRun(in StreamRun next)
    {
        EndRun();
        if (next.Count == 0 || spline.OrNone() is not { } path || voraxUnitPrefab?.Specimen.Get<VoraxUnit>() is not { } unit)
            return;
        run = next;
        CachePath(path);
        way.Lay(path, run.Shift, run.From, EndPortalPosition, run.Speed, unit.lifeDuration, VoraxUnit.EnterSeconds, unit.portalAnimationDuration);
        // Whoever comes later has not seen it begin.
        if (TimeManager.moment - run.Start < PortalLead)
            onVoraxSpawnStart.Raise();
    }

    private void EndRun()
    {
        for (int i = flying.Count - 1; i >= 0; i--)
            Release(flying[i]);
        ClosePortals();
        account.Clear();
        run = default;
        sent = passed = 0;
    }

    /// <summary>No more than so many come.</summary>
    private void Shorten(int count)
    {
        if (count >= run.Count)
            return;
        run = run with { Count = (ushort)count };
        sent = Math.Min(sent, count);
        for (int i = flying.Count - 1; i >= 0 && flying[i].number > count; i--)
            Release(flying[i]);
    }

    // Others hear of it a little later, and should not have to take back whom they have seen.
    private void StopSharing()
    {
        int count = sent;
        while (count < run.Count && DueTime(count + 1) <= TimeManager.moment - run.Start + LatestWord)
            count++;
        Shorten(count);
    }

    private void FlyRun(double time)
    {
        if (!IsDecidedHere && time >= 0 && sent < run.Count && startVoraxPortal is null)
            OpenStartPortal(spline!);
        var moved = CourseAt(run.Start + time) - run.Shift;
        bool wasSending = sent < run.Count;
        int seenBefore = flying.Count;
        for (int i = 0; sent < run.Count && time >= DueTime(sent + 1) && MaySend(i, flying.Count - seenBefore); i++)
            Send(++sent, time, moved);
        if (sent == run.Count)
            CloseStartPortal();
        if (sent == run.Count && wasSending)
            onVoraxSpawnComplete.Raise();
        for (int i = flying.Count - 1; i >= 0; i--)
            Fly(flying[i], AgeOf(flying[i].number, time), moved);
        for (int i = 0; passed < sent && HasPassed(passed + 1, time) && (IsDecidedHere || i < MostPerFrame); i++)
            Pass(++passed);
        if (passed == run.Count)
            ClosePortals();
    }

    private bool MaySend(int looked, int added) =>
        IsDecidedHere || (looked < MostPerFrame && added < MostNewPerFrame && flying.Count < MostSeen);

    // Nobody can tell any more that he had struck it.
    private bool HasPassed(int number, double time) =>
        account[number] != UnitFate.Flies || AgeOf(number, time) > way.SecondsOf(SeatOf(number)) + LatestWord;

    private void Send(int number, double time, Vector3 moved)
    {
        var seat = SeatOf(number);
        float age = AgeOf(number, time);
        if (account[number] != UnitFate.Flies || age > way.SecondsOf(seat))
            return;
        var (place, facing) = way.At(seat, age, moved, out _);
        var template = IsExploding(number - 1) ? voraxUnitExplodingPrefab : voraxUnitPrefab;
        var unit = (IsDecidedHere ? CallUp(template, place, facing) : SimplePool.Spawn(template, place, facing))!.Get<VoraxUnit>()!;
        unit.Join(this, (ushort)number, seat);
        flying.Add(unit);
        units.Add(unit);
        if (IsDecidedHere)
            Listen(unit, spline!);
    }

    private void Fly(VoraxUnit unit, float age, Vector3 moved)
    {
        if (!IsDecidedHere && age > way.SecondsOf(unit.seat))
        {
            Release(unit);
            return;
        }
        var pose = way.At(unit.seat, age, moved, out float size);
        unit.Ride(pose, Math.Min(size, age / unit.portalAnimationDuration));
        if (!IsDecidedHere && way.LeftOf(unit.seat, age) < pathPositionExitPortalSpawnOffset)
            OpenEndPortal();
    }

    private void Pass(int number)
    {
        if (account[number] != UnitFate.Flies)
            return;
        account.Set(number, UnitFate.Through);
        if (number <= sent && FindUnit(number) is { } unit)
            Release(unit);
        if (IsDecidedHere)
            CheckComplete();
    }

    private void Release(VoraxUnit unit)
    {
        Forget(unit);
        if (unit.Exists())
            SimplePool.Despawn(unit.Object);
    }

    private StreamWay.Seat SeatOf(int number) =>
        way.Choose(run.Seed, number, run.IsPrewarmed ? 1 - (number - 1) / (float)run.Count : null, spawnPositionRandomOffset);

    /// <summary>Seconds since a unit has begun to fly.</summary>
    /// <param name="time">Seconds since the run began.</param>
    private float AgeOf(int number, double time) => (float)(time - DueTime(number));

    private double DueTime(int number)
    {
        if (run.IsPrewarmed)
            return PortalLead;
        int pauses = pauseIntervalEnabled ? (number - 1) / Math.Max(1, pauseInterval) : 0;
        return PortalLead + (number - 1) * (double)spawnRate + pauses * (double)pauseDuration;
    }

    private void VoraxUnit_OnHurt(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage)
    {
        if (damagedEntity is VoraxUnit { health: > 0 } unit)
            OnUnitHurt?.Invoke(unit);
    }
}
