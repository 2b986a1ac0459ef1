using Vorax.Flight;

namespace Vorax.Bosses.Disco;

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

    private static readonly int ChargeLaser = Animator.Hash("Charge Laser");
    private static readonly int FireLaser = Animator.Hash("Fire Laser");

    private readonly HeldProjectiles activeProjectiles = new();
    private Loan loan;

    public override void Enter()
    {
        loan = settings.Borrow(FlightValues.Turning);
        Run(Burst((owner.remainingCycles > 1 ? Shots : LastShots) - (IsEasy ? FewerOnEasy : 0)));
    }

    public override void Execute() => activeProjectiles.Follow(owner.laserGun?.gunBarrelTransform);

    private IEnumerator<Wait> Burst(int shots)
    {
        for (int i = 0; i < shots; i++)
        {
            settings.rotationSpeed = AimRotationSpeed;
            movementController.LookAtTarget(prey, LeadTime);
            yield return Wait.Seconds(Turning);
            ShowAim(true);
            owner.animator?.SetTrigger(ChargeLaser);
            Post("Enemy_Eye_Charge_And_Fire");
            yield return Wait.Seconds(Charging);
            movementController.Idle();
            yield return Wait.Seconds(HoldingStill);
            owner.animator?.SetTrigger(FireLaser);
            ShowAim(false);
            Post("Enemy_Play_Laser_Shot");
            if (owner.laserGun?.FireProjectiles() is { } fired)
                activeProjectiles.Take(fired);
            activeProjectiles.Follow(owner.laserGun?.gunBarrelTransform);
            yield return Wait.Seconds(Burning);
            activeProjectiles.Return();
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(IsEasy ? RestOnEasy : Rest);
        owner.Teleport();
    }

    private void ShowAim(bool isShown) => owner.lockedLaser?.SetActive(isShown);

    public override void Exit()
    {
        ShowAim(false);
        settings.GiveBack(loan);
        activeProjectiles.Return();
        base.Exit();
    }
}
