namespace Vorax.Bosses;

/// <summary>How far a fight against the laser boss has come.</summary>
public enum LaserBossDifficulty
{
    NoDamage = 0,
    Damaged = 1,
    HalfHealth = 2,

    /// <summary>Little health is left.</summary>
    LastStand = 3,
}
