namespace Vorax.Content.Bosses;

/// <summary>A boss, and where to meet him.</summary>
/// <param name="Name">One lower-case word: scenarios call him that.</param>
/// <param name="Level">Where he is fought.</param>
/// <param name="States">All that his rules can enter, attacks first of all. A fight that never shows one of them is at fault.</param>
public sealed record BossKind(string Name, LevelData Level, params IReadOnlyList<Type> States)
{
    /// <summary>Those of them that a boss may never come to when he is shot down at once, or that chance alone brings about.</summary>
    public IReadOnlyList<Type> LateStates { get; init; } = [];
}
