namespace Vorax;

/// <summary>
/// Flies and turns an enemy, of either game. It follows one command at a time; a new one ends the last. Nothing is allocated
/// for a command: each kind of state is kept and used again.
/// </summary>
public abstract class FlightController(FlightRules rules) : Component
{
    public MovementSettings movementSettings = new();

    /// <summary>Share of its <see cref="Velocity"/> that an enemy has left a second after its flight has ended.</summary>
    internal const float SpeedLeft = 0.0025f;

    /// <summary>In one frame: a ram that ends its dash chases, has arrived, and aims.</summary>
    private const int MostCommands = 3;

    /// <summary>Multiplies every speed and turn rate; rage and bosses raise it.</summary>
    public float moveSpeedMultiplier = 1;

    private readonly StateMachine stateMachine = new();
    private StatesInTurn<FlightMoveToPosition> moves;
    private StatesInTurn<FlightFollowTarget> chases;
    private StatesInTurn<FlightLookAtTarget> looksAtTarget;
    private StatesInTurn<LookAtPosition> looksAtPosition;
    private StatesInTurn<ComeToRest> rests;

    public MovementStates movementState { get; protected set; }

    internal FlightRules Rules { get; } = rules;

    /// <summary>Of the flight along a path; what is left of it carries the enemy on when it stops to look, or turns to another goal.</summary>
    internal Vector3 Velocity { get; set; }

    // What nearly every enemy does.
    protected override void OnCreate()
    {
        moves.Prepare(this);
        looksAtTarget.Prepare(this);
        chases.Prepare(this);
    }

    /// <summary>Ends its flight at once.</summary>
    public void Idle() => Begin(null, MovementStates.Idle);

    /// <summary>Ends its flight without stopping dead.</summary>
    public void Rest() => Begin(rests.Next(this), MovementStates.Idle);

    public void MoveToPosition(Vector3 position, PositionInRangeCallback? inRange = null) =>
        Begin(moves.Next(this).To(position, inRange), MovementStates.MovingToPosition);

    /// <param name="followRange">Comes that near and no nearer; 0: all the way.</param>
    /// <param name="leadTime">Goes where the target will be after that many seconds.</param>
    public void FollowTarget(GameObject? target, float followRange, PositionInRangeCallback? inRange = null, float leadTime = 0) =>
        Begin(chases.Next(this).After(target, followRange, inRange, leadTime), MovementStates.FollowingTarget);

    public void LookAtTarget(IFlightTarget? target, float leadTime = 0) =>
        Begin(looksAtTarget.Next(this).At(target, leadTime), MovementStates.LookingAtTarget);

    /// <summary>Whoever looks at somebody looks at somebody else from now on.</summary>
    public void TurnTo(IFlightTarget? target)
    {
        if (stateMachine.currentState is FlightLookAtTarget look)
            look.TurnTo(target);
    }

    public void LookAtPosition(Vector3 position) =>
        Begin(looksAtPosition.Next(this).At(position), MovementStates.LookingAtPosition);

    /// <summary>False for a state whose own callback has just given another command.</summary>
    internal bool Runs(BaseMovementState state) => stateMachine.currentState == state;

    protected override void OnFrame()
    {
        // Whoever has arrived and is sent on goes on in the same frame: on a way of many places he would stutter.
        IState? last = null;
        for (int i = 0; i < MostCommands && stateMachine.currentState != last; i++)
        {
            last = stateMachine.currentState;
            stateMachine.Update();
        }
        // Only now: an order that ends and one that begins at the same moment are no stop.
        if (stateMachine.currentState is null)
            Velocity = Vector3.Zero;
    }

    // The next life out of the pool begins at rest.
    protected override void OnDisable() => Velocity = Vector3.Zero;

    /// <summary>
    /// Moves in a way of one's own: snakes and bosses bring theirs. The state belongs to this controller; keep it in
    /// <see cref="StatesInTurn{T}"/> when it begins often.
    /// </summary>
    /// <param name="recorded">The command that comes nearest to it, for those who ask what the enemy does.</param>
    public void Begin(BaseMovementState? state, MovementStates recorded)
    {
        // Recorded first: whoever has arrived already gives the next command from inside this one.
        movementState = recorded;
        stateMachine.ChangeState(state);
    }
}
