namespace Vorax.Bosses;

/// <summary>It aims where the player is going to be, and stands still for each shot.</summary>
public sealed class TentacleLaserState(MawBossTentacle owner, float laserFireDelay) : BaseTentacleShootingState(owner)
{
    private const float LeadTime = 0.9f;

    public override void Exit()
    {
        base.Exit();
        tentacleMovementController.ResumeMovement();
    }

    protected override IEnumerator<Wait> Shoot()
    {
        tentacleMovementController.FollowTarget(LeadTime);
        yield return Wait.Seconds(laserFireDelay);
        while (tentacleClaw is { } claw)
        {
            bool fired = false;
            tentacleMovementController.PauseMovement();
            claw.FireLaser(() => fired = true);
            while (!fired)
                yield return Wait.Frame;
            claw.Idle();
            tentacleMovementController.ResumeMovement();
            yield return Wait.Seconds(owner.laserFireCooldown);
        }
    }
}
