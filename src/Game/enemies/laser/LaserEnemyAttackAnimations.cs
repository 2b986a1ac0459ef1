namespace Vorax.Enemies;

/// <summary>How a beam moves while it burns.</summary>
public enum LaserEnemyAttackAnimations
{
    None = 0,

    /// <summary>It stands where the enemy looked at last.</summary>
    AimAtPlayer = 1,
    LeftToRight = 2,
    RightToLeft = 3,
    UpToDown = 4,
    DownToUp = 5,
    LoopedVerticalSlice = 6,
}
