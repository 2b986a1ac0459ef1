using Vorax.Enemies.Snake;
using static Vorax.Enemies.Snake.SnakeMovementController;

namespace Vorax.Bosses.Snake;

/// <summary>Rears up, turns on its prey, and rams as soon as it faces it.</summary>
public sealed class SnakeBossTelegraphRam(SnakeBoss owner, PlayerEntity playerTarget) : BaseSnakeBossState(owner)
{
    private const float LeadTime = 1;
    private const float FacingDegrees = 10;

    public override void Enter()
    {
        base.Enter();
        snakeMovementController.TelegraphBossRam(playerTarget);
    }

    public override void Execute()
    {
        base.Execute();
        if (snakeMovementController.snakeMovementState != SnakeMovementStates.AimingRam || !playerTarget.Exists())
            return;
        var way = Maths.LookRotation(playerTarget.GetPredictedPosition(LeadTime) - owner.Position);
        if (Maths.Angle(owner.Rotation, way) <= FacingDegrees)
            owner.Ram(playerTarget);
    }
}
