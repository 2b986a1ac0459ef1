namespace Vorax.Enemies;

/// <summary>All enemies in play but one that are of a sort: known without searching.</summary>
internal sealed class OthersInPlay<T> where T : class
{
    /// <summary>Room for all whom it may meet in a large fight.</summary>
    private const int Most = 64;

    private readonly GrappleEnemy self;
    private readonly Action<GrappleEnemy> meet;
    private readonly Action<GrappleEnemy> lose;

    public OthersInPlay(GrappleEnemy self)
    {
        this.self = self;
        meet = Meet;
        lose = Lose;
    }

    public List<T> List { get; } = new(Most);

    public void Begin()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        foreach (var enemy in registry.enemies)
            Meet(enemy);
        registry.OnEnemyRegistered += meet;
        registry.OnEnemyUnregistered += lose;
    }

    public void End()
    {
        List.Clear();
        if (EntityManager.Instance is not { } registry)
            return;
        registry.OnEnemyRegistered -= meet;
        registry.OnEnemyUnregistered -= lose;
    }

    private void Meet(GrappleEnemy enemy)
    {
        if (enemy is T other && self.IsNeighbour(enemy) && !List.Contains(other))
            List.Add(other);
    }

    private void Lose(GrappleEnemy enemy)
    {
        if (enemy is T other)
            List.Remove(other);
    }
}
