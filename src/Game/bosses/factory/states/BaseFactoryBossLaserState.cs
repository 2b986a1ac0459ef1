using Vorax.Flight;

namespace Vorax.Bosses.Factory;

/// <summary>Holds beams at the barrel, and puts back all that aiming has changed.</summary>
public abstract class BaseFactoryBossLaserState(FactoryBoss owner, Template? beam) : BaseFactoryBossState(owner)
{
    private readonly HeldProjectiles activeProjectiles = new();
    private Loan loan;

    public override void Enter()
    {
        if (owner.laserGun is { } gun)
            gun.projectileSettings.prefab = beam;
        loan = movementController.movementSettings.Borrow(FlightValues.Turning);
        Run(Fire());
    }

    public override void Execute() => activeProjectiles.Follow(owner.laserGun?.gunBarrelTransform);

    public override void Exit()
    {
        base.Exit();
        ShowAim(false);
        movementController.movementSettings.GiveBack(loan);
        activeProjectiles.Return();
    }

    protected abstract IEnumerator<Wait> Fire();

    protected void ShowAim(bool isShown) => owner.lockedLaser?.SetActive(isShown);

    protected void TurnToTarget(float speed, float leadTime = 0)
    {
        movementController.movementSettings.rotationSpeed = speed;
        movementController.LookAtTarget(target, leadTime);
    }

    protected void BeginBeam()
    {
        if (owner.laserGun?.FireProjectiles() is not { } fired)
            return;
        activeProjectiles.Take(fired);
        activeProjectiles.Follow(owner.laserGun.gunBarrelTransform);
    }

    protected void EndBeam()
    {
        activeProjectiles.Return();
        movementController.Idle();
    }
}
