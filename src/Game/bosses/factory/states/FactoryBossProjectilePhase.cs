namespace Vorax.Bosses;

/// <summary>Shut behind its shield until the last turret is gone.</summary>
public sealed class FactoryBossProjectilePhase(FactoryBoss owner) : BaseFactoryBossState(owner)
{
    private const float ReachedRange = 10;

    public override void Enter()
    {
        GoWhereTurretsCanBeHit();
        owner.invulnerable = true;
        owner.SpawnProjectiles();
    }

    // Without a shield or turrets nobody could ever open it.
    public override void Execute()
    {
        if (!owner.hasTurrets)
            owner.OpenUp();
    }

    // It may have fled to the rocks at the rim, and they would cover some of them for ever.
    private void GoWhereTurretsCanBeHit()
    {
        var way = owner.Position - Center;
        if (way.Length() <= Roaming)
            movementController.LookAtTarget(target);
        else
            movementController.MoveToPosition(
                Center + Vector3.Normalize(way) * (Roaming / 2), new PositionInRangeCallback(ReachedRange, () => movementController.LookAtTarget(target)));
    }

    public override void Exit()
    {
        base.Exit();
        movementController.Idle();
        owner.invulnerable = false;
        owner.DespawnProjectiles();
    }
}
