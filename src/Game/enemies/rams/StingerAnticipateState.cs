using Vorax.Flight;

namespace Vorax.Enemies;

/// <summary>Turns so fast that only a late step aside helps.</summary>
public sealed class StingerAnticipateState(StingerEnemy stingerEnemy) : AnticipateState(stingerEnemy, leadTime: 0)
{
    private const float RotationSpeed = 30;

    private Loan loan;

    public override void Enter()
    {
        if (movementController?.movementSettings is { } settings)
        {
            loan = settings.Borrow(FlightValues.Turning | FlightValues.TurningNoise);
            settings.rotationSpeed = RotationSpeed;
            settings.rotationSpeedVariationAmplitude = 0;
        }
        base.Enter();
    }

    public override void Exit()
    {
        base.Exit();
        movementController?.movementSettings.GiveBack(loan);
    }

    protected override void Dash() => ((StingerEnemy)owner).Sting();
}
