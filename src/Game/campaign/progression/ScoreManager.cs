using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>The points of a match. Every award is multiplied by the shards that the player holds at that moment.</summary>
public sealed class ScoreManager : Singleton<ScoreManager>
{
    public readonly AuthoredEvent<long> onPointsChanged = new();

    private long storedEnemyPoints;

    public long enemyPoints
    {
        get => storedEnemyPoints;
        set
        {
            storedEnemyPoints = value;
            onPointsChanged.Raise(value);
        }
    }

    /// <summary>The multiplier.</summary>
    public int shards { get; set; } = 1;

    /// <summary>Off in levels whose points come from elsewhere.</summary>
    public bool pointsFromEnemies { get; set; } = true;

    protected override void Initialize() { }

    /// <summary>What a kill of that worth would earn now.</summary>
    public int CalculateEnemyPoints(int count) => pointsFromEnemies ? (int)MathF.Round((float)(count * shards)) : 0;

    public int EarnEnemyPoints(int count)
    {
        int earned = CalculateEnemyPoints(count);
        if (pointsFromEnemies)
            enemyPoints += earned;
        return earned;
    }
}
