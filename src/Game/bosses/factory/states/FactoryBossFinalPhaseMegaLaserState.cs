namespace Vorax.Bosses;

/// <summary>A long beam that follows its target, after missiles that drive it out of its cover.</summary>
public sealed class FactoryBossFinalPhaseMegaLaserState(FactoryBoss owner, Action onComplete)
    : BaseFactoryBossLaserState(owner)
{
    private const int Volleys = 4;

    protected override IEnumerator<Wait> Fire()
    {
        TurnToTarget(3);
        yield return Wait.Seconds(0.3f);
        owner.NextPhase(FactoryBoss.Aims);
        yield return Wait.Seconds(0.3f);
        for (int volley = 1; volley <= Volleys; volley++)
        {
            owner.NextPhase(FactoryBoss.Rests + volley);
            owner.missileLauncherGun?.FireProjectiles();
            yield return Wait.Seconds(0.5f);
        }
        yield return Wait.Seconds(2);
        TurnToTarget(2);
        owner.NextPhase(FactoryBoss.Burns);
        yield return Wait.Seconds(4.2f);
        owner.NextPhase(FactoryBoss.Rests);
        movementController.Idle();
        onComplete();
    }
}
