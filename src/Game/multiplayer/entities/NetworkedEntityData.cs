namespace Vorax.Multiplayer;

/// <summary>Shares the state of the entity on its object. Rules and looks ask the entity alone.</summary>
public class NetworkedEntityData : EntityMirror<PlayerEntity>
{
    private readonly Synced<float> networkedHealth;
    private readonly Synced<float> networkedHealthMax;
    private readonly Synced<bool> networkedIsInvulnerable;
    private readonly Synced<PlayerEntity.LifeCycleState> networkedLifeCycleState;

    public NetworkedEntityData()
    {
        networkedHealth = Sync<float>();
        networkedHealthMax = Sync<float>();
        networkedIsInvulnerable = Sync<bool>();
        networkedLifeCycleState = Sync<PlayerEntity.LifeCycleState>();
    }

    protected override void CopyFrom(PlayerEntity entity)
    {
        networkedHealth.Set(entity.health);
        networkedHealthMax.Set(entity.healthMax);
        networkedIsInvulnerable.Set(entity.invulnerable);
        networkedLifeCycleState.Set(entity.lifeCycleState);
    }

    protected override void CopyTo(PlayerEntity entity, bool isNews)
    {
        // First, for a new life begins with full health.
        if (!isNews || entity.lifeCycleState != networkedLifeCycleState)
            entity.SeeLifeCycle(networkedLifeCycleState);
        entity.invulnerable = networkedIsInvulnerable;
        // Whoever has fallen here already, before the server knew, stays down until that is taken back.
        float health = entity.killed ? 0 : networkedHealth;
        float lost = entity.health - health;
        if (lost != 0 || entity.healthMax != networkedHealthMax)
        {
            // Health is held below the greatest one, and this client's own difficulty has set that.
            entity.healthMax = networkedHealthMax;
            entity.health = health;
        }
        if (isNews && lost > 0 && entity.isAlive)
            entity.SeeDamage(lost);
    }

    protected override void OnStopClient()
    {
        base.OnStopClient();
        // A pool may lend this copy elsewhere within the frame, and a rope would follow it.
        EntityManager.Instance?.player.OrNone()?.ReleaseGrapplesOn(Object);
    }
}
