namespace Vorax.Bosses;

/// <summary>Aims a beam, and puts back what that has changed.</summary>
public abstract class BaseFactoryBossLaserState(FactoryBoss owner) : BaseFactoryBossState(owner)
{
    private Loan loan;

    public override void Enter()
    {
        loan = movementController.movementSettings.Borrow(FlightValues.Turning);
        Run(Fire());
    }

    public override void Exit()
    {
        base.Exit();
        movementController.movementSettings.GiveBack(loan);
    }

    protected abstract IEnumerator<Wait> Fire();

    protected void TurnToTarget(float speed, float leadTime = 0)
    {
        movementController.movementSettings.rotationSpeed = speed;
        movementController.LookAtTarget(target, leadTime);
    }
}
