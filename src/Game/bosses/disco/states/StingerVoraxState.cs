namespace Vorax.Bosses;

/// <summary>Opens its mouth and lets out a flight of stingers.</summary>
public sealed class StingerVoraxState(DiscoBoss owner) : BaseDiscoBossState(owner)
{
    private const float BeforeOpening = 1.1f;
    private const float BeforeClosing = 1.5f;

    public override void Enter()
    {
        movementController.LookAtTarget(prey);
        owner.SpawnStingers(BeforeOpening, BeforeClosing, owner.Teleport);
    }

    public override void Exit()
    {
        owner.StopSpawnStingers();
        base.Exit();
    }
}
