namespace Vorax.Enemies;

/// <summary>What a laser enemy is about to do.</summary>
public enum LaserEnemyStates
{
    Aim = 0,
    Charge = 1,
    Fire = 2,
}
