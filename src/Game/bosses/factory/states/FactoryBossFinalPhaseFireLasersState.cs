namespace Vorax.Bosses.Factory;

/// <summary>One or two short beams: it aims, holds still for a moment, and fires there.</summary>
public sealed class FactoryBossFinalPhaseFireLasersState(FactoryBoss owner, Action onComplete)
    : BaseFactoryBossLaserState(owner, owner.laserProjectilePrefab)
{
    protected override IEnumerator<Wait> Fire()
    {
        int shots = owner.World.Random.Range(1, 3);
        for (int i = 0; i < shots; i++)
        {
            TurnToTarget(4.5f, leadTime: 0.5f);
            yield return Wait.Seconds(0.6f);
            ShowAim(true);
            Post("Enemy_Eye_Charge_And_Fire");
            yield return Wait.Seconds(0.75f);
            movementController.Idle();
            yield return Wait.Seconds(0.35f);
            ShowAim(false);
            TurnToTarget(1);
            Post("Enemy_Play_Laser_Shot");
            BeginBeam();
            yield return Wait.Seconds(1.2f);
            EndBeam();
            yield return Wait.Frame;
        }
        onComplete();
    }
}
