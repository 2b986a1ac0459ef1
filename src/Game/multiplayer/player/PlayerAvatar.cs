using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>The body of a player that others see. On his own client it goes where his rig goes.</summary>
public sealed class PlayerAvatar : NetworkComponent, IAvatar
{
    private readonly Synced<NetworkReference> controllerIdentity;

    public PlayerAvatar() => controllerIdentity = Sync<NetworkReference>();

    public NetworkReference networkedPlayerControllerIdentity => controllerIdentity;

    public NetworkedPlayer? player => networkedPlayerControllerIdentity.Target?.Get<NetworkedPlayerController>()?.networkedPlayer;

    public GameObject transform => Object;

    public IEntity? entity => player;

    public NetworkIdentity? entityNetIdentity => player?.Identity;

    public NetworkIdentity? netIdentity => Identity;

    public void FlashHit(bool predictedDebug)
    {
        if (!OnlyOnClient() || Get<RendererColorManager>() is not { } colors)
            return;
        if (predictedDebug)
            colors.FlashElectricity();
        else
            colors.FlashDamage();
    }

    public void SetPointOfInterest(bool active) { }

    internal void Join(NetworkedPlayerController controller) => controllerIdentity.Set(controller.Identity);

    protected override void OnStartServer() => EntityManager.Instance?.RegisterNetworkEntity(typeof(PlayerAvatar), Identity);

    protected override void OnStartClient() => EntityManager.Instance?.RegisterNetworkEntity(typeof(PlayerAvatar), Identity);

    protected override void OnStartOwner() => EntityManager.Instance?.SetLocalMultiplayerAvatar(this);

    protected override void OnDestroy()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        registry.UnregisterNetworkEntity(typeof(PlayerAvatar), Identity);
        if (registry.localMultiplayerAvatar == this)
            registry.SetLocalMultiplayerAvatar(null);
    }
}
