namespace Vorax.Entities;

/// <summary>Keeps the number of living enemies within what a scene can carry: the oldest leave.</summary>
public sealed class EnemyCaps(IReadOnlyCollection<GrappleEnemy> living, IReadOnlyList<CappedEnemy> entries)
{
    // No longer counted, but still flying out.
    private readonly List<GrappleEnemy> leaving = [];

    public int mostCost { get; set; } = 100;

    public int Cost { get; set; }

    public bool HasRoomFor(int cost) => mostCost >= Cost + cost;

    /// <summary>The entry of exactly this enemy's class; a subclass is not counted under its base.</summary>
    public CappedEnemy? Find(GrappleEnemy? enemy)
    {
        for (int i = 0; enemy is not null && i < entries.Count; i++)
        {
            if (entries[i].enemyType == enemy.GetType())
                return entries[i];
        }
        return null;
    }

    /// <summary>Counts a new enemy, once there is room for it.</summary>
    public void CountIn(GrappleEnemy enemy, bool keepsBudget)
    {
        if (Find(enemy) is not { } entry)
            return;
        if (entry.cap > 0 && entry.count + 1 > entry.cap)
            SendOldestAway(entry, enemy);
        else if (keepsBudget && !HasRoomFor(entry.cost))
            MakeRoomFor(entry.cost, enemy);
        Count(entry, 1);
    }

    public void CountOut(GrappleEnemy enemy)
    {
        if (!leaving.Remove(enemy) && Find(enemy) is { } entry)
            Count(entry, -1);
    }

    /// <summary>Forgets all counts but the cost in use.</summary>
    public void Clear()
    {
        foreach (var entry in entries)
            entry.count = 0;
        leaving.Clear();
    }

    private void Count(CappedEnemy entry, int change)
    {
        entry.count += change;
        Cost += change * entry.cost;
    }

    // Whoever is being counted is in the middle of his arrival: sent away now, he would neither come nor leave.
    private void SendOldestAway(CappedEnemy entry, GrappleEnemy newcomer)
    {
        GrappleEnemy? oldest = null;
        foreach (var candidate in living)
        {
            if (candidate == newcomer || candidate.GetType() != entry.enemyType || leaving.Contains(candidate))
                continue;
            if (oldest is null || candidate.birthTime < oldest.birthTime)
                oldest = candidate;
        }
        if (oldest is not null)
            SendAway(oldest, entry);
    }

    private void MakeRoomFor(int cost, GrappleEnemy newcomer)
    {
        foreach (var enemy in living.Except(leaving).Where(enemy => enemy != newcomer).OrderBy(static enemy => enemy.birthTime).ToList())
        {
            if (HasRoomFor(cost))
                return;
            if (Find(enemy) is { } entry)
                SendAway(enemy, entry);
        }
    }

    private void SendAway(GrappleEnemy enemy, CappedEnemy entry)
    {
        leaving.Add(enemy);
        Count(entry, -1);
        // It stays registered until it is gone.
        enemy.Despawn(false);
    }
}
