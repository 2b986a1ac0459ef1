namespace Vorax.Bosses;

/// <summary>What the missile launcher is doing.</summary>
public enum MissileLauncherBossStates
{
    Idle = 0,
    MoveToPosition = 1,
    Orbit = 2,
    Ram = 3,
    MissileBarrage = 4,
    DwarfStarMissiles = 5,
    BigMissile = 6,
    StingerMissiles = 7,
    Vulnerable = 8,
    RegenerateGuns = 9,
}
