namespace Vorax.Enemies.Lasers;

/// <summary>Stands still and gathers light.</summary>
public sealed class Charge(LaserEnemy owner) : BaseLaserEnemyState(owner);
