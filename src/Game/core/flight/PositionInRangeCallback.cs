namespace Vorax;

/// <summary>Called in every frame in which the enemy is that near to where it goes.</summary>
public readonly record struct PositionInRangeCallback(float range, Action callback);
