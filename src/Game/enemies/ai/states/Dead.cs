namespace Vorax.Enemies;

/// <summary>Stays where it fell until somebody revives it or takes it away.</summary>
public sealed class Dead(EnemyAI owner) : EnemyIdle(owner);
