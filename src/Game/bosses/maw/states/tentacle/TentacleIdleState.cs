namespace Vorax.Bosses;

public sealed class TentacleIdleState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Idle();
}
