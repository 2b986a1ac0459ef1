/*
 * Starts a new ArmStrike on the tentacle's movement controller at each entry.
 */
namespace Vorax.Toolbox;

public sealed class TentacleStrikeState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Begin(new ArmStrike(tentacleMovementController, null));
}
