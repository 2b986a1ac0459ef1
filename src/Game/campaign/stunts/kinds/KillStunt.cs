namespace Vorax.Campaign;

/// <summary>A stunt that shows in how somebody dies.</summary>
public abstract class KillStunt : StuntBase
{
    public override void Enter()
    {
        base.Enter();
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported += EntityManager_OnKillReported;
    }

    public override void Exit()
    {
        if (EntityManager.Instance is { } registry)
            registry.OnKillReported -= EntityManager_OnKillReported;
    }

    // Mines that go off because the match is over are nobody's feat.
    private void EntityManager_OnKillReported(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType, float timeScale)
    {
        if (gameActive)
            Judge(killer, killed, damageType);
    }

    protected abstract void Judge(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType);
}
