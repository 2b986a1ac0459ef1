namespace Vorax.Campaign.AI.States.MawBoss;

public sealed class TentacleIncapacitateState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Incapacitate();
}
