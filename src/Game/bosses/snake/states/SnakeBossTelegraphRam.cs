using static Vorax.Enemies.SnakeMovementController;

namespace Vorax.Bosses;

/// <summary>Rears up, turns on its prey, and rams as soon as it faces it.</summary>
public sealed class SnakeBossTelegraphRam(SnakeBoss owner, PlayerEntity playerTarget) : BaseSnakeBossState(owner)
{
    private const float LeadTime = 1;
    private const float FacingDegrees = 10;

    /// <summary>Seconds. Fast as it is, it may circle the place to which it climbs and never reach it.</summary>
    private const float LongestClimb = 4;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.TelegraphBossRam(playerTarget);
    }

    public override void Execute()
    {
        base.Execute();
        if (!playerTarget.Exists())
            return;
        if (stateTime > LongestClimb && snakeMovementController.snakeMovementState == SnakeMovementStates.AnticipatingRam)
            snakeMovementController.AimRam(playerTarget);
        if (snakeMovementController.snakeMovementState != SnakeMovementStates.AimingRam)
            return;
        var way = Maths.LookRotation(playerTarget.GetPredictedPosition(LeadTime) - owner.Position);
        if (Maths.Angle(owner.Rotation, way) > FacingDegrees)
            return;
        // It would break that off at once.
        if (owner.isLeavingRoom)
            owner.Follow();
        else
            owner.Ram(playerTarget);
    }
}
