using System.Globalization;

namespace Vorax.Multiplayer;

public sealed partial class NetworkedPlayer
{
    // Known to the server alone, which sets them before it spawns the three.
    public NetworkedPlayerController? networkedPlayerController { get; set; }

    public PlayerAvatar? playerAvatar { get; set; }

    /// <summary>On the server, before the player is spawned.</summary>
    public void InitializePlayerData(string nickName)
    {
        if (!OnlyOnServer())
            return;
        var fresh = networkedPlayerData;
        fresh.nickName.Set(nickName);
    }

    protected override void OnStartServer() => StartRoutine(JoinParts());

    protected override void OnStartClient() => StartRoutine(MeetController());

    protected override void OnDestroy()
    {
        EntityManager.Instance?.UnregisterNetworkedPlayer(this);
        networkedPlayerController.OrNone()?.Object.Destroy();
        playerAvatar.OrNone()?.Object.Destroy();
    }

    private IEnumerator<Wait> JoinParts()
    {
        Tell("DelayedServerInitialization() ==> Waiting until networkedPlayerController and playerAvatar are not NULL");
        yield return Wait.Until(() => networkedPlayerController is { IsSpawned: true } && playerAvatar is { IsSpawned: true });
        Tell("DelayedServerInitialization() ==> Assigning references between networkedPlayer, networkedPlayerController and playerAvatar");
        controllerIdentity.Set(networkedPlayerController!.Identity);
        networkedPlayerController.Join(this, playerAvatar!);
        playerAvatar!.Join(networkedPlayerController);
        Register();
    }

    // The hub may arrive later than the player.
    private IEnumerator<Wait> MeetController()
    {
        Tell("DelayedClientInitialization() ==> Waiting until networkedPlayerController is not NULL");
        yield return Wait.Until(() => controller?.avatar is not null);
        Register();
    }

    private void Register()
    {
        Tell("InitializeController() ==> Registering the player to EntityManager");
        EntityManager.Instance?.RegisterNetworkedPlayer(this);
    }

    // Whoever never appears got stuck after the last line. Whoever joins a full hub meets fifteen others at once: --verbose shows them, too.
    private void Tell(string line) => Log.Write(IsServer || avatar is { IsOwned: true } ? LogLevel.Info : LogLevel.Debug,
        string.Create(CultureInfo.InvariantCulture, $"[{World.Network?.Time ?? 0:F3}] <NETID_{Identity?.NetId}> NetworkedPlayer.{line}"), about: null);
}
