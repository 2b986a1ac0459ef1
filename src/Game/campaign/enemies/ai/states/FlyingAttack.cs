/*
 * Runs the routine that a derived attack supplies through Attack, for as long as the state lasts.
 * Enter notes two movement settings and starts the routine; the routine is to call SetOut to begin
 * a flight and then ask IsUnderWay in each frame until it returns false. IsUnderWay changes those
 * settings near the goal, so both arrival and Exit put the noted values back.
 */
using System.Numerics;
using Vorax.Campaign.AI.Movement;
using Vorax.Campaign.AI.States.General;
using Vorax.Engine;

namespace Vorax.Campaign.AI.States.Ranged;

/// <summary>Base of the attacks that take turns between shooting and flying to another place.</summary>
public abstract class FlyingAttack : BaseAIState
{
    private const float fireWhenFacingAngle = 15;
    private const float TooShort = 1e-15f;

    private bool lookAtEnemyDirection;
    private bool moveTowardsForward;
    private readonly Action arrive;
    private readonly IEnumerable<Wait> attack;
    private Routine? attackCoroutine;
    private bool hasArrived;

    protected FlyingAttack(EnemyAI owner) : base(owner)
    {
        arrive = () => hasArrived = true;
        // Runs before the body of the derived constructor, so Attack should be an iterator: its
        // body then waits until the routine is started and finds the fields set.
        attack = Attack();
    }

    protected float LeadTime => rangedAttackController?.predictedPositionLeadTime ?? 0;

    public override void Enter()
    {
        if (movementController?.movementSettings is { } settings)
        {
            lookAtEnemyDirection = settings.lookAtEnemyDirection;
            moveTowardsForward = settings.moveTowardsForward;
        }
        attackCoroutine = owner.StartRoutine(attack);
    }

    public override void Exit()
    {
        attackCoroutine?.Stop();
        rangedAttackController?.EndFiring();
        movementController?.Idle();
        RestoreSettings();
    }

    protected abstract IEnumerable<Wait> Attack();

    protected bool IsFacingTarget
    {
        get
        {
            if (target is not { } prey)
                return true;
            var line = prey.GetPredictedPosition(LeadTime) - owner.Position;
            var forward = owner.Object.Forward;
            // With its pitch limited, the enemy might never face a high target, so height is left
            // out: a target 10 ahead and 10 above is 45 degrees off in space, but 0 here.
            if (movementController is { movementSettings.limitVerticalLookAngle: true })
                line.Y = forward.Y = 0;
            return line.Length() < TooShort || forward.Length() < TooShort || Maths.Angle(line, forward) <= fireWhenFacingAngle;
        }
    }

    protected void SetOut(Vector3 destination)
    {
        // Cleared before the move is ordered, or the arrival of the last flight would end this one
        // at once.
        hasArrived = false;
        if (movementController is not { } movement)
            return;
        movement.MoveToPosition(destination, new PositionInRangeCallback(movement.movementSettings.positionReachedRange, arrive));
    }

    /// <summary>Call in each frame of the flight: near its end the enemy turns to its prey.</summary>
    protected bool IsUnderWay(Vector3 destination)
    {
        if (hasArrived)
        {
            RestoreSettings();
            return false;
        }
        if (movementController?.movementSettings is { } settings
            && Vector3.Distance(owner.Position, destination) < settings.decelerationRange)
        {
            settings.lookAtEnemyDirection = true;
            settings.moveTowardsForward = false;
        }
        return true;
    }

    private void RestoreSettings()
    {
        if (movementController?.movementSettings is not { } settings)
            return;
        settings.lookAtEnemyDirection = lookAtEnemyDirection;
        settings.moveTowardsForward = moveTowardsForward;
    }
}
