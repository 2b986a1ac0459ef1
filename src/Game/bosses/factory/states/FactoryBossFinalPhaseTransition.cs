namespace Vorax.Bosses;

/// <summary>The works burst from within.</summary>
public sealed class FactoryBossFinalPhaseTransition(FactoryBoss owner) : BaseFactoryBossState(owner)
{
    private const int explosionCount = 15;
    private const float explosionInterval = 0.2f;
    private const float Silence = 1;

    public override void Enter()
    {
        movementController.Rest();
        Run(Burst());
    }

    public override void Exit()
    {
        base.Exit();
        owner.invulnerable = false;
        owner.rendererColorManager?.SetVulnerableState(false);
    }

    private IEnumerator<Wait> Burst()
    {
        owner.invulnerable = true;
        owner.DespawnStream(silent: false);
        for (byte i = 1; i <= explosionCount; i++)
        {
            owner.Next(i);
            owner.Explode(owner.transitionExplosionSpread);
            yield return Wait.Seconds(explosionInterval);
        }
        yield return Wait.Seconds(Silence);
        owner.StartFinalPhase();
    }
}
