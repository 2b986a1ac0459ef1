namespace Vorax.Enemies;

/// <summary>Base of the attacks that take turns between shooting and flying to another place.</summary>
public abstract class FlyingAttack : BaseAIState
{
    /// <summary>Metres by which the way may grow: whoever is carried off shoots from where he is, instead of struggling for ever.</summary>
    private const float CarriedOff = 12;

    /// <summary>Seconds after which it shoots from where it is: the way may be barred, or others may hold it off for ever.</summary>
    private const float LongestFlight = 7;

    /// <summary>Seconds in which it tries to face its prey before it fires all the same.</summary>
    private const float LongestTurn = 4;

    private Loan loan;
    private readonly Action arrive;
    private readonly IEnumerable<Wait> attack;
    private Routine? attackCoroutine;
    private bool hasArrived;
    private float farthest;
    private double latest;

    protected FlyingAttack(EnemyAI owner) : base(owner)
    {
        arrive = () => hasArrived = true;
        attack = Attack();
    }

    protected float LeadTime => rangedAttackController?.predictedPositionLeadTime ?? 0;

    public override void Enter()
    {
        loan = movementController?.movementSettings.Borrow(FlightValues.LookAtPrey | FlightValues.AlongNose) ?? default;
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

    protected void BeginTurn() => latest = owner.Clock.Time + LongestTurn;

    /// <summary>Call in each frame after <see cref="BeginTurn"/>.</summary>
    protected bool IsTurning => !IsFacingTarget && owner.Clock.Time < latest;

    private bool IsFacingTarget => target is not { } prey || Facing.IsReadyToFire(
        owner.Object, prey.GetPredictedPosition(LeadTime), movementController is { movementSettings.limitVerticalLookAngle: true });

    protected void SetOut(Vector3 destination)
    {
        hasArrived = false;
        farthest = Vector3.Distance(owner.Position, destination) + CarriedOff;
        latest = owner.Clock.Time + LongestFlight;
        if (movementController is not { } movement)
            return;
        movement.MoveToPosition(destination, new PositionInRangeCallback(movement.movementSettings.positionReachedRange, arrive));
    }

    /// <summary>Call in each frame of the flight: near its end the enemy turns to its prey.</summary>
    protected bool IsUnderWay(Vector3 destination)
    {
        float distance = Vector3.Distance(owner.Position, destination);
        if (hasArrived || distance > farthest || owner.Clock.Time >= latest)
        {
            RestoreSettings();
            return false;
        }
        if (movementController?.movementSettings is { } settings && distance < settings.decelerationRange)
        {
            settings.lookAtEnemyDirection = true;
            settings.moveTowardsForward = false;
        }
        return true;
    }

    private void RestoreSettings() => movementController?.movementSettings.GiveBack(loan);
}
