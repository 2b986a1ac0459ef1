namespace Vorax.Bosses;

/// <summary>Winds up and throws one of its disks. Without any on its body it does something else.</summary>
public sealed class DiskLaunchState(DiscoBoss owner) : BaseDiscoBossState(owner)
{
    private const float LeadTime = 0.35f;
    private const float Turning = 0.2f;
    private const float Watching = 4;
    private const float WatchingOnEasy = 6;

    private Loan loan;

    public override void Enter()
    {
        loan = settings.Borrow(FlightValues.Turning);
        if (owner.leftDiskAvailable || owner.rightDiskAvailable)
            Run(Launch());
        else
            owner.NextAttack();
    }

    private IEnumerator<Wait> Launch()
    {
        movementController.LookAtTarget(prey, LeadTime + owner.aimAhead);
        yield return Wait.Seconds(Turning);
        bool isLeft = !owner.rightDiskAvailable || (owner.leftDiskAvailable && owner.dice.Value > 0.5f);
        owner.Next(isLeft ? DiscoBoss.ThrowsLeft : DiscoBoss.ThrowsRight);
        if (isLeft)
            owner.animationEvents?.onLeftDiskLaunched.Add(owner.FireLeftDisc);
        else
            owner.animationEvents?.onRightDiskLaunched.Add(owner.FireRightDisc);
        yield return Wait.Seconds(IsEasy ? WatchingOnEasy : Watching);
        owner.Teleport();
    }

    public override void Exit()
    {
        owner.animationEvents?.onLeftDiskLaunched.RemoveAll(owner.FireLeftDisc);
        owner.animationEvents?.onRightDiskLaunched.RemoveAll(owner.FireRightDisc);
        settings.GiveBack(loan);
        base.Exit();
    }
}
