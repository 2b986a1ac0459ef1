namespace Vorax.Campaign;

/// <summary>What one run of a wave has brought into the arena, and when it is over.</summary>
internal sealed class WaveRun
{
    /// <summary>Seconds for which the next wave waits for <see cref="WaveHold.Remains"/> alone.</summary>
    private const float LongestWaitForRemains = 30;

    private const int UsualWave = 32;

    private readonly List<Spawned> entities = new(UsualWave);
    private readonly List<Spawned> things = [];
    private readonly List<Spawned> leavingWithWave = [];

    public float timeRemaining;

    /// <summary>Forgets the run before.</summary>
    public void Begin(float duration)
    {
        timeRemaining = duration;
        entities.Clear();
        things.Clear();
        leavingWithWave.Clear();
    }

    public void Add(List<GameObject> spawned, bool leavesWithWave)
    {
        foreach (var arrival in spawned)
        {
            var noted = new Spawned(arrival);
            var list = leavesWithWave ? leavingWithWave : noted.Entity is null ? things : entities;
            list.Add(noted);
        }
    }

    /// <summary>Brings all whose turn it is, one after the other.</summary>
    /// <param name="hasRoom">Whether the next one may come now; otherwise all wait.</param>
    public IEnumerator<Wait> Bring(SpawnWaveData wave, Func<SpawnWaveData.SpawnDefinition, bool> hasRoom, Action<SpawnWaveData.SpawnDefinition> spawn)
    {
        foreach (var entry in wave.spawnDefinitions)
        {
            if (!entry.isDue)
                continue;
            if (entry.delayBeforeEntity > 0)
                yield return Wait.Seconds(entry.delayBeforeEntity);
            timeRemaining -= entry.delayBeforeEntity;
            while (!hasRoom(entry))
                yield return Wait.Frame;
            spawn(entry);
        }
    }

    public IEnumerator<Wait> WaitForEnd(SpawnWaveData.WaveStyle style, Clock clock) => style switch
    {
        SpawnWaveData.WaveStyle.Timed => WaitForTime(clock),
        SpawnWaveData.WaveStyle.WaitUntilEntitiesClear => WaitForEntities(clock),
        _ => WaitForAll(clock),
    };

    private IEnumerator<Wait> WaitForTime(Clock clock)
    {
        while (timeRemaining > 0 && (AnyBlocks(entities) || AnyBlocks(things)))
        {
            yield return Wait.Frame;
            timeRemaining -= clock.DeltaTime;
        }
    }

    private IEnumerator<Wait> WaitForEntities(Clock clock)
    {
        yield return Wait.Run(WaitWhile(() => AnyBlocks(entities), clock));
        Remove(things);
    }

    private IEnumerator<Wait> WaitForAll(Clock clock) => WaitWhile(() => AnyBlocks(entities) || AnyBlocks(things), clock);

    private IEnumerator<Wait> WaitWhile(Func<bool> isBlocked, Clock clock)
    {
        float waited = 0;
        while (isBlocked())
        {
            bool isInPlay = Any(entities, WaveHold.InPlay) || Any(things, WaveHold.InPlay);
            waited = isInPlay ? 0 : waited + clock.DeltaTime;
            if (waited > LongestWaitForRemains)
            {
                Log.Warning("Nothing of this wave is in play any more, but it is not cleared either. Removing what is left.");
                Remove(entities);
                Remove(things);
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    public void RemoveWhatLeavesWithIt()
    {
        foreach (var spawned in leavingWithWave)
        {
            if (!spawned.IsSameLife)
                continue;
            if (spawned.Entity is GrappleEnemy enemy)
                RemoveEnemy(enemy);
            else if (spawned.Entity is { } entity)
                entity.Kill(null, DamageTypes.System);
            else if (spawned.Object.Get<Pickup>() is { } pickup)
                pickup.Leave();
            else
                SimplePool.Despawn(spawned.Object);
        }
    }

    // Who is only just arriving cannot be killed, and some would not stay dead.
    private static void RemoveEnemy(GrappleEnemy enemy)
    {
        if (!enemy.Kill(null, DamageTypes.System, earnPoints: false))
            enemy.Despawn(silent: false);
        else if (!enemy.destroyOnDeath)
            enemy.Despawn(silent: true);
    }

    private static void Remove(List<Spawned> all)
    {
        foreach (var spawned in all)
        {
            if (spawned.Hold != WaveHold.None)
                SimplePool.Despawn(spawned.Object);
        }
    }

    private static bool AnyBlocks(List<Spawned> all) => Any(all, WaveHold.Remains);

    private static bool Any(List<Spawned> all, WaveHold atLeast)
    {
        foreach (var spawned in all)
        {
            if (spawned.Hold >= atLeast)
                return true;
        }
        return false;
    }
}
