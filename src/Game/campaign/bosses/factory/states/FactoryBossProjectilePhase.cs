namespace Vorax.Campaign.AI.States.FactoryBoss;

/// <summary>Shut behind its shield until the last turret is gone.</summary>
public sealed class FactoryBossProjectilePhase(AI.FactoryBoss owner) : BaseFactoryBossState(owner)
{
    public override void Enter()
    {
        movementController.LookAtTarget(target);
        owner.invulnerable = true;
        owner.SpawnProjectiles();
    }

    // Without a shield or turrets nobody could ever open it.
    public override void Execute()
    {
        if (owner.remainingGuns <= 0)
            owner.OpenUp();
    }

    public override void Exit()
    {
        base.Exit();
        movementController.Idle();
        owner.invulnerable = false;
        owner.DespawnProjectiles();
    }
}
