namespace Vorax.Enemies;

/// <summary>The leader's shield is down: circles about him, fast and firing. From now on it may die with him.</summary>
public sealed class FollowVoraxState : BaseSquadState
{
    private const float MoveSpeed = 40;
    private const float DecelerationRange = 5;
    private const float RotationSpeed = 10;

    private readonly Action moveOn;
    private Loan loan;

    public FollowVoraxState(SquadGrunt owner) : base(owner) => moveOn = MoveOn;

    public override void Enter()
    {
        if (movementController?.movementSettings is { } settings)
        {
            loan = settings.Borrow(FlightValues.Speed | FlightValues.Acceleration | FlightValues.Deceleration | FlightValues.Turning);
            settings.moveSpeed = MoveSpeed;
            settings.acceleration = 0;
            settings.decelerationRange = DecelerationRange;
            settings.rotationSpeed = RotationSpeed;
        }
        if (squadGrunt.voraxMonitor is { brain: { } formation } monitor)
        {
            monitor.killOnBrainDeath = squadGrunt.diesWithLeader;
            monitor.SetVoraxPosition(formation.GetRandomIndex());
        }
        owner.Next((byte)AttackSteps.Fires);
        rangedAttackController?.BeginFiring();
        MoveOn();
    }

    public override void Execute()
    {
        if (!HasLostLeader() && squadGruntLeader!.isShielded)
            squadGrunt.FollowLeader();
    }

    public override void Exit()
    {
        rangedAttackController?.EndFiring();
        movementController?.movementSettings.GiveBack(loan);
    }

    private void MoveOn()
    {
        if (squadGrunt.voraxMonitor is { } monitor && movementController is { } movement)
            movement.MoveToPosition(
                monitor.GetNextPosition(), new PositionInRangeCallback(movement.movementSettings.positionReachedRange, moveOn));
    }
}
