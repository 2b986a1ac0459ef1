namespace Vorax.Bosses;

/// <summary>Hunts its target until it has been hit too often, or for some seconds.</summary>
public sealed class FactoryBossFinalPhaseChaseState(FactoryBoss owner, Action onComplete, Action onDamaged) : BaseFactoryBossState(owner)
{
    /// <summary>From each who fights it: among many it would never get to the end of a chase.</summary>
    private const int ToleratedHits = 10;
    private const float HurtRange = 150;

    private int chaseDamage;
    private PlayerEntity? hunted;

    public override void Enter()
    {
        owner.onDamaged.Add(Boss_OnDamaged);
        Run(Chase());
    }

    // Among many players whom it hunts may be gone before it has reached him.
    public override void Execute()
    {
        if (hunted != target)
            Follow();
    }

    public override void Exit()
    {
        owner.onDamaged.Remove(Boss_OnDamaged);
        base.Exit();
    }

    private IEnumerator<Wait> Chase()
    {
        Follow();
        yield return Wait.Seconds(owner.World.Random.Range(3, 5));
        onComplete();
    }

    private void Follow()
    {
        hunted = target;
        if (owner.isAlone)
            movementController.MoveToPosition(InArena(Center + owner.World.Random.InsideUnitSphere * Roaming), null);
        else
            movementController.FollowTarget(hunted?.Object, followRange: 0);
    }

    private void Boss_OnDamaged(float damage)
    {
        // Its last blow ends the boss, not the chase.
        if (++chaseDamage > ToleratedHits * (owner.ground?.company ?? 1) && owner.health > 0 && targetDistance < HurtRange)
            onDamaged();
    }
}
