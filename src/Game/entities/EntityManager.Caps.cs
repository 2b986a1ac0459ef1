namespace Vorax.Entities;

public sealed partial class EntityManager
{
    private readonly EnemyCaps caps;
    private EnemyCapStyle capStyle = EnemyCapStyle.None;

    public EntityManager() => caps = new(registeredEnemies, cappedEnemies);

    public int maxEnemyPerformanceCost
    {
        get => caps.mostCost;
        set => caps.mostCost = value;
    }

    /// <summary>One entry for each class that is counted; all others are free.</summary>
    public List<CappedEnemy> cappedEnemies { get; } = [];

    public int currentEnemyPerformanceCost => caps.Cost;

    /// <summary>Another style begins to count anew; the cost in use stays until <see cref="Reset"/>.</summary>
    public EnemyCapStyle capEnemies
    {
        get => capStyle;
        set
        {
            if (capStyle != value)
                caps.Clear();
            capStyle = value;
        }
    }

    public void Reset() => caps.Cost = 0;

    public bool PerformanceCostAvailable(int cost) => caps.HasRoomFor(cost);

    /// <summary>The entry of exactly this enemy's class; a subclass is not counted under its base.</summary>
    public CappedEnemy? GetCappedEnemy(GrappleEnemy? enemy) => caps.Find(enemy);

    private void CountIn(GrappleEnemy enemy)
    {
        if (capStyle != EnemyCapStyle.None && IsDecidedHere)
            caps.CountIn(enemy, keepsBudget: capStyle == EnemyCapStyle.DespawnOldest);
    }

    private void CountOut(GrappleEnemy enemy)
    {
        if (capStyle != EnemyCapStyle.None && IsDecidedHere)
            caps.CountOut(enemy);
    }
}
