namespace Vorax.Bosses;

/// <summary>Away from here, and on with the next attack.</summary>
public sealed class TeleportState(DiscoBoss owner) : BaseDiscoBossState(owner)
{
    public override void Enter()
    {
        movementController.LookAtTarget(prey);
        var place = owner.ground?.GetSpawnPosition(SpawnWaveData.Position.RandomReduced) ?? owner.Position;
        owner.TeleportToPosition(place, owner.NextAttack);
    }

    public override void Exit()
    {
        owner.StopTeleportToPosition();
        base.Exit();
    }
}
