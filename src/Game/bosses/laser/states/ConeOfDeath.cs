namespace Vorax.Bosses;

/// <summary>
/// Grows its arms again behind shields and turns a cone of beams about whoever it looks at, while its minions fight. Without
/// them it ends.
/// </summary>
public sealed class ConeOfDeath(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float predictedPositionLeadTime = 0.25f;
    private const float Spin = 100;
    internal const float Swing = 2;
    private const float Pause = 1;
    private const float Charging = 2;

    private bool hasMinions;

    private float AttackLength => owner.laserBossDifficulty switch
    {
        LaserBossDifficulty.NoDamage => 40,
        LaserBossDifficulty.Damaged => 30,
        LaserBossDifficulty.HalfHealth => 25,
        _ => 20,
    };

    protected override IEnumerator<Wait> Attack()
    {
        var arrival = FlyTo(ArenaCenter);
        owner.SpawnEnemies();
        hasMinions = owner.remainingSpawnedEnemies > 0;
        owner.ResetLimbs();
        owner.SetLimbsVulnerable(false);
        yield return arrival;
        movementController.LookAtTarget(target, predictedPositionLeadTime + owner.aimAhead);
        yield return Wait.Seconds(Pause);
        settings.rotationSpeed = AttackRotationSpeed;
        owner.ChargeLimbs(0, endless: true, LaserBossLimbAttack.OutwardInward, Swing);
        owner.StartSpinning(FlipCoin(), Spin);
        owner.Next(LaserBoss.ArmsBurn);
        yield return Wait.Seconds(Charging + AttackLength);
        owner.StartRandomAttack();
    }

    public override void Execute()
    {
        if (hasMinions && owner.remainingSpawnedEnemies == 0)
            owner.MoveThenShoot();
    }

    public override void Exit()
    {
        owner.StopSpinning();
        owner.StopLimbs();
        owner.SetLimbsVulnerable(true);
        base.Exit();
    }
}
