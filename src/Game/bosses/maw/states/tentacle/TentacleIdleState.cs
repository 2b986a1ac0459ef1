namespace Vorax.Bosses.Maw;

public sealed class TentacleIdleState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Idle();
}
