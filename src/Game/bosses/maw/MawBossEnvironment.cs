namespace Vorax.Bosses;

/// <summary>Scenery that nobody can see unless the maw has swallowed him, and that is only shown then.</summary>
public sealed class MawBossEnvironment : Component
{
    private MeshRenderer? shown;
    private EntityManager? registry;

    protected override void OnStart()
    {
        shown = Get<MeshRenderer>();
        MawBoss_OnMawBossZoneExit();
        registry = EntityManager.Instance;
        if (registry is null)
            return;
        registry.OnEnemyRegistered += Instance_OnEnemyRegistered;
        registry.OnEnemyUnregistered += Instance_OnEnemyUnregistered;
    }

    protected override void OnDestroy()
    {
        if (!registry.Exists())
            return;
        registry.OnEnemyRegistered -= Instance_OnEnemyRegistered;
        registry.OnEnemyUnregistered -= Instance_OnEnemyUnregistered;
    }

    private void Instance_OnEnemyRegistered(GrappleEnemy enemy)
    {
        if (enemy is not MawBoss boss)
            return;
        boss.onMawBossZoneEnter.Add(MawBoss_OnMawBossZoneEnter);
        boss.onMawBossZoneExit.Add(MawBoss_OnMawBossZoneExit);
    }

    private void Instance_OnEnemyUnregistered(GrappleEnemy enemy)
    {
        if (enemy is not MawBoss boss)
            return;
        boss.onMawBossZoneEnter.Remove(MawBoss_OnMawBossZoneEnter);
        boss.onMawBossZoneExit.Remove(MawBoss_OnMawBossZoneExit);
    }

    private void MawBoss_OnMawBossZoneEnter() => Show(true);

    private void MawBoss_OnMawBossZoneExit() => Show(false);

    public void Show(bool isShown)
    {
        if (shown is not null)
            shown.Enabled = isShown;
    }
}
