namespace Vorax.Enemies;

/// <summary>Stands still and gathers light.</summary>
public sealed class ChargeLaser(LaserEnemy owner) : BaseLaserEnemyState(owner);
