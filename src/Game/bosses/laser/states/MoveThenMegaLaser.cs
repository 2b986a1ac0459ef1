namespace Vorax.Bosses;

/// <summary>In the middle of the arena its arms spread a cage of light, and the eye burns through the middle of it.</summary>
public sealed class MoveThenMegaLaser(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float predictedPositionLeadTime = 0.25f;
    private const float ChargeDuration = 4;
    private const float FireDuration = 3;
    private const float Spin = 100;
    private const float LimbsFirst = 2;

    private float tempLaserChargeDuration;
    private float tempLaserFireDuration;

    public override void Enter()
    {
        (tempLaserChargeDuration, tempLaserFireDuration) = (owner.laserChargeDuration, owner.laserFireDuration);
        (owner.laserChargeDuration, owner.laserFireDuration) = (ChargeDuration, FireDuration);
        base.Enter();
    }

    protected override IEnumerator<Wait> Attack()
    {
        while (true)
        {
            yield return FlyTo(ArenaCenter);
            movementController.LookAtTarget(target, predictedPositionLeadTime + owner.aimAhead);
            settings.rotationSpeed = AttackRotationSpeed;
            owner.ChargeLimbs(0, endless: true, LaserBossLimbAttack.Outward, 0);
            owner.StartSpinning(FlipCoin(), Spin);
            owner.Next(LaserBoss.ArmsBurn);
            yield return Wait.Seconds(LimbsFirst);
            owner.FireLaser();
            yield return Wait.Seconds(ChargeDuration + FireDuration);
            RestoreRotationSpeed();
            owner.StartRandomAttack();
            yield return Wait.Frame;
        }
    }

    public override void Exit()
    {
        owner.EndLaser();
        owner.StopLimbs();
        owner.StopSpinning();
        (owner.laserChargeDuration, owner.laserFireDuration) = (tempLaserChargeDuration, tempLaserFireDuration);
        base.Exit();
    }
}
