namespace Vorax.Bosses;

public sealed class TentacleSpawnState(MawBossTentacle owner, Action? onComplete) : BaseTentacleState(owner)
{
    public override void Enter() => tentacleMovementController.Spawn(onComplete);
}
