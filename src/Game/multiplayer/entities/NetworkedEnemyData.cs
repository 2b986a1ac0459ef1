namespace Vorax.Multiplayer;

/// <summary>Mirrors an enemy: its state, and whether it shows that it can be hurt now.</summary>
public sealed partial class NetworkedEnemyData : NetworkedEntityData
{
    private readonly Synced<bool> networkedIsFlashing;
    private bool isShown;

    public NetworkedEnemyData() => networkedIsFlashing = Sync<bool>();

    protected override void CopyFrom(PlayerEntity entity)
    {
        base.CopyFrom(entity);
        networkedIsFlashing.Set(entity.rendererColorManager is { isVulnerable: true });
    }

    protected override void CopyTo(PlayerEntity entity, bool isNews)
    {
        // Its look begins with its life.
        base.CopyTo(entity, isNews);
        if (isShown == networkedIsFlashing)
            return;
        isShown = networkedIsFlashing;
        entity.rendererColorManager?.SetVulnerableState(isShown);
    }

    protected override void OnStopClient()
    {
        base.OnStopClient();
        isShown = false;
    }
}
