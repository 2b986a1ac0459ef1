namespace Vorax.Campaign;

/// <summary>The points of a match. Every award is multiplied by the shards that the player holds at that moment.</summary>
public sealed partial class ScoreManager : Singleton<ScoreManager>
{
    public readonly AuthoredEvent<long> onPointsChanged = new();
    public readonly AuthoredEvent<int> onShardsChanged = new();

    /// <summary>Tells the old and the new total, at every award.</summary>
    public event Action<long, long>? OnPointsChanged;

    /// <summary>Tells by how much the multiplier has grown.</summary>
    public event Action<int>? OnShardsAdded;

    public long enemyPoints
    {
        get;
        set
        {
            long before = points;
            field = value;
            TellPoints(before);
        }
    }

    /// <summary>Points from everything but enemies.</summary>
    public long levelPoints
    {
        get;
        set
        {
            long before = points;
            field = value;
            TellPoints(before);
        }
    }

    private long bossPoints;

    public long points => enemyPoints + levelPoints;

    /// <summary>The multiplier.</summary>
    public int shards
    {
        get;
        set
        {
            int added = value - field;
            field = value;
            onShardsChanged.Raise(value);
            if (added > 0)
                OnShardsAdded?.Invoke(added);
        }
    } = 1;

    /// <summary>Streams of enemies of which none got through.</summary>
    public int completeKills { get; set; }

    /// <summary>Off in levels whose points come from elsewhere.</summary>
    public bool pointsFromEnemies { get; set; } = true;

    protected override void Initialize() { }

    protected override void OnStart()
    {
        ResetPoints();
        if (GameManager.Instance?.levelData is { } level)
        {
            pointsFromEnemies = level.pointsFromEnemies;
            shardsFromEnemies = level.shards;
        }
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported += EntityManager_OnKillReported;
    }

    protected override void OnDestroy()
    {
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported -= EntityManager_OnKillReported;
    }

    public void AddShard() => shards++;

    public void ResetPoints()
    {
        enemyPoints = 0;
        levelPoints = bossPoints = 0;
        shards = 1;
        completeKills = 0;
        killsSinceLastHealthDrop = 0;
        healthDropsEnabled = true;
    }

    /// <summary>What a kill of that worth would earn now.</summary>
    public long CalculateEnemyPoints(int count) => pointsFromEnemies ? CalculateEarnedLevelpoints(count) : 0;

    public long EarnEnemyPoints(int count)
    {
        if (!pointsFromEnemies)
            return 0;
        long earned = CalculateEnemyPoints(count);
        enemyPoints += earned;
        return earned;
    }

    /// <summary>With a high multiplier a boss is worth more than a number of 32 bits holds.</summary>
    public long CalculateEarnedLevelpoints(int count) => (long)count * shards;

    public long EarnLevelPoints(int count)
    {
        long earned = CalculateEarnedLevelpoints(count);
        levelPoints += earned;
        return earned;
    }

    /// <summary>What a boss is worth now, in place of what he was worth before. Whatever else was earned stays.</summary>
    public long SetBossPoints(int count)
    {
        long earned = CalculateEarnedLevelpoints(count);
        levelPoints += earned - bossPoints;
        bossPoints = earned;
        return earned;
    }

    private void TellPoints(long before)
    {
        onPointsChanged.Raise(points);
        OnPointsChanged?.Invoke(before, points);
    }
}
