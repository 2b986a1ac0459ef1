namespace Vorax.Bosses;

/// <summary>It goes down, and nobody can hang on it: it would drag him along into the lava.</summary>
public sealed class TentacleIncapacitateState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter()
    {
        tentacleMovementController.Incapacitate();
        foreach (var player in EntityManager.Instance?.players ?? [])
            player.ReleaseGrapplesOn(owner.Object);
    }

    public override void Execute()
    {
        base.Execute();
        // He may try again.
        EntityManager.Instance?.player.OrNone()?.ReleaseGrapplesOn(owner.Object);
    }
}
