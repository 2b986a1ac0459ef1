namespace Vorax.Enemies;

/// <summary>Takes aim until its animation says that it is time.</summary>
public abstract class AnticipateState(EnemyAI owner, float leadTime) : LookAtTargetToCallback(owner, callback: null, callbackRange: 0, leadTime)
{
    private const string Anticipation = "Anticipation";

    private Loan loan;
    private double earliest;

    /// <summary>How fast it turns now, and evenly; none: as ever.</summary>
    protected abstract float? TurnRate { get; }

    public override void Enter()
    {
        loan = default;
        earliest = owner.Clock.Time + DashRules.present.LeastAim;
        if (TurnRate is { } rate && movementController?.movementSettings is { } settings)
        {
            loan = settings.Borrow(FlightValues.Turning | FlightValues.TurningNoise);
            settings.rotationSpeed = rate;
            settings.rotationSpeedVariationAmplitude = 0;
        }
        base.Enter();
    }

    public override void Execute()
    {
        if (animator is { StateName: Anticipation, NormalizedTime: >= 1 } && owner.Clock.Time >= earliest)
            Dash();
    }

    public override void Exit()
    {
        base.Exit();
        movementController?.movementSettings.GiveBack(loan);
    }

    protected abstract void Dash();
}
