namespace Vorax.Bosses;

/// <summary>How the beam of an arm moves while it burns.</summary>
public enum LaserBossLimbAttack
{
    None = 0,
    InwardOutward = 1,
    LeftRight = 2,

    /// <summary>To all sides at once.</summary>
    Frenzy = 3,
    Outward = 4,
    OutwardInward = 5,
}
