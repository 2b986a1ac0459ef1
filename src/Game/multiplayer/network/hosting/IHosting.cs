namespace Vorax.Multiplayer;

/// <summary>
/// The service that keeps servers running, places a game session on this one and vouches for its players. Whatever it has to
/// say comes from within <see cref="Update"/>.
/// </summary>
public interface IHosting
{
    /// <returns>Why it cannot be used, or none.</returns>
    string? Initialize();

    /// <summary>Says that a game session may come.</summary>
    void ReportReady(ServerProcess process);

    void ActivateGameSession();

    /// <returns>Whether the player may come in. Each session id counts once.</returns>
    bool AcceptPlayerSession(string playerSessionId);

    /// <returns>Whether the player was known.</returns>
    bool RemovePlayerSession(string playerSessionId);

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
    public required int Port { get; init; }

    /// <summary>Called once with none, or with what went wrong.</summary>
    public required Action<string?> OnReady { get; init; }

    public required Action<GameSession> OnStartGameSession { get; init; }

    /// <summary>Called with the session as it is now, the reason, and the request for players that it answers.</summary>
    public required Action<GameSession, UpdateReason, string> OnUpdateGameSession { get; init; }

    public required Action OnProcessTerminate { get; init; }

    public required Func<bool> OnHealthCheck { get; init; }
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
