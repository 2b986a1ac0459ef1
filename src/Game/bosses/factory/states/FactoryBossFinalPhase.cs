namespace Vorax.Bosses;

/// <summary>The machine that was built inside: it hunts, dives and shoots, one after the other, until it is destroyed.</summary>
public sealed class FactoryBossFinalPhase(FactoryBoss owner) : BaseFactoryBossState(owner)
{
    private const float FoldedTime = 3.5f;
    private const float UnfoldingTime = 1.4f;
    private const float DiveRange = 120;

    private readonly StateMachine stateMachine = new();
    private bool strafeMode;
    private Loan loan;

    public FactoryBossFinalPhaseState currentState { get; private set; }

    private float Chance => owner.World.Random.Value;

    public override void Enter()
    {
        Run(BreakOut());
        var flight = movementController.movementSettings;
        loan = flight.Borrow(FlightValues.Speed | FlightValues.Acceleration | FlightValues.Deceleration | FlightValues.Turning);
        (flight.acceleration, flight.decelerationRange) = (0, 0);
    }

    public override void Execute() => stateMachine.Update();

    public override void Exit()
    {
        base.Exit();
        stateMachine.ChangeState(null);
        movementController.Idle();
        var flight = movementController.movementSettings;
        flight.GiveBack(loan);
        flight.moveTowardsForward = false;
        flight.lookAtEnemyDirection = true;
    }

    private IEnumerator<Wait> BreakOut()
    {
        yield return Wait.Seconds(FoldedTime);
        owner.Next(FactoryBoss.Unfolds);
        yield return Wait.Seconds(UnfoldingTime);
        FlyMode();
        Chase();
    }

    /// <summary>Flies where it looks, in curves.</summary>
    public void FlyMode()
    {
        strafeMode = false;
        var flight = movementController.movementSettings;
        (flight.moveTowardsForward, flight.lookAtEnemyDirection) = (true, false);
        (flight.moveSpeed, flight.rotationSpeed) = (65, 2);
    }

    /// <summary>Keeps its eye on the target, wherever it flies.</summary>
    public void StrafeMode()
    {
        strafeMode = true;
        var flight = movementController.movementSettings;
        (flight.moveTowardsForward, flight.lookAtEnemyDirection) = (false, true);
        (flight.moveSpeed, flight.rotationSpeed) = (85, 3);
    }

    private void RandomMode()
    {
        if (Chance > 0.5f)
            Strafe();
        else
            Chase();
    }

    private void Chase()
    {
        if (strafeMode)
            FlyMode();
        Begin(FactoryBossFinalPhaseState.Chase, new FactoryBossFinalPhaseChaseState(owner, EndChase, BreakOffChase));
    }

    private void EndChase()
    {
        if (targetDistance < DiveRange && Chance > 0.5f)
            DiveBomb();
        else
            RandomMode();
    }

    private void BreakOffChase()
    {
        Strafe();
        owner.Stagger();
    }

    private void Strafe() => BeginStrafing(FactoryBossFinalPhaseState.Strafe, new FactoryBossFinalPhaseStrafeState(owner, EndStrafe));

    private void EndStrafe()
    {
        float chance = Chance;
        if (chance > 0.7f && owner.health < owner.healthMax / 2)
            MegaLaser();
        else if (chance > 0.6f)
            FireLaser();
        else if (chance > 0.3f)
            FireMissiles();
        else
            Chase();
    }

    private void DiveBomb() =>
        BeginStrafing(FactoryBossFinalPhaseState.DiveBomb, new FactoryBossFinalPhaseDiveBombState(owner, RandomMode, this));

    private void FireMissiles() =>
        BeginStrafing(FactoryBossFinalPhaseState.FireMissiles, new FactoryBossFinalPhaseFireMissilesState(owner, RandomMode));

    private void FireLaser() =>
        BeginStrafing(FactoryBossFinalPhaseState.FireLasers, new FactoryBossFinalPhaseFireLasersState(owner, RandomMode));

    private void MegaLaser() =>
        BeginStrafing(FactoryBossFinalPhaseState.MegaLaser, new FactoryBossFinalPhaseMegaLaserState(owner, RandomMode));

    private void BeginStrafing(FactoryBossFinalPhaseState kind, BaseFactoryBossState state)
    {
        if (!strafeMode)
            StrafeMode();
        Begin(kind, state);
    }

    private void Begin(FactoryBossFinalPhaseState kind, BaseFactoryBossState state)
    {
        owner.ChooseAnew();
        currentState = kind;
        owner.Next((byte)kind);
        stateMachine.ChangeState(state);
    }
}
