namespace Vorax.Bosses;

public sealed class TentacleStrikeState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Strike(null);
}
