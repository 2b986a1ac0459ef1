namespace Vorax.Multiplayer;

/// <summary>
/// The body of a player that others see. On his own client it goes where his rig goes, and passes on what the server does with him.
/// </summary>
public sealed partial class PlayerAvatar : NetworkComponent
{
    internal static readonly Call<PlayerAvatar, (Vector3 Push, PushKind Kind)> RpcPush =
        new("RpcPush", To.One, static (_, told) => Rig?.Push(told.Push, told.Kind));

    internal static readonly Call<PlayerAvatar, NetworkReference> RpcReleaseGrapples =
        new("RpcReleaseGrapples", To.One, static (_, whole) => Release(whole));

    internal static readonly Call<PlayerAvatar, (Vector3 Position, Quaternion Rotation, Vector3 Velocity)> RpcWarp =
        new("RpcWarp", To.One, static (_, told) => Rig?.Warp(new Pose(told.Position, told.Rotation), told.Velocity));

    internal static readonly Call<PlayerAvatar, bool> RpcBlind = new("RpcBlind", To.One, static (_, _) => Rig?.Blind());

    internal static readonly Call<PlayerAvatar, (string Killer, PlayerEntity.PlayerEntityType Kind, byte With)> TargetRespawn =
        new("TargetRespawn", To.One, static (_, by) => Rig?.WaitForReturn(by.Killer, by.Kind, (DamageTypes)by.With));

    internal static readonly Call<PlayerAvatar, (Vector3 Position, Quaternion Rotation)> TargetReturn =
        new("TargetReturn", To.One, static (_, place) => Rig?.ReturnTo(new Pose(place.Position, place.Rotation)));

    private static readonly Call<PlayerAvatar, (NetworkReference By, byte With, float Amount, Vector3 From)> TargetHurt =
        new("TargetHurt", To.One, static (_, hurt) => Rig?.FeelHurt(hurt.By.Target?.Get<PlayerEntity>(), (DamageTypes)hurt.With, hurt.Amount, hurt.From));

    private static readonly Call<PlayerAvatar> CmdRespawn = new("CmdRespawn", From.Owner, static avatar => avatar.StartAnew());

    private static readonly Call<PlayerAvatar> CmdStart = new("CmdStart", From.Owner, static avatar => avatar.ReturnToStart());

    private readonly Synced<NetworkReference> controllerIdentity;
    private KnownPart<NetworkedPlayerController> knownController;

    public PlayerAvatar() => controllerIdentity = Sync<NetworkReference>();

    public NetworkReference networkedPlayerControllerIdentity => controllerIdentity;

    public NetworkedPlayerController? controller => knownController.Of(networkedPlayerControllerIdentity.Target);

    public NetworkedPlayer? player => controller?.networkedPlayer;

    /// <summary>Whom enemies hunt and hurt.</summary>
    public RemotePlayer? body => field ??= Get<RemotePlayer>();

    private static GrapplePlayer? Rig => EntityManager.Instance?.player.OrNone();

    /// <summary>His own client asks for another start.</summary>
    public void AskToRespawn() => CmdRespawn.Send(this);

    /// <summary>He wants to be where everybody begins. Only the server knows who else is on his way there.</summary>
    public void AskToStart() => CmdStart.Send(this);

    /// <summary>On the server: he hears, feels and sees from where whatever has hurt him.</summary>
    internal void TellHurt(in Blow blow, float amount)
    {
        NetworkReference by = blow.By.OrNone()?.identity;
        TellOwner(TargetHurt, (by, (byte)blow.Type, amount, blow.By.OrNone()?.Position ?? blow.point ?? Position));
    }

    // One key would end every fight.
    private void StartAnew()
    {
        if (GameEventManager.Instance?.IsBusy(player) != true)
            body?.Kill(null, DamageTypes.System);
    }

    private void ReturnToStart()
    {
        if (GameEventManager.Instance?.IsBusy(player) != true)
            body?.ReturnToStart();
    }

    internal void Join(NetworkedPlayerController controller) => controllerIdentity.Set(controller.Identity);

    /// <summary>On the server: does something with the player's own rig.</summary>
    internal void TellOwner<T>(Call<PlayerAvatar, T> call, T what)
    {
        if (IsServer && Identity is { IsSpawned: true, Owner: { } owner })
            call.Send(this, what, owner);
    }

    protected override void OnStartOwner() => EntityManager.Instance?.localMultiplayerAvatar = this;

    protected override void OnDestroy()
    {
        if (EntityManager.Instance is { } registry && registry.localMultiplayerAvatar == this)
            registry.localMultiplayerAvatar = null;
    }

    // Without an object all ropes are meant; one that has gone here holds none.
    private static void Release(NetworkReference whole)
    {
        if (whole == default)
            Rig?.ReleaseGrapplesOn(null);
        else if (whole.Target is { } identity)
            Rig?.ReleaseGrapplesOn(identity.Object);
    }
}
