namespace Vorax.Content.Enemies;

/// <summary>One class of enemies in all its forms, and what it takes to have it about.</summary>
/// <param name="Cost">Of the 100 that fly at once where enemies keep coming; 0: it is not counted.</param>
/// <param name="Forms">All templates of this class.</param>
public sealed record EnemyKind(int Cost, params IReadOnlyList<Template> Forms)
{
    /// <summary>Alive at once, whatever they cost.</summary>
    public int Most { get; init; } = 30;

    internal CappedEnemy Cap => new() { enemy = Forms[0], cost = Cost, cap = Most };
}
