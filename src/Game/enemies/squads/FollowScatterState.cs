namespace Vorax.Enemies;

/// <summary>The leader is dead: straight away from there, then one attack, then to another leader.</summary>
public sealed class FollowScatterState : BaseSquadState
{
    private const float MoveSpeed = 40;
    private const float ScatterDistance = 50;
    private const float AttackRange = 20;

    /// <summary>Degrees to the target at which it opens fire.</summary>
    private const float AimedWell = 15;

    private readonly Action attack;
    private Loan loan;
    private Routine? attackRoutine;

    public FollowScatterState(SquadGrunt owner) : base(owner) => attack = Attack;

    /// <summary>Where the leader died.</summary>
    public Vector3 scatterOrigin { get; set; }

    public override void Enter()
    {
        if (movementController is not { } movement)
            return;
        var settings = movement.movementSettings;
        loan = settings.Borrow(FlightValues.Speed | FlightValues.Acceleration | FlightValues.Deceleration);
        settings.moveSpeed = MoveSpeed;
        settings.acceleration = 0;
        settings.decelerationRange = 0;
        var scatterDirection = Maths.NormalizeSafely(owner.Position - scatterOrigin);
        movement.MoveToPosition(
            scatterOrigin + ScatterDistance * scatterDirection, new PositionInRangeCallback(settings.positionReachedRange, attack));
    }

    public override void Exit()
    {
        attackRoutine?.Stop();
        attackRoutine = null;
        rangedAttackController?.EndFiring();
        movementController?.movementSettings.GiveBack(loan);
    }

    private void Attack()
    {
        if (attackRoutine is not { IsRunning: true })
            attackRoutine = owner.StartRoutine(DoAttack());
    }

    private IEnumerator<Wait> DoAttack()
    {
        while (target is null)
        {
            owner.UpdateTarget();
            yield return Wait.Frame;
        }
        movementController?.FollowTarget(target.Object, AttackRange);
        while (!IsAimed())
            yield return Wait.Frame;
        if (rangedAttackController is { } guns)
        {
            owner.Next((byte)AttackSteps.Fires);
            guns.BeginFiring();
            yield return Wait.Seconds(guns.fireDuration);
            guns.EndFiring();
            owner.Next((byte)AttackSteps.Flies);
        }
        squadGrunt.UpdateLeadership();
    }

    private bool IsAimed() =>
        target is not { } prey
        || Maths.Angle(owner.Object.Forward, prey.GetPredictedPosition(rangedAttackController?.predictedPositionLeadTime ?? 0) - owner.Position) <= AimedWell;
}
