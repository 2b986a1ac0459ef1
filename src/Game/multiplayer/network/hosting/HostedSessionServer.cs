namespace Vorax.Multiplayer;

/// <summary>
/// The server's side of the hosting service: it reports the program, learns which game it shall host, admits players, asks for
/// more of them, and says when it ends.
/// </summary>
public sealed class HostedSessionServer : ManagedObject
{
    private const string BeforeConfigurationName = ":matchmakingconfiguration/";

    private string gameSessionArn = "";
    private string matchmakingConfigurationArn = "";
    private string backfillTicketId = "";
    private List<MatchmakerPlayer>? players;
    private bool cleanupHasRun;

    /// <summary>Set by the program before the server starts.</summary>
    public IHosting service = new LocalHosting(MatchmakingManager.FreeroamPrefix);

    /// <summary>Raised with the name of the matchmaking configuration when a game session starts.</summary>
    public event Action<string>? OnSessionData;

    public static HostedSessionServer Instance => Get<HostedSessionServer>();

    public void InitServer(int listeningPort)
    {
        Log.Info("HostingServer initializing...");
        if (service.Initialize() is { } failure)
        {
            Log.Error($"HostingServer InitSDK failure : {failure}");
            return;
        }
        service.ReportReady(new ServerProcess
        {
            port = listeningPort,
            onReady = static failure => Log.Info(failure is null ? "HostingServer ProcessReady success." : $"HostingServer ProcessReady failure : {failure}"),
            onStartGameSession = StartGameSession,
            onUpdateGameSession = UpdateGameSession,
            onProcessTerminate = Cleanup,
            onHealthCheck = static () => true,
        });
    }

    /// <summary>To be called in each frame of a hosted server.</summary>
    public void Update() => service.Update();

    /// <summary>True while somebody may be on his way to a server that is empty.</summary>
    public bool awaitsPlayers => service.awaitsPlayers;

    /// <param name="onAnswer">Called with the player's place, or with none when he may not come in.</param>
    /// <returns>Whether a place was promised to him, as far as that is known yet.</returns>
    public bool AcceptPlayerSession(string? playerSessionId, Action<string?> onAnswer)
    {
        string masked = StrangeText.Mask(playerSessionId);
        VisitorLog.Write($"HostingServer AcceptPlayerSession({masked})...");
        if (playerSessionId is { Length: > 0 })
            return service.AcceptPlayerSession(playerSessionId, Answer);
        Answer(null);
        return false;

        void Answer(string? place)
        {
            VisitorLog.Write($"HostingServer AcceptPlayerSession({masked}) - result: {place is not null}");
            onAnswer(place);
        }
    }

    /// <summary>Asks that nobody be sent here any more, and hears whether that is so.</summary>
    public void Close(Action<bool> onAnswer) => service.Close(onAnswer);

    /// <param name="mayReturn">He lost his connection, so his place is kept for a while.</param>
    public bool RemovePlayerSession(string playerSessionId, string playerId, bool mayReturn)
    {
        string masked = StrangeText.Mask(playerSessionId);
        VisitorLog.Write($"HostingServer RemovePlayerSession({masked})...");
        bool removed = service.RemovePlayerSession(playerSessionId, mayReturn);
        VisitorLog.Write($"HostingServer RemovePlayerSession({masked}) - result: {removed}");
        players?.RemoveAll(player => player.playerId == playerId);
        StartBackfill();
        return removed;
    }

    public void StartBackfill()
    {
        if (cleanupHasRun)
            Log.Warning("Can't start backfill after cleanup");
        else if (gameSessionArn == "" || matchmakingConfigurationArn == "" || players is null)
            Log.Warning("Can't start backfill - missing session information");
        else if (players.Count == 0)
            VisitorLog.Write("Backfill with 0 players doesn't work", LogLevel.Warning);
        else
        {
            backfillTicketId = $"{Guid.NewGuid()}";
            VisitorLog.Write($"Starting backfill with GameSession: {gameSessionArn} TicketId: {backfillTicketId} PlayerCount: {players.Count}");
            service.StartMatchBackfill(MakeBackfill());
        }
    }

    public void EndSession() => Cleanup();

    protected override void Cleanup()
    {
        if (cleanupHasRun)
            return;
        cleanupHasRun = true;
        Log.Info("Game Server cleanup...");
        if (gameSessionArn != "" && matchmakingConfigurationArn != "" && backfillTicketId != "")
        {
            Log.Info("Stopping backfill request...");
            service.StopMatchBackfill(MakeBackfill());
        }
        service.ReportEnding();
    }

    private BackfillRequest MakeBackfill() =>
        new(backfillTicketId, gameSessionArn, matchmakingConfigurationArn, players is null ? [] : [.. players]);

    private void StartGameSession(GameSession session)
    {
        service.ActivateGameSession();
        Log.Info($"StartGameSession GameSession.MatchmakerData: {session.MatchmakerData}");
        var data = Read(session);
        (gameSessionArn, matchmakingConfigurationArn, players) = (session.GameSessionId, data.matchmakingConfigurationArn, data.players);
        if (matchmakingConfigurationArn != "")
            OnSessionData?.Invoke(NameIn(matchmakingConfigurationArn));
        StartBackfill();
    }

    private void UpdateGameSession(GameSession session, UpdateReason reason, string ticketId)
    {
        Log.Info($"UpdateGameSession BackfillTicketId: {ticketId} UpdateReason: {reason}");
        Log.Info($"UpdateGameSession GameSession.MatchmakerData: {session.MatchmakerData}");
        if (reason == UpdateReason.BACKFILL_TIMED_OUT)
        {
            Log.Info("Backfill request timed out - starting a new backfill request");
            StartBackfill();
        }
        else if (reason == UpdateReason.MATCHMAKING_DATA_UPDATED)
        {
            Log.Info("Received new players through backfill - starting new backfill request for remaining players");
            players = Read(session).players;
            StartBackfill();
        }
    }

    private static string NameIn(string configuration)
    {
        int at = configuration.IndexOf(BeforeConfigurationName, StringComparison.Ordinal);
        return at < 0 ? configuration : configuration[(at + BeforeConfigurationName.Length)..];
    }

    private static MatchmakerData Read(GameSession session)
    {
        var data = new MatchmakerData();
        try
        {
            Records.Overlay(session.MatchmakerData, data);
        }
        catch (FormatException fault)
        {
            Log.Warning($"The matchmaker's data cannot be read: {fault.Message}");
        }
        return data;
    }
}
