using Boss = Vorax.Bosses.MissileLauncherBoss;

namespace Vorax.Bosses;

/// <summary>Both arms fire in turns and follow the player slowly. What is left of them keeps its rhythm.</summary>
public sealed class StingerMissileState(Boss owner) : BaseMissileLauncherBossState(owner)
{
    private const float firingRotationRate = 0.5f;
    private const float AimLead = 1.5f;
    private const float Warning = 1.5f;

    private Loan loan;

    public override void Enter()
    {
        loan = movement.movementSettings.Borrow(FlightValues.Turning);
        if (canFire)
            Begin(Fire());
        else
            owner.NextAttack();
    }

    public override void Exit()
    {
        base.Exit();
        movement.Idle();
        movement.movementSettings.GiveBack(loan);
    }

    private bool canFire => owner.leftStingerGun is { isActive: true } || owner.rightStingerGun is { isActive: true };

    private IEnumerator<Wait> Fire()
    {
        movement.LookAtTarget(prey, AimLead + owner.aimAhead);
        owner.Next(Boss.Warns);
        yield return Wait.Seconds(Warning);
        movement.movementSettings.rotationSpeed = firingRotationRate;
        bool isLeft = true;
        byte shot = Boss.Warns;
        for (float time = 0; time < owner.stingerFireDuration && canFire; isLeft = !isLeft)
        {
            var arm = isLeft ? owner.leftStingerGun : owner.rightStingerGun;
            owner.Next(++shot);
            if (arm is { isActive: true })
                arm.gun.FireProjectiles();
            float pause = (arm ?? owner.leftStingerGun ?? owner.rightStingerGun)!.gun.projectileSettings.cooldown / 2;
            yield return Wait.Seconds(pause);
            time += pause;
        }
        movement.movementSettings.GiveBack(loan);
        owner.NextAttack();
    }
}
