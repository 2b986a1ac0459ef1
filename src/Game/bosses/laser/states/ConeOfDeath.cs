namespace Vorax.Bosses.Lasers;

/// <summary>
/// Grows its arms again behind shields and turns a cone of beams about whoever it looks at, while its minions fight. Without
/// them it ends.
/// </summary>
public sealed class ConeOfDeath(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float predictedPositionLeadTime = 0.25f;
    private const float Spin = 100;
    private const float Swing = 2;
    private const float Pause = 1;
    private const float Charging = 2;

    private static readonly int LimbLasersOpen = Animator.Hash("Limb Lasers Open");
    private static readonly int LimbLasersClose = Animator.Hash("Limb Lasers Close");
    private static readonly int Chatter = Animator.Hash("Chatter");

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
        owner.SetEyeTwitch(active: true, time: 0);
        owner.animator?.SetBool(Chatter, true);
        var arrival = FlyTo(ArenaCenter);
        owner.SpawnEnemies();
        hasMinions = owner.remainingSpawnedEnemies > 0;
        owner.ResetLimbs();
        owner.SetLimbsVulnerable(false);
        yield return arrival;
        movementController.LookAtTarget(target, predictedPositionLeadTime);
        yield return Wait.Seconds(Pause);
        settings.rotationSpeed = AttackRotationSpeed;
        owner.ChargeLimbs(0, endless: true, LaserBossLimbAttack.OutwardInward, Swing);
        owner.StartSpinning(FlipCoin(), Spin);
        owner.animator?.SetTrigger(LimbLasersOpen);
        owner.World.Sound.Post("Enemy_Eye_Charge_And_Fire", owner.Object);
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
        owner.animator?.SetTrigger(LimbLasersClose);
        owner.SetLimbsVulnerable(true);
        owner.SetEyeTwitch(active: false, time: 0);
        owner.animator?.SetBool(Chatter, false);
        base.Exit();
    }
}
