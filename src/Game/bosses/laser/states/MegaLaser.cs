namespace Vorax.Bosses;

/// <summary>Without arms it has only its eye left. It can be hurt as long as that gathers light, not while it burns.</summary>
public sealed class MegaLaser(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float BetweenMissiles = 0.7f;
    private const float RotationSpeedWhileBurning = 1;

    private int Missiles => 2 + (int)owner.laserBossDifficulty;

    public override void Enter()
    {
        settings.lookAtEnemyDirection = false;
        base.Enter();
    }

    protected override IEnumerator<Wait> Attack()
    {
        owner.FireMissiles(Missiles, BetweenMissiles);
        movementController.LookAtTarget(target);
        settings.rotationSpeed = AttackRotationSpeed;
        owner.FireLaser();
        owner.SetVulnerable(true);
        yield return Wait.Seconds(owner.laserChargeDuration);
        settings.rotationSpeed = RotationSpeedWhileBurning;
        owner.SetVulnerable(false);
        yield return Wait.Seconds(owner.laserFireDuration);
        owner.Weakened();
    }

    public override void Exit()
    {
        owner.EndLaser();
        owner.SetVulnerable(false);
        settings.lookAtEnemyDirection = true;
        base.Exit();
    }
}
