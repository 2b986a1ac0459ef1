namespace Vorax.Multiplayer;

/// <summary>
/// Whether somebody sits at the desk. His client says so each second, for only it knows: a body swings and falls by itself. Whoever has
/// been away for a quarter of an hour makes room for others.
/// </summary>
public sealed class NetworkedActivityController : NetworkComponent
{
    private const double HEARTBEAT_SEND_INTERVAL = 1;
    private const double HEARTBEAT_WAIT_TIME = 5;

    /// <summary>Seconds without a look round, a step or a key.</summary>
    private const double CAMERA_MOVE_WAIT_TIME = 10;
    private const double IDLE_DISCONNECT_TIME = 900;
    private const float SecondsToLeave = 10;

    private static readonly string NoHeartbeat = $"not receiving a heartbeat notification in {HEARTBEAT_WAIT_TIME} seconds";
    private static readonly string NoInput = $"neither looking round nor pressing a key in {CAMERA_MOVE_WAIT_TIME} seconds";

    private static readonly Call<NetworkedActivityController, bool> CmdNotifyActive =
        new("CmdNotifyActive", From.Owner, static (activity, plays) => activity.HearHeartbeat(plays));

    private static readonly Call<NetworkedActivityController> CmdNotifyIdle =
        new("CmdNotifyIdle", From.Owner, static activity => activity.HearThatHeIsGone());

    private static readonly Call<NetworkedActivityController> TargetDisconnect =
        new("TargetDisconnect", To.One, static activity => activity.Leave());

    private double lastHeartbeatSentTime;
    private bool lastHeartbeatSentIsActive;
    private double lastInput;

    private double lastTimeHeartbeatReceived;
    private bool disconnecting;

    private double Now => World.Network!.Time;

    private NetworkedPlayer? Player => Get<NetworkedPlayerController>()?.networkedPlayer.OrNone();

    protected override void OnStartServer() => lastTimeHeartbeatReceived = Now;

    protected override void OnStartOwner() => lastInput = Now;

    protected override void OnFrame()
    {
        if (IsOwned)
            TellServer();
        else if (IsServer && !disconnecting && Identity is { Owner: { } owner } && Player is { } player)
            Judge(player, owner);
    }

    private void TellServer()
    {
        var actions = World.Actions;
        if (actions.isAnythingHeld || actions.look != Vector2.Zero || actions.walk != Vector2.Zero)
            lastInput = Now;
        if (Now - lastHeartbeatSentTime <= HEARTBEAT_SEND_INTERVAL)
            return;
        lastHeartbeatSentTime = Now;
        bool isActive = World.Headset is { HasFocus: true, IsWorn: true };
        if (isActive)
            CmdNotifyActive.Send(this, Now - lastInput <= CAMERA_MOVE_WAIT_TIME);
        else if (lastHeartbeatSentIsActive)
            CmdNotifyIdle.Send(this);
        lastHeartbeatSentIsActive = isActive;
    }

    private void HearHeartbeat(bool plays)
    {
        lastTimeHeartbeatReceived = Now;
        if (plays)
            Become(NetworkedPlayerData.Activity.State.Active, "being back");
        else
            Become(NetworkedPlayerData.Activity.State.Idle, NoInput);
    }

    private void HearThatHeIsGone()
    {
        lastTimeHeartbeatReceived = Now;
        Become(NetworkedPlayerData.Activity.State.Idle, "leaving the game alone");
    }

    private void Judge(NetworkedPlayer player, Connection owner)
    {
        if (Now - lastTimeHeartbeatReceived > HEARTBEAT_WAIT_TIME)
            Become(NetworkedPlayerData.Activity.State.Idle, NoHeartbeat);
        if (player.networkedPlayerData.activity.Value is { state: NetworkedPlayerData.Activity.State.Idle, duration: > IDLE_DISCONNECT_TIME })
            SendAway(owner);
    }

    private void SendAway(Connection owner)
    {
        Log.Info($"Disconnecting player due to being idle for {IDLE_DISCONNECT_TIME} seconds.");
        disconnecting = true;
        TargetDisconnect.Send(this, owner);
        // He may not hear of it.
        CallLater(() => owner.Disconnect(), SecondsToLeave);
    }

    private void Become(NetworkedPlayerData.Activity.State state, string why)
    {
        if (disconnecting || Player?.networkedPlayerData.activity is not { } activity || activity.Value.state == state)
            return;
        Log.Debug($"Changing player activity to {state} due to {why}.");
        activity.Set(new NetworkedPlayerData.Activity(state, Now));
    }

    // He comes back to a menu, and reads there why.
    private void Leave()
    {
        VisitEnd.Remember("online_idle");
        (World.Network as HeadlessNetworkManager)?.ReturnToMainMenu();
    }
}
