namespace Vorax.Campaign;

/// <summary>What the pools should hold before a level begins.</summary>
public sealed class PoolingManager
{
    public List<PooledPrefab> pooledPrefabs = [];

    /// <summary>At most so many of a kind of enemy are made in advance, whatever the level's waves would need.</summary>
    public Dictionary<Template, int> cappedPrefabCounts = [];

    public void Preload()
    {
        foreach (var pooled in pooledPrefabs)
            SimplePool.Preload(pooled.prefab, pooled.amount);
    }
}

/// <summary>A kind of object and how many of it to make in advance.</summary>
public readonly record struct PooledPrefab(Template prefab, int amount);
