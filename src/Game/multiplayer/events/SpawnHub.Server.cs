namespace Vorax.Multiplayer;

// The server: who is there, and what comes.
public partial class SpawnHub
{
    private const double SecondsOfResults = 3;

    /// <summary>Metres beyond where enemies follow nobody any more.</summary>
    private const float WayToTurn = 15;

    /// <summary>What it brings belongs there.</summary>
    public HubGround ground = null!;

    public List<SpawnWaveData> spawnWaves = [];

    /// <summary>Seconds of rest after its end.</summary>
    public double restSeconds = 60;

    /// <summary>Seconds without a player after which it takes back what it has brought.</summary>
    public double patience = 60;

    private readonly WaveRun run = new();

    /// <summary>With their end the whole fight ends.</summary>
    private readonly List<Spawned> decisive = [];
    private Routine? spawning;

    /// <summary>Nothing has happened yet that a new one would have to rest from.</summary>
    private double changedAt = double.NegativeInfinity;
    private double visitedAt;

    /// <summary>Its waves begin.</summary>
    public event Action? OnSpawningStart;

    /// <summary>All of them are beaten, or somebody has ended them.</summary>
    public event Action? OnSpawningComplete;

    /// <summary>On the server: whether it is an event's now, and whose.</summary>
    public void SetHolder(GameEvent? next)
    {
        activeGameEventNetworkIdentity.Set(next?.Identity);
        if (next is not null && spawnState is SpawnState.Inactive or SpawnState.Complete)
            SetState(SpawnState.WaitingForPlayers);
    }

    /// <summary>Begins with the first wave, whatever runs there.</summary>
    public void BeginSpawning()
    {
        StopSpawning();
        SetState(SpawnState.Active);
        visitedAt = Now;
        OnSpawningStart?.Invoke();
        spawning = StartRoutine(PlayWaves());
    }

    /// <summary>It has done its part and rests.</summary>
    public void EndSpawning()
    {
        bool wasActive = spawnState == SpawnState.Active;
        StopSpawning();
        SetState(SpawnState.Complete);
        if (wasActive)
            OnSpawningComplete?.Invoke();
    }

    /// <summary>Whether one of those is there; of all players when nobody is named.</summary>
    public virtual bool IsVisited(GameEvent? of = null)
    {
        foreach (var body in EntityManager.Instance?.players ?? [])
        {
            if (body is RemotePlayer { isDown: false, isAside: false } player && Reaches(player.Position)
                && (of is null || of.Holds(player.player)))
                return true;
        }
        return false;
    }

    /// <summary>Whether its waves may begin now.</summary>
    protected virtual bool MayBegin => IsVisited();

    // Whoever hunts in the heat of the fight flies along the edge, and never over it. Missiles go off soon behind it.
    private void KeepIn()
    {
        float farthest = ground.pursuit + WayToTurn;
        foreach (var enemy in EntityManager.Instance?.enemies ?? [])
        {
            if (enemy.ground != ground || !enemy.isAlive || enemy.leavesWithCarrier || enemy is Missile || enemy.Position.Y < HollowGround.Deep)
                continue;
            var way = enemy.Position - ground.middle;
            if (way.LengthSquared() > farthest * farthest)
                enemy.Position = ground.middle + way * (farthest / way.Length());
        }
    }

    private void Advance()
    {
        KeepIn();
        networkedEnemyCount.Set(ground.enemyCount);
        switch (spawnState)
        {
            // An event says itself when its turn begins.
            case SpawnState.Inactive when holder is null && Now - changedAt >= restSeconds:
                SetState(SpawnState.WaitingForPlayers);
                break;
            case SpawnState.WaitingForPlayers when holder is null && MayBegin:
                BeginSpawning();
                break;
            case SpawnState.Active when IsDecided:
                EndSpawning();
                break;
            case SpawnState.Active when IsVisited():
                visitedAt = Now;
                break;
            case SpawnState.Active when holder is null && Now - visitedAt > patience:
                StopSpawning();
                SetState(SpawnState.WaitingForPlayers);
                break;
            case SpawnState.Complete when Now - changedAt >= SecondsOfResults:
                SetState(SpawnState.Inactive);
                break;
        }
    }

    private bool IsDecided => decisive.Count > 0 && !decisive.Exists(static spawned => spawned.IsFighting);

    private void SetState(SpawnState next)
    {
        changedAt = Now;
        networkedSpawnState.Set(next);
    }

    private void StopSpawning()
    {
        spawning?.Stop();
        spawning = null;
        decisive.Clear();
        networkedWaveCount.Set(0);
        EntityManager.Instance?.DespawnAllEnemies(silent: false, ground);
    }

    private IEnumerator<Wait> PlayWaves()
    {
        for (int i = 0; i < spawnWaves.Count;)
        {
            var wave = spawnWaves[i];
            for (int passes = 0; passes <= wave.waveLoops; passes++)
                yield return Wait.Run(PlayWave(wave));
            if (wave.endGameOnWaveCleared)
                break;
            i = wave.goToWaveOnWaveCleared >= 0 ? wave.goToWaveOnWaveCleared : i + 1;
            // A list whose waves bring nothing must not hold up the frame.
            yield return Wait.Frame;
        }
        spawning = null;
        EndSpawning();
    }

    private IEnumerator<Wait> PlayWave(SpawnWaveData wave)
    {
        run.Begin(wave.waveDuration);
        yield return Wait.Seconds(wave.delayBeforeWave);
        networkedWaveCount.Set(waveCount + 1);
        yield return Wait.Run(run.Bring(wave, HasRoomFor, Spawn));
        ground.onWaveSpawned.Raise();
        yield return Wait.Run(run.WaitForEnd(wave.waveStyle, Clock));
        run.RemoveWhatLeavesWithIt();
        ground.onWaveComplete.Raise();
    }

    // What alone is more than the whole share comes once nobody else is there.
    private bool HasRoomFor(SpawnWaveData.SpawnDefinition entry) =>
        ground.enemyCount == 0 || ground.enemyCount + Math.Max(1, entry.spawnCountOverride) <= ground.share;

    private void Spawn(SpawnWaveData.SpawnDefinition entry)
    {
        var spawned = ground.SpawnEntities(entry);
        run.Add(spawned, entry.destroyAtEndOfWave);
        if (entry.endGameOnEntitiesCleared)
            decisive.AddRange(Spawned.EntitiesIn(spawned));
    }
}
