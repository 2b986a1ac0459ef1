namespace Vorax.Bosses;

/// <summary>Burns some short beams, each after a moment of aim that it holds still.</summary>
public sealed class LaserBurstState(DiscoBoss owner) : BaseDiscoBossState(owner)
{
    private const int Shots = 3;
    private const int LastShots = 5;
    private const int FewerOnEasy = 2;

    private const float AimRotationSpeed = 4.5f;
    private const float LeadTime = 0.5f;
    private const float Turning = 0.6f;
    private const float Charging = 0.75f;
    private const float HoldingStill = 0.35f;
    private const float Burning = 0.7f;
    private const float Rest = 0.75f;
    private const float RestOnEasy = 1.75f;

    private Loan loan;

    public override void Enter()
    {
        loan = settings.Borrow(FlightValues.Turning);
        Run(Burst((owner.remainingCycles > 1 ? Shots : LastShots) - (IsEasy ? FewerOnEasy : 0)));
    }

    private IEnumerator<Wait> Burst(int shots)
    {
        for (byte step = DiscoBoss.FirstBeam; shots > 0; shots--)
        {
            settings.rotationSpeed = AimRotationSpeed;
            movementController.LookAtTarget(prey, LeadTime + owner.aimAhead);
            yield return Wait.Seconds(Turning);
            owner.Next(step++);
            yield return Wait.Seconds(Charging);
            movementController.Idle();
            yield return Wait.Seconds(HoldingStill);
            owner.Next(step++);
            yield return Wait.Seconds(Burning);
            owner.Next(step++);
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(IsEasy ? RestOnEasy : Rest);
        owner.Teleport();
    }

    public override void Exit()
    {
        settings.GiveBack(loan);
        base.Exit();
    }
}
