namespace Vorax.Multiplayer;

/// <summary>
/// One player as the server has him. Two more objects belong to him: the hub that his own client steers and the body that
/// others see. They go together.
/// </summary>
public sealed partial class NetworkedPlayer : NetworkComponent
{
    private readonly Synced<NetworkReference> controllerIdentity;

    public NetworkedPlayer() => controllerIdentity = Sync<NetworkReference>();

    public NetworkReference networkedPlayerControllerIdentity => controllerIdentity;

    public NetworkedPlayerData networkedPlayerData => field ??= Get<NetworkedPlayerData>()!;

    public NetworkedPlayerController? controller => networkedPlayerControllerIdentity.Target?.Get<NetworkedPlayerController>();

    public PlayerAvatar? avatar => controller?.avatar;

    /// <summary>Whom enemies hunt and hurt.</summary>
    public RemotePlayer? body => avatar?.body;

    // What befalls his body stands in his record.
    protected override void OnLateFrame()
    {
        if (!IsServer || playerAvatar.OrNone()?.body is not { } body)
            return;
        var record = networkedPlayerData;
        record.lifeCycleState.Set(body.lifeCycleState);
        record.health.Set(body.health);
        record.healthMax.Set(body.healthMax);
        record.isInvulnerable.Set(body.invulnerable);
    }
}
