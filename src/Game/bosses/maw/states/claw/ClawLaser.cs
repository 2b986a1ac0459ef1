namespace Vorax.Bosses;

/// <summary>One shot: a line that tells where the beam is going to be, then the beam. Neither follows the claw.</summary>
public sealed class ClawLaser(MawBossTentacleClaw owner, Action? onComplete) : BaseClawState(owner)
{
    private const string Telegraph = "Enemy_Laser_Boss_Laser_Beam_Telegraph";

    private readonly AimedBeam beam = new(owner.tentacle);
    private Routine? shot;
    private bool isBurning;

    public override void Enter() => shot = owner.StartRoutine(Fire());

    public override void Exit()
    {
        owner.StopRoutine(shot);
        if (isBurning)
            EndBeam();
        beam.End();
        owner.World.Sound.StopEvent(Telegraph, owner.Object);
    }

    private IEnumerator<Wait> Fire()
    {
        beam.Aim(owner.lockedLaserPrefab, owner.barrel);
        Post(Telegraph);
        yield return Wait.Seconds(owner.laserChargeDuration);
        beam.Burn(owner.laserProjectilePrefab, owner.barrel);
        isBurning = true;
        Post("Enemy_Laser_Boss_Laser_Beam");
        yield return Wait.Seconds(owner.laserFireDuration);
        EndBeam();
        onComplete?.Invoke();
    }

    private void EndBeam()
    {
        isBurning = false;
        Post("Enemy_Laser_Boss_Laser_Beam_Ending");
        beam.End();
    }
}
