namespace Vorax.Bosses;

/// <summary>What the laser boss does.</summary>
public enum LaserBossStates
{
    MoveThenShoot = 0,
    ShieldRam = 1,
    MoveThenMegaLaser = 2,
    MegaLaser = 3,
    WallOfDeath = 4,
    ConeOfDeath = 5,
    Weakened = 6,
}
