namespace Vorax.Multiplayer;

/// <summary>
/// The service that keeps servers running, places a game session on this one and vouches for its players. Whatever it has to
/// say comes from within <see cref="Update"/>.
/// </summary>
public interface IHosting
{
    /// <returns>Why it cannot be used, or none.</returns>
    string? Initialize();

    /// <summary>False for a stand-in that lets in whoever comes, also without a session id.</summary>
    bool checksPlayers => true;

    /// <summary>Says that a game session may come.</summary>
    void ReportReady(ServerProcess process);

    void ActivateGameSession();

    /// <summary>Asks whether the player may come in. Each session id counts once.</summary>
    /// <param name="onAnswer">Called within a few seconds with his place here, or with none. Who comes back has the same place again.</param>
    /// <returns>Whether a place was promised to him, as far as that is known yet.</returns>
    bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer);

    /// <param name="mayReturn">He lost his connection, so his place is kept for a while.</param>
    /// <returns>Whether the player was known.</returns>
    bool RemovePlayerSession(string playerSessionId, bool mayReturn);

    /// <summary>True while somebody may be on his way to a server that is empty.</summary>
    bool awaitsPlayers { get; }

    /// <summary>Asks that nobody be sent here any more.</summary>
    /// <param name="onAnswer">Called with true when nobody will come, or with false when somebody does: then all stays as it was.</param>
    void Close(Action<bool> onAnswer);

    /// <summary>Asks for players to fill the free places.</summary>
    void StartMatchBackfill(BackfillRequest request);

    void StopMatchBackfill(BackfillRequest request);

    void ReportEnding();

    /// <summary>To be called in each frame.</summary>
    void Update();
}

/// <summary>What the service should know of this program, and what it calls.</summary>
public sealed class ServerProcess
{
    public required int port { get; init; }

    /// <summary>Called once with none, or with what went wrong.</summary>
    public required Action<string?> onReady { get; init; }

    public required Action<GameSession> onStartGameSession { get; init; }

    /// <summary>Called with the session as it is now, the reason, and the request for players that it answers.</summary>
    public required Action<GameSession, UpdateReason, string> onUpdateGameSession { get; init; }

    public required Action onProcessTerminate { get; init; }

    public required Func<bool> onHealthCheck { get; init; }
}

/// <param name="MatchmakerData">JSON of a <see cref="MatchmakerData"/>.</param>
public sealed record GameSession(string GameSessionId, string MatchmakerData);

public sealed record BackfillRequest(string TicketId, string GameSessionArn, string MatchmakingConfigurationArn, MatchmakerPlayer[] Players);

/// <summary>What the matchmaker says about a game session.</summary>
public sealed class MatchmakerData
{
    public string matchmakingConfigurationArn = "";
    public List<MatchmakerPlayer> players = [];
}

public sealed class MatchmakerPlayer
{
    public string playerId = "";
}

public enum UpdateReason
{
    MATCHMAKING_DATA_UPDATED = 0,
    BACKFILL_FAILED = 1,
    BACKFILL_TIMED_OUT = 2,
    BACKFILL_CANCELLED = 3,
    UNKNOWN = 4,
}
