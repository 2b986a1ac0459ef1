namespace Vorax.Multiplayer;

/// <summary>
/// One player as the server has him. Two more objects belong to him: the hub that his own client steers and the body that
/// others see. They go together.
/// </summary>
public sealed partial class NetworkedPlayer : NetworkComponent
{
    private readonly Synced<NetworkReference> controllerIdentity;

    /// <summary>Metres that a hook may be away: as far as it flies, and what a player flies until that is heard of.</summary>
    private const float FarthestHook = GrappleGunData.Reach + 100;

    public NetworkedPlayer() => controllerIdentity = Sync<NetworkReference>();

    public NetworkReference networkedPlayerControllerIdentity => controllerIdentity;

    public NetworkedPlayerData networkedPlayerData => field ??= Get<NetworkedPlayerData>()!;

    public NetworkedPlayerController? controller => networkedPlayerControllerIdentity.Target?.Get<NetworkedPlayerController>();

    public PlayerAvatar? avatar => controller?.avatar;

    /// <summary>On the server: whether a hook of his may be there.</summary>
    internal bool CanReach(Vector3 place) =>
        playerAvatar.OrNone() is not { } body || Vector3.Distance(body.Position, place) < FarthestHook;

    /// <summary>Whom enemies hunt and hurt.</summary>
    public RemotePlayer? body => avatar?.body;
}
