namespace Vorax.Bosses.Maw;

/// <summary>It goes down, and nobody can hang on it: it would drag him along into the lava.</summary>
public sealed class TentacleIncapacitateState(MawBossTentacle owner) : BaseTentacleState(owner)
{
    public override void Enter()
    {
        tentacleMovementController.Incapacitate();
        ShakeOff();
    }

    public override void Execute()
    {
        base.Execute();
        ShakeOff();
    }

    private void ShakeOff() => EntityManager.Instance?.player.OrNone()?.ReleaseGrapplesOn(owner.Object);
}
