namespace Vorax.Multiplayer;

// Only a server decides who leaves: a client shows the server's enemies.
public sealed partial class EntityManager
{
    private readonly EnemyCaps<Enemy> caps;
    private EnemyCapStyle capStyle = EnemyCapStyle.None;

    public EntityManager() => caps = new(enemies, cappedEnemies, static enemy => enemy.aliveTime, static enemy => enemy.Despawn(false));

    public int maxEnemyPerformanceCost
    {
        get => caps.MostCost;
        set => caps.MostCost = value;
    }

    /// <summary>One entry for each class that is counted; all others are free.</summary>
    public List<CappedEnemy> cappedEnemies { get; } = [];

    public int currentEnemyPerformanceCost => caps.Cost;

    /// <summary>Another style counts everybody anew.</summary>
    public EnemyCapStyle capEnemies
    {
        get => capStyle;
        set
        {
            if (capStyle == value)
                return;
            capStyle = value;
            if (HasCaps)
                caps.CountAnew();
        }
    }

    public bool PerformanceCostAvailable(int cost) => caps.HasRoomFor(cost);

    /// <summary>The entry of exactly this enemy's class; a subclass is not counted under its base.</summary>
    public CappedEnemy? GetCappedEnemy(Enemy? enemy) => (CappedEnemy?)caps.Find(enemy);

    private bool HasCaps => capStyle != EnemyCapStyle.None && World.Network is not { IsClient: true };

    private void CountIn(Enemy enemy)
    {
        if (HasCaps)
            caps.CountIn(enemy, keepsBudget: capStyle == EnemyCapStyle.DespawnOldest);
    }

    private void CountOut(Enemy enemy)
    {
        if (HasCaps)
            caps.CountOut(enemy);
    }
}
