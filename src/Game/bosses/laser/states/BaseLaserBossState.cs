namespace Vorax.Bosses;

/// <summary>One attack of the laser boss: steps that end with its next attack, or whenever somebody begins another one.</summary>
public abstract class BaseLaserBossState : IState
{
    protected const float AttackRotationSpeed = 2;

    /// <summary>Nothing may hold it up on its way for longer.</summary>
    private const float LongestFlight = 9;

    /// <summary>Where it returns to, in every arena.</summary>
    protected static readonly Vector3 ArenaCenter = new(0, 130, 0);

    protected readonly LaserBoss owner;

    private readonly Wait arrival;
    private Routine? attackCoroutine;
    private double latestArrival;
    private bool hasArrived;
    private Loan loan;

    protected BaseLaserBossState(LaserBoss owner)
    {
        this.owner = owner;
        arrival = Wait.Until(() => hasArrived || owner.Clock.Time > latestArrival);
    }

    protected MovementController movementController => owner.movementController!;

    protected MovementSettings settings => movementController.movementSettings;

    protected PlayerEntity? target => owner.target.OrNone();

    public virtual void Enter()
    {
        loan = settings.Borrow(FlightValues.Turning);
        attackCoroutine = owner.StartRoutine(Attack());
    }

    public virtual void Execute() { }

    public virtual void Exit()
    {
        owner.StopRoutine(attackCoroutine);
        RestoreRotationSpeed();
        movementController.Idle();
    }

    protected abstract IEnumerator<Wait> Attack();

    protected void RestoreRotationSpeed() => settings.GiveBack(loan);

    protected bool FlipCoin() => owner.dice.Value > 0.5f;

    /// <summary>Sets out, and gives the wait that ends there.</summary>
    protected Wait FlyTo(Vector3 place)
    {
        hasArrived = false;
        latestArrival = owner.Clock.Time + LongestFlight;
        movementController.MoveToPosition(place, new PositionInRangeCallback(settings.positionReachedRange, () => hasArrived = true));
        return arrival;
    }
}
