namespace Vorax.Entities;

/// <summary>What happens when more enemies live than the scene can carry.</summary>
public enum EnemyCapStyle
{
    /// <summary>Nothing is counted.</summary>
    None = 0,

    /// <summary>The oldest leave, both for the cap of their class and for the budget.</summary>
    DespawnOldest = 1,

    /// <summary>The oldest leave for the cap of their class; for the budget the wave spawner waits.</summary>
    HaltSpawnWave = 2,
}
