/*
 * Hands the tentacle over to its movement controller's FollowTarget once, on entry.
 */
namespace Vorax.Toolbox;

public sealed class TentacleSeekState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.FollowTarget(0);
}
