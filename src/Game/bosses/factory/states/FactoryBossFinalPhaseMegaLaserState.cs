namespace Vorax.Bosses.Factory;

/// <summary>A long beam that follows its target, after missiles that drive it out of its cover.</summary>
public sealed class FactoryBossFinalPhaseMegaLaserState(FactoryBoss owner, Action onComplete)
    : BaseFactoryBossLaserState(owner, owner.megaLaserProjectilePrefab)
{
    private const string BeamEnding = "Enemy_Laser_Boss_Laser_Beam_Ending";
    private const int Volleys = 4;

    public override void Exit()
    {
        base.Exit();
        Post(BeamEnding);
    }

    protected override IEnumerator<Wait> Fire()
    {
        TurnToTarget(3);
        yield return Wait.Seconds(0.3f);
        ShowAim(true);
        Post("Enemy_Laser_Boss_Laser_Beam_Telegraph");
        yield return Wait.Seconds(0.3f);
        for (int i = 0; i < Volleys; i++)
        {
            owner.missileLauncherGun?.FireProjectiles();
            yield return Wait.Seconds(0.5f);
        }
        yield return Wait.Seconds(2);
        ShowAim(false);
        TurnToTarget(2);
        Post("Enemy_Laser_Boss_Laser_Beam");
        BeginBeam();
        yield return Wait.Seconds(4.2f);
        EndBeam();
        onComplete();
    }
}
