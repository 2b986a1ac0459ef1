namespace Vorax.Bosses;

/// <summary>Attacks of the maw, in the order in which its cycle has them.</summary>
public enum MawBossAttacks : byte
{
    Vacuum = 0,
    Flamethrower = 1,
    Laser = 2,
    Missile = 3,
}

/// <summary>What one of its tentacles does.</summary>
public enum MawTentacleActivities : byte
{
    Idle = 0,
    Seek = 1,
    Strike = 2,
    Flamethrower = 3,
    Laser = 4,
    Missile = 5,
    Grow = 6,
    Sink = 7,
}
