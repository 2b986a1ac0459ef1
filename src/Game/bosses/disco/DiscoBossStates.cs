namespace Vorax.Bosses;

/// <summary>What the disco boss does.</summary>
public enum DiscoBossStates
{
    ProjectileShield = 0,
    Teleport = 1,
    LaserBurst = 2,
    StingerVorax = 3,
    DiskLaunch = 4,
}
