namespace Vorax.Enemies;

/// <summary>A phase of a laser enemy. Each enemy keeps its own and uses them again.</summary>
public abstract class BaseLaserEnemyState(LaserEnemy owner) : BaseAIState(owner)
{
    protected new LaserEnemy owner { get; } = owner;
}
