using Vorax.Engine;

namespace Vorax.Campaign.AI.States.MawBoss;

public sealed class TentacleIncapacitateState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Incapacitate();

    public override void Execute()
    {
        base.Execute();
        // Or it would drag him along into the lava.
        EntityManager.Instance?.player.OrNone()?.ReleaseGrapplesOn(owner.Object);
    }
}
