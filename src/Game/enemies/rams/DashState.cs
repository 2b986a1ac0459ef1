namespace Vorax.Enemies;

/// <summary>Straight ahead to a place that is fixed from the start, whoever is in the way.</summary>
public abstract class DashState(EnemyAI owner, Action callback) : MoveToPositionToCallback(owner, Vector3.Zero, callback)
{
    private const float RotationSpeed = 30;

    /// <summary>Metres from its goal. As near as other flights end, many would stop long before whom they hunt.</summary>
    private const float EndsWithin = 5;

    private Loan loan;

    protected abstract (float Speed, float Distance) Dash { get; }

    protected override float ArrivalRange => EndsWithin;

    public override void Enter()
    {
        var (speed, distance) = Dash;
        if (movementController?.movementSettings is { } settings)
        {
            loan = settings.Borrow(
                FlightValues.Speed | FlightValues.Acceleration | FlightValues.Deceleration | FlightValues.Turning | FlightValues.Wobble
                | FlightValues.Flocking | FlightValues.AlongNose);
            settings.moveSpeed = speed;
            settings.acceleration = 0;
            settings.decelerationRange = 0;
            settings.rotationSpeed = RotationSpeed;
            settings.randomRotationAmplitude = 0;
            settings.flockWithNeighbors = false;
            settings.moveTowardsForward = true;
        }
        destination = owner.Position + owner.Object.Forward * distance;
        base.Enter();
    }

    public override void Exit() => movementController?.movementSettings.GiveBack(loan);
}
