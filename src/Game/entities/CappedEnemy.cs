namespace Vorax.Entities;

/// <summary>How many enemies of one class may live, and what each takes of the budget.</summary>
public sealed class CappedEnemy
{
    private Type? type;

    /// <summary>A template of the class that is capped.</summary>
    public Template? enemy { get; init; }

    public int cost { get; init; } = 1;

    /// <summary>Most alive at once; 0 or less: as many as there are.</summary>
    public int cap { get; init; } = 30;

    public int count { get; set; }

    public int currentCost => count * cost;

    public Type? enemyType => type ??= enemy?.Specimen.Get<GrappleEnemy>()?.GetType();
}
