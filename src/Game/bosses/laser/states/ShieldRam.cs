namespace Vorax.Bosses;

/// <summary>Winds up, puts on a shield and shoots through the arena.</summary>
public sealed class ShieldRam(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float predictedPositionLeadTime = 0.75f;
    private const float moveDistance = 200;
    private const float ramSpeed = 110;
    private const float Spin = 180;
    private const float WindUp = 1.5f;
    private const float Warning = 1;
    private const float ShieldSize = 22;
    private const float AgainBelow = 0.2f;

    private Loan speed;

    public override void Enter()
    {
        speed = settings.Borrow(FlightValues.Speed | FlightValues.Acceleration);
        (settings.moveSpeed, settings.acceleration) = (ramSpeed, 0);
        settings.lookAtEnemyDirection = false;
        base.Enter();
    }

    protected override IEnumerator<Wait> Attack()
    {
        do
        {
            owner.StartSpinning(clockwise: true, Spin);
            movementController.LookAtTarget(target, predictedPositionLeadTime + owner.aimAhead);
            settings.rotationSpeed = AttackRotationSpeed;
            yield return Wait.Seconds(WindUp);
            RaiseShield();
            owner.Next(LaserBoss.WarnsOfRam);
            yield return Wait.Seconds(Warning);
            owner.Next(LaserBoss.Rams);
            var goal = owner.Position + owner.Object.Forward * moveDistance;
            yield return FlyTo(owner.ground?.HoldInside(goal) ?? goal);
            owner.StopSpinning();
            RestoreRotationSpeed();
            yield return Wait.Frame;
        }
        while (owner.World.Random.Value <= AgainBelow);
        owner.MoveThenShoot();
    }

    private void RaiseShield()
    {
        if (owner.rammingShieldPrefab is null || owner.activeShield.Exists())
            return;
        owner.CreateShield(owner.rammingShieldPrefab);
        if (owner.activeShield is { } shield)
            shield.Object.LocalScale = new Vector3(ShieldSize);
    }

    public override void Exit()
    {
        owner.activeShield.OrNone()?.Kill(owner, DamageTypes.Other);
        settings.GiveBack(speed);
        settings.lookAtEnemyDirection = true;
        owner.StopSpinning();
        base.Exit();
    }
}
