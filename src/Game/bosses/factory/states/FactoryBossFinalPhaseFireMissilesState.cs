namespace Vorax.Bosses;

public sealed class FactoryBossFinalPhaseFireMissilesState(FactoryBoss owner, Action onComplete) : BaseFactoryBossState(owner)
{
    private const int Volleys = 4;

    public override void Enter() => Run(Fire());

    private IEnumerator<Wait> Fire()
    {
        movementController.LookAtTarget(target);
        yield return Wait.Seconds(0.3f);
        for (int volley = 1; volley <= Volleys; volley++)
        {
            owner.NextPhase(volley);
            owner.missileLauncherGun?.FireProjectiles();
            yield return Wait.Seconds(0.5f);
        }
        onComplete();
    }
}
