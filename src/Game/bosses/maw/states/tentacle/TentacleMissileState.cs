namespace Vorax.Bosses;

public sealed class TentacleMissileState(MawBossTentacle owner, float missileFireDelay) : BaseTentacleShootingState(owner)
{
    private const float Warning = 1;

    public override void Exit()
    {
        base.Exit();
        tentacleMovementController.Idle();
    }

    protected override IEnumerator<Wait> Shoot()
    {
        yield return Wait.Run(MoveTo(TentacleMovementController.TentaclePosition.Missile));
        yield return Wait.Seconds(missileFireDelay + Warning);
        while (true)
        {
            tentacleClaw?.FireMissile();
            yield return Wait.Seconds(owner.missileFireCooldown);
        }
    }
}
