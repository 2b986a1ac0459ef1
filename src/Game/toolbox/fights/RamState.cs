/*
 * Rams through the arena in one routine: it aims for 0.75 seconds, raises the shield, warns for 1
 * second and flies to a point 200 ahead. Near the goal it drops the shield, and on arrival it asks
 * for the next attack. Enter borrows the flight settings and Exit gives them back, also when the
 * ram is broken off midway.
 */
using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Toolbox;

/// <summary>Shoots through the arena behind its shield.</summary>
public sealed class RamState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float Speed = 100;
    private const float Distance = 200;
    private const float AimTime = 0.75f;
    private const float Warning = 1;

    private Loan loan;
    private bool hasArrived;

    public override void Enter()
    {
        var settings = movement.movementSettings;
        // Must come before the first write, or the loan would hold the ram's own values.
        loan = settings.Borrow(FlightValues.Speed | FlightValues.Acceleration | FlightValues.LookAtPrey | FlightValues.AlongNose);
        (settings.moveSpeed, settings.acceleration) = (Speed, 0);
        Begin(Ram());
    }

    public override void Exit()
    {
        base.Exit();
        // Needed when the state is left before the deceleration range, with the shield still up.
        DropShield();
        movement.movementSettings.GiveBack(loan);
        movement.Idle();
    }

    private IEnumerator<Wait> Ram()
    {
        FlyForward(true);
        movement.LookAtTarget(prey, AimTime);
        yield return Wait.Seconds(AimTime);
        if (owner.shieldPrefab is { } shield)
            owner.CreateShield(shield);
        owner.Next(Boss.Warns);
        yield return Wait.Seconds(Warning);
        owner.Next(Boss.Warns + 1);
        var settings = movement.movementSettings;
        // Fixed once, from where the nose points after the warning, so the prey can step aside
        // while the boss is on its way.
        var goal = owner.Position + owner.Object.Forward * Distance;
        movement.MoveToPosition(goal, new PositionInRangeCallback(settings.positionReachedRange, () => hasArrived = true));
        while (!hasArrived)
        {
            if ((goal - owner.Position).Length() < settings.decelerationRange)
            {
                FlyForward(false);
                DropShield();
            }
            yield return Wait.Frame;
        }
        owner.NextAttack();
    }

    private void FlyForward(bool forward)
    {
        // The two are set as opposites: turning to the enemy while moving along the nose would
        // bend the ram.
        movement.movementSettings.lookAtEnemyDirection = !forward;
        movement.movementSettings.moveTowardsForward = forward;
    }

    private void DropShield() => owner.activeShield.OrNone()?.Kill(owner, DamageTypes.Other);
}
