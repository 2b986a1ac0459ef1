/*
 * Holds down the number and total cost of counted enemies by sending the oldest away. CountIn
 * takes a newcomer and first tries to make room, through DespawnOldestOf for a full class or
 * DespawnOldestFor for the shared cost; CountOut gives its share back. An enemy chosen to leave is
 * taken off the books at once and noted in oldDespawnedEnemies, so that CountOut does not subtract
 * it again.
 */
namespace Vorax.Campaign;

public sealed partial class EntityManager
{
    public int maxEnemyPerformanceCost = 100;

    /// <summary>One entry for each class that is counted; all others are free.</summary>
    public List<CappedEnemy> cappedEnemies { get; } = [];

    // Chosen by a cap and no longer counted, but still flying out.
    private readonly List<GrappleEnemy> oldDespawnedEnemies = [];
    private EnemyCapStyle capStyle = EnemyCapStyle.None;

    public int currentEnemyPerformanceCost { get; private set; }

    /// <summary>Another style begins to count anew; the cost in use stays until <see cref="Reset"/>.</summary>
    public EnemyCapStyle capEnemies
    {
        get => capStyle;
        set
        {
            if (capStyle != value)
            {
                foreach (var entry in cappedEnemies)
                    entry.count = 0;
                oldDespawnedEnemies.Clear();
            }
            capStyle = value;
        }
    }

    public void Reset() => currentEnemyPerformanceCost = 0;

    /// <summary>
    /// The limit itself still fits: with 95 of 100 in use, a cost of 5 is available and 6 is not.
    /// </summary>
    public bool PerformanceCostAvailable(int cost) => maxEnemyPerformanceCost >= currentEnemyPerformanceCost + cost;

    /// <summary>The entry of exactly this enemy's class; a subclass is not counted under its base.</summary>
    public CappedEnemy? GetCappedEnemy(GrappleEnemy? enemy)
    {
        if (enemy is null)
            return null;
        foreach (var entry in cappedEnemies)
        {
            if (entry.enemyType == enemy.GetType())
                return entry;
        }
        return null;
    }

    private void CountIn(GrappleEnemy enemy)
    {
        if (capStyle == EnemyCapStyle.None || GetCappedEnemy(enemy) is not { } entry)
            return;
        // A cap of 0 or less sets no limit. With a cap of 3 and 3 counted, the oldest leaves, the
        // count drops to 2, and the newcomer makes it 3 again.
        if (entry.cap > 0 && entry.count + 1 > entry.cap)
            DespawnOldestOf(entry);
        else if (capStyle == EnemyCapStyle.DespawnOldest && !PerformanceCostAvailable(entry.cost))
            DespawnOldestFor(entry.cost);
        entry.count++;
        currentEnemyPerformanceCost += entry.cost;
    }

    private void CountOut(GrappleEnemy enemy)
    {
        // Remove both tests for the note and deletes it, so an enemy sent away by a cap is skipped
        // just once.
        if (capStyle == EnemyCapStyle.None || oldDespawnedEnemies.Remove(enemy) || GetCappedEnemy(enemy) is not { } entry)
            return;
        entry.count--;
        currentEnemyPerformanceCost -= entry.cost;
    }

    private void DespawnOldestOf(CappedEnemy entry)
    {
        GrappleEnemy? oldest = null;
        foreach (var candidate in registeredEnemies)
        {
            // Those already leaving are passed over, or the same enemy would be taken off twice.
            if (candidate.GetType() == entry.enemyType
                && !oldDespawnedEnemies.Contains(candidate)
                && (oldest is null || candidate.birthTime < oldest.birthTime))
                oldest = candidate;
        }
        if (oldest is not null)
            DespawnForCap(oldest, entry);
    }

    private void DespawnOldestFor(int cost)
    {
        // A copy, because Despawn may change the registered enemies while this loop runs.
        var byAge = registeredEnemies.Except(oldDespawnedEnemies).OrderBy(enemy => enemy.birthTime).ToList();
        foreach (var enemy in byAge)
        {
            // Asked again before each one, so that no more leave than needed: with 95 of 100 in
            // use and a cost of 10, one leaver of cost 5 is enough.
            if (PerformanceCostAvailable(cost))
                return;
            if (GetCappedEnemy(enemy) is { } entry)
                DespawnForCap(enemy, entry);
        }
    }

    private void DespawnForCap(GrappleEnemy enemy, CappedEnemy entry)
    {
        // Noted before Despawn, in case that leads to CountOut at once.
        oldDespawnedEnemies.Add(enemy);
        entry.count--;
        currentEnemyPerformanceCost -= entry.cost;
        enemy.Despawn(false);
    }
}
