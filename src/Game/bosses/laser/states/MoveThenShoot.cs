namespace Vorax.Bosses;

/// <summary>Flies far, faces the player and sweeps the sky before it with all its arms. The worse it is wounded, the more it spins.</summary>
public sealed class MoveThenShoot(LaserBoss owner) : BaseLaserBossState(owner)
{
    private const float predictedPositionLeadTime = 0.25f;
    private const float minimumMoveDistance = 150;
    private const float FallbackRange = 150;
    private const int MostTries = 30;
    private const float FacingDegrees = 15;

    /// <summary>A player who circles fast enough would never be faced.</summary>
    private const float LongestAim = 3;
    private const float Aiming = 2;
    private const float Burning = 3;
    private const float RotationSpeedWhileBurning = 0.5f;
    private const float BetweenMissiles = 1;

    private (int Missiles, float SpinInFlight, float SpinWhileBurning) Fury => owner.laserBossDifficulty switch
    {
        LaserBossDifficulty.LastStand => (3, 90, 120),
        LaserBossDifficulty.HalfHealth => (1, 70, 90),
        LaserBossDifficulty.Damaged => (0, 50, 50),
        _ => default,
    };

    protected override IEnumerator<Wait> Attack()
    {
        for (bool clockwise = FlipCoin(); ; clockwise = !clockwise)
        {
            var arrival = FlyTo(PickDestination());
            owner.FireMissiles(Fury.Missiles, BetweenMissiles);
            owner.StartSpinning(clockwise, Fury.SpinInFlight);
            yield return arrival;
            owner.StopSpinning();
            // Whoever finds nobody flies on.
            if (owner.isAlone)
            {
                yield return Wait.Frame;
                continue;
            }
            movementController.LookAtTarget(target, predictedPositionLeadTime + owner.aimAhead);
            settings.rotationSpeed = AttackRotationSpeed;
            for (double until = owner.Clock.Time + LongestAim; !IsFacing() && owner.Clock.Time < until;)
                yield return Wait.Frame;

            owner.ChargeLimbs(0, endless: false, (LaserBossLimbAttack)owner.dice.Range(0, 3), 0);
            owner.Next(LaserBoss.ArmsBurn);
            yield return Wait.Seconds(Aiming);
            owner.StartSpinning(!clockwise, Fury.SpinWhileBurning);
            settings.rotationSpeed = RotationSpeedWhileBurning;
            yield return Wait.Seconds(Burning);
            owner.StopSpinning();
            RestoreRotationSpeed();
            owner.StartRandomAttack();
            yield return Wait.Frame;
        }
    }

    public override void Exit()
    {
        owner.StopSpinning();
        base.Exit();
    }

    /// <summary>Far away; where nothing is far enough, the farthest place that it found.</summary>
    private Vector3 PickDestination()
    {
        var area = owner.GetRoom(FallbackRange);
        var farthest = owner.Position;
        for (int i = 0; i < MostTries && Vector3.Distance(farthest, owner.Position) < minimumMoveDistance; i++)
        {
            var place = Ground.GetRandomPointInBounds(area);
            if (Vector3.Distance(place, owner.Position) > Vector3.Distance(farthest, owner.Position))
                farthest = place;
        }
        return farthest;
    }

    private bool IsFacing()
    {
        if (target is not { } prey)
            return true;
        var way = prey.GetPredictedPosition(predictedPositionLeadTime + owner.aimAhead) - owner.Position;
        var forward = owner.Object.Forward;
        if (settings.limitVerticalLookAngle)
            way.Y = forward.Y = 0;
        return way == Vector3.Zero || forward == Vector3.Zero || Maths.Angle(forward, way) <= FacingDegrees;
    }
}
