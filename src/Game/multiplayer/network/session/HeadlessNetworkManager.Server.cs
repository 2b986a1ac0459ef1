namespace Vorax.Multiplayer;

// A server from its first line in the log to its last.
public sealed partial class HeadlessNetworkManager
{
    private const double PlayersAreThere = -1;

    private bool isAskingToEnd;

    /// <summary>Seconds that a hosted server stays without players.</summary>
    public float serverIdleTimeout = 120;

    /// <summary>Game time since when nobody is there; -1 while somebody is.</summary>
    public double serverIdleStartTime { get; set; }

    /// <summary>Called once by the start of the dedicated server.</summary>
    public void StartHeadlessServer()
    {
        if (useHostedSession)
            hostedSessionServer.OnSessionData += HostedSessionServer_OnSessionData;
        else
            DisableAuthenticator();
        try
        {
            StartServer();
        }
        catch (StartFailure failure)
        {
            World.Fail(failure.Message);
        }
    }

    /// <summary>Sends everybody away and ends the program.</summary>
    public void DisconnectPlayersAndShutdownServer()
    {
        if (!IsServer)
        {
            Log.Warning("DisconnectPlayersAndShutdownServer should only be called on the server");
            return;
        }
        Log.Info($"Shutting down server at {Today}");
        StopServer();
        if (useHostedSession)
            hostedSessionServer.EndSession();
        World.Quit();
    }

    public override void ServerChangeScene(string newSceneName)
    {
        Log.Info($"Server changing scene to: {newSceneName}");
        base.ServerChangeScene(newSceneName);
    }

    protected override void OnStartServer()
    {
        Log.Info($"Started server at {Today} on *:{networkPort}. useHosting={useHostedSession}");
        serverIdleStartTime = Clock.Time;
        if (useHostedSession)
            hostedSessionServer.InitServer(networkPort);
        else
            ServerChangeScene(serverHub!.Value.scenePath);
    }

    protected override void OnServerConnect(Connection connection)
    {
        VisitorLog.Write($"Client connected: address={connection.Address} connectionId={connection.Id}");
        if (isClosing)
            connection.Disconnect(DisconnectReason.ServerStopped);
    }

    protected override void OnServerReady(Connection connection) =>
        VisitorLog.Write($"Client ready: address={connection.Address} connectionId={connection.Id}");

    protected override void OnServerDisconnect(Connection connection, DisconnectReason reason)
    {
        VisitorLog.Write($"Client disconnected: address={connection.Address} connectionId={connection.Id}");
        if (useHostedSession && connection.AuthenticationData is HostedSessionAuthenticator.AuthData shown)
            hostedSessionServer.RemovePlayerSession(
                shown.playerSessionId, shown.playerId, mayReturn: reason is DisconnectReason.TimedOut or DisconnectReason.Unreachable);
    }

    protected override void OnServerError(Connection connection, Exception fault) =>
        Log.Error($"Server Error: address={connection.Address} connectionId={connection.Id} {fault.Message} {fault.StackTrace}");

    protected override void OnServerChangeScene(string name)
    {
        Log.Info($"Starting scene change to: {name}");
        SimplePool.UnloadAll();
    }

    protected override void OnServerSceneChanged(string name) => Log.Info($"Finished scene change to: {name}");

    private void HostedSessionServer_OnSessionData(string matchmakingConfigurationName)
    {
        if (matchmakingConfigurationName.StartsWith(MatchmakingManager.PvpPrefix, StringComparison.Ordinal))
            ServerChangeScene(levelManager.multiplayerGameScene.scenePath);
        else if (matchmakingConfigurationName.StartsWith(MatchmakingManager.FreeroamPrefix, StringComparison.Ordinal))
            ServerChangeScene(levelManager.plateauScene.scenePath);
        else
            Log.Warning($"Unhandled matchmaking configuration: {matchmakingConfigurationName}");
    }

    private void UpdateIdleTimeout()
    {
        if (!useHostedSession || isAskingToEnd)
            return;
        bool isEmpty = PlayerCount == 0 && !hostedSessionServer.awaitsPlayers;
        if (serverIdleStartTime < 0)
            serverIdleStartTime = isEmpty ? Clock.Time : PlayersAreThere;
        else if (!isEmpty)
            serverIdleStartTime = PlayersAreThere;
        else if (Clock.Time - serverIdleStartTime >= serverIdleTimeout)
        {
            isAskingToEnd = true;
            hostedSessionServer.Close(EndUnlessNeeded);
        }
    }

    // Somebody may have been sent here at the last moment.
    private void EndUnlessNeeded(bool isFree)
    {
        isAskingToEnd = false;
        serverIdleStartTime = PlayersAreThere;
        if (!isFree || isClosing)
            return;
        Log.Info($"Shutting down - no players connected for {serverIdleTimeout} seconds");
        DisconnectPlayersAndShutdownServer();
    }
}
