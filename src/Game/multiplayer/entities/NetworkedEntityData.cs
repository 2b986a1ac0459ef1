namespace Vorax.Multiplayer;

/// <summary>
/// Mirrors the entity on its object: what it is on the server it becomes on every client. Rules and looks ask the entity alone.
/// </summary>
public class NetworkedEntityData : NetworkComponent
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

    protected PlayerEntity? Entity => field ??= Get<PlayerEntity>();

    /// <summary>On the server: takes over what the entity has become.</summary>
    protected virtual void CopyFrom(PlayerEntity entity)
    {
        networkedHealth.Set(entity.health);
        networkedHealthMax.Set(entity.healthMax);
        networkedIsInvulnerable.Set(entity.invulnerable);
        networkedLifeCycleState.Set(entity.lifeCycleState);
    }

    /// <summary>On a client: makes the entity what it is on the server.</summary>
    /// <param name="isNews">False for what was so before it came here: nobody sees that happen.</param>
    protected virtual void CopyTo(PlayerEntity entity, bool isNews)
    {
        float lost = entity.health - networkedHealth;
        if (lost != 0 || entity.healthMax != networkedHealthMax)
        {
            // Health is held below the greatest one, and this client's own difficulty has set that.
            entity.healthMax = networkedHealthMax;
            entity.health = networkedHealth;
        }
        entity.invulnerable = networkedIsInvulnerable;
        entity.lifeCycleState = networkedLifeCycleState;
        if (isNews && lost > 0 && entity.isAlive)
            entity.SeeDamage(lost);
    }

    protected override void OnStartServer() => Copy(isNews: false);

    // The last blow falls in the frame in which the object leaves or is hidden.
    protected override void OnStopServer() => Copy(isNews: true);

    protected override void OnStartClient() => Copy(isNews: false);

    protected override void OnStopClient() => Copy(isNews: true);

    protected override void OnDisable() => Copy(isNews: true);

    protected override void OnFrame()
    {
        if (IsClient)
            Copy(isNews: true);
    }

    protected override void OnLateFrame()
    {
        if (IsServer)
            Copy(isNews: true);
    }

    private void Copy(bool isNews)
    {
        if (!IsSpawned || Entity is not { } entity)
            return;
        if (IsServer)
            CopyFrom(entity);
        else
            CopyTo(entity, isNews);
    }
}
