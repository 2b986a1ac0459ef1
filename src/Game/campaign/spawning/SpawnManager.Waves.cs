namespace Vorax.Campaign;

// One wave after the other, and from the beginning again, until the match ends.
public sealed partial class SpawnManager
{
    private const string spawnSoundName = "UI_Play_Spawn";

    // One after the other, they share their lists.
    private readonly WaveRun run = new();
    private Routine? spawning;

    /// <summary>Tells the number of the run, from 1, and the wave's place in the list.</summary>
    public event Action<int, int>? OnWaveStart;

    public event Action? OnSpawnWaveLoopComplete;

    public List<SpawnWaveData> spawnWaves { get; private set; } = [];

    public void BeginSpawning(List<SpawnWaveData> spawnWaves, float delay)
    {
        if (spawnWaves.Count == 0)
        {
            Log.Warning("There are no waves defined in the provided spawn waves list! Unable to begin spawning.");
            return;
        }
        if (spawning is { IsRunning: true })
        {
            Log.Warning("Spawning has already begun!");
            return;
        }
        this.spawnWaves = spawnWaves;
        spawning = StartRoutine(PlayWaves(delay));
    }

    /// <summary>What is in the arena stays there.</summary>
    public void StopSpawning()
    {
        spawning?.Stop();
        spawning = null;
    }

    private IEnumerator<Wait> PlayWaves(float delay)
    {
        yield return Wait.Seconds(delay);
        int waveCount = 1;
        int countAtPassStart = 1;
        bool endsGame = false;
        for (int i = 0; ;)
        {
            if (i >= spawnWaves.Count)
            {
                OnSpawnWaveLoopComplete?.Invoke();
                if (waveCount == countAtPassStart)
                {
                    if (!endsGame)
                        LevelManager.Instance.GiveUpLevel("None of its waves spawns anything.");
                    yield break;
                }
                countAtPassStart = waveCount;
                i = 0;
            }
            var wave = spawnWaves[i];
            for (int runs = 0; runs <= wave.waveLoops; runs++)
                yield return Wait.Run(PlayWave(wave, waveCount++));
            if (wave.disableHealthDrops && ScoreManager.Instance is { } score)
                score.healthDropsEnabled = false;
            i = wave.goToWaveOnWaveCleared >= 0 ? wave.goToWaveOnWaveCleared : i + 1;
            endsGame |= wave.endGameOnWaveCleared;
            if (wave.endGameOnWaveCleared)
                GameManager.Instance?.EndGame(GameManager.GameCompleteCondition.LevelComplete);
        }
    }

    private IEnumerator<Wait> PlayWave(SpawnWaveData wave, int waveCount)
    {
        run.Begin(wave.waveDuration);
        yield return Wait.Seconds(wave.delayBeforeWave);
        OnWaveStart?.Invoke(waveCount, spawnWaves.IndexOf(wave));
        World.Sound.Post("UI_New_Wave_Approaching", Object);
        yield return Wait.Run(run.Bring(wave, HasRoomFor, Spawn));
        World.Sound.Post(spawnSoundName, Object);
        ground.onWaveSpawned.Raise();
        yield return Wait.Run(run.WaitForEnd(wave.waveStyle, Clock));
        run.RemoveWhatLeavesWithIt();
        ground.onWaveComplete.Raise();
    }

    private void Spawn(SpawnWaveData.SpawnDefinition entry)
    {
        var spawned = ground.SpawnEntities(entry);
        run.Add(spawned, entry.destroyAtEndOfWave);
        if (!entry.endGameOnEntitiesCleared)
            return;
        var entities = Spawned.EntitiesIn(spawned);
        if (entities.Count > 0)
            StartRoutine(DoEndGameWhenEntitiesAreDead(entities));
    }

    /// <summary>Goes on even when the waves are stopped.</summary>
    private static IEnumerator<Wait> DoEndGameWhenEntitiesAreDead(List<Spawned> entities)
    {
        while (entities.Exists(static spawned => spawned.IsFighting))
            yield return Wait.Frame;
        GameManager.Instance?.EndGame(GameManager.GameCompleteCondition.LevelComplete);
    }

    // What alone costs more than the whole budget comes once nothing else is there.
    private static bool HasRoomFor(SpawnWaveData.SpawnDefinition entry) =>
        CostOf(entry) is not (> 0 and var cost)
        || EntityManager.Instance is not { } registry
        || registry.PerformanceCostAvailable(cost)
        || registry.currentEnemyPerformanceCost <= 0;

    private static int CostOf(SpawnWaveData.SpawnDefinition entry)
    {
        if (EntityManager.Instance is not { capEnemies: EnemyCapStyle.HaltSpawnWave } registry || entry.entityPrefab is null)
            return 0;
        int each = 0;
        if (entry.entityPrefab.Specimen.Get<SpawnContainer>() is { } container)
        {
            foreach (var member in container.spawnTransforms)
                each += CostOf(member.prefab, registry);
        }
        else
        {
            each = CostOf(entry.entityPrefab, registry);
        }
        return each * Math.Max(1, entry.spawnCountOverride);
    }

    private static int CostOf(Template? prefab, EntityManager registry) =>
        registry.GetCappedEnemy(prefab?.Specimen.Get<GrappleEnemy>())?.cost ?? 0;
}
