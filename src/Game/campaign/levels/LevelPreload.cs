using System.Diagnostics;

namespace Vorax.Campaign;

/// <summary>
/// Works out how many objects of each template a level needs at once, and makes them before it begins: a few in each frame,
/// so that the picture goes on.
/// </summary>
public static class LevelPreload
{
    private const int MostOfOneKind = 600;

    /// <summary>Components that are made at a stretch; one object is always finished.</summary>
    private const int PartsAtOnce = 250;

    /// <summary>Fills the pools for a level.</summary>
    /// <param name="poolingManager">Knows the caps.</param>
    /// <param name="levelData">The level.</param>
    /// <param name="preloadOnlyOne">One of each kind, to get to know them.</param>
    /// <param name="capPreloadCounts">For levels that could need any number.</param>
    /// <param name="performGC">Clears up beside the game, before play.</param>
    public static IEnumerator<Wait> PreloadEnemies(
        PoolingManager? poolingManager, LevelData levelData, bool preloadOnlyOne, bool capPreloadCounts, bool performGC)
    {
        var counts = EstimateWavePrefabsToPreload(levelData);
        PrefabPreloadUtility.AddToMap(counts, EstimateTrafficPrefabsToPreload());
        int parts = 0;
        long begun = Stopwatch.GetTimestamp();
        foreach (var (prefab, count) in counts)
        {
            int cap = capPreloadCounts && poolingManager is not null
                ? poolingManager.cappedPrefabCounts.GetValueOrDefault(prefab, MostOfOneKind)
                : MostOfOneKind;
            int wanted = preloadOnlyOne ? 1 : Math.Clamp(count, 0, cap);
            int partsOfOne = CountParts(prefab.Specimen);
            for (int made = 1; made <= wanted; made++)
            {
                SimplePool.Preload(prefab, out int isNew, made);
                parts += isNew * partsOfOne;
                if (parts < PartsAtOnce)
                    continue;
                parts = 0;
                // Where frames are long, more must fit into each, or a slow machine makes its player wait.
                if (Stopwatch.GetElapsedTime(begun).TotalMilliseconds < World.Current.Scenes.BuildingTime)
                    continue;
                yield return Wait.Frame;
                begun = Stopwatch.GetTimestamp();
            }
        }
        if (!performGC)
            yield break;
        // All this is here to stay. Whatever is still young would hold the fight up later, when it is moved to what is old.
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public static IEnumerator<Wait> PreloadEnemies(
        PoolingManager? poolingManager, LevelListData levelListData, bool preloadOnlyOne, bool capPreloadCounts, bool performGC)
    {
        foreach (var level in levelListData.levelList)
            yield return Wait.Run(PreloadEnemies(poolingManager, level, preloadOnlyOne, capPreloadCounts, performGC));
    }

    /// <summary>
    /// Who leaves with his wave counts once, at the size of the largest such wave. Who may stay adds up until a wave waits
    /// for an empty arena.
    /// </summary>
    public static Dictionary<Template, int> EstimateWavePrefabsToPreload(LevelData levelData)
    {
        var result = new Dictionary<Template, int>();
        var carried = new Dictionary<Template, int>();
        PrefabPreloadUtility.AddToMap(result, levelData.bossSpawnDefinition?.entityPrefab, 1);
        foreach (var wave in levelData.spawnWaves)
        {
            bool isTimed = wave.waveStyle == SpawnWaveData.WaveStyle.Timed;
            var inWave = new Dictionary<Template, int>();
            foreach (var entry in wave.spawnDefinitions)
            {
                int count = Math.Max(1, entry.spawnCountOverride);
                if (entry.destroyAtEndOfWave || !isTimed)
                    PrefabPreloadUtility.AddToMap(inWave, entry.entityPrefab, count);
                else
                    PrefabPreloadUtility.AddToMap(carried, entry.entityPrefab, count * (wave.waveLoops + 1));
            }
            PrefabPreloadUtility.MaxToMap(result, inWave);
            if (isTimed)
                continue;
            PrefabPreloadUtility.AddToMap(result, carried);
            carried.Clear();
        }
        PrefabPreloadUtility.AddToMap(result, carried);
        return result;
    }

    /// <summary>What the arena of the active level brings along.</summary>
    public static Dictionary<Template, int> EstimateTrafficPrefabsToPreload()
    {
        var map = new Dictionary<Template, int>();
        if (LevelSettings.activeLevelData?.arenaPrefab is not { } arena)
            return map;
        foreach (var part in PrefabPreloadUtility.PartsOf(arena))
            PrefabPreloadUtility.AddToMap(map, part.GetAllDependentPrefabsToPreload());
        return map;
    }

    private static int CountParts(GameObject thing)
    {
        int count = thing.Components.Count;
        foreach (var child in thing.Children)
            count += CountParts(child);
        return count;
    }
}
