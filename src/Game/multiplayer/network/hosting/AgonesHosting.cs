using System.Collections.Concurrent;

namespace Vorax.Multiplayer;

/// <summary>
/// Speaks with the Agones sidecar that stands beside the server in its pod. The matchmaker writes its data into an annotation
/// when it allocates this server, also for players who come later: there is nothing to ask for.
/// </summary>
public sealed class AgonesHosting : IHosting, IDisposable
{
    public const string PortVariable = "AGONES_SDK_HTTP_PORT";
    public const int UsualPort = 9358;

    private const string PlayerList = "/v1beta1/lists/players";
    private const int MillisecondsBetweenHealth = 2000;

    private readonly AgonesSidecar sidecar;
    private readonly SessionTickets tickets;
    private readonly ConcurrentQueue<Action> news = [];
    private readonly Dictionary<string, string> wordsOfPlayers = [];
    private ServerProcess? process;
    private GameSession? session;
    private long nextHealth;
    private bool isActive;

    public AgonesHosting(Uri address, SessionTickets tickets)
    {
        this.tickets = tickets;
        sidecar = new AgonesSidecar(address);
    }

    public string? Initialize() => null;

    public void ReportReady(ServerProcess process)
    {
        this.process = process;
        sidecar.Post("/ready", new Nothing(), failure => news.Enqueue(() => process.OnReady(failure)));
        sidecar.Watch(server => news.Enqueue(() => Follow(server)));
    }

    public void Update()
    {
        while (news.TryDequeue(out var tell))
            tell();
        if (process is null || Environment.TickCount64 < nextHealth || !process.OnHealthCheck())
            return;
        nextHealth = Environment.TickCount64 + MillisecondsBetweenHealth;
        sidecar.PostHealth();
    }

    public bool AcceptPlayerSession(string playerSessionId)
    {
        if (session is null || tickets.Redeem(playerSessionId, session.GameSessionId, DateTimeOffset.UtcNow) is not { } word)
            return false;
        wordsOfPlayers[playerSessionId] = word;
        sidecar.Post(PlayerList + ":addValue", new ListEntry { value = word });
        return true;
    }

    public bool RemovePlayerSession(string playerSessionId)
    {
        if (!wordsOfPlayers.Remove(playerSessionId, out string? word))
            return false;
        sidecar.Post(PlayerList + ":removeValue", new ListEntry { value = word });
        return true;
    }

    public void ReportEnding()
    {
        isActive = false;
        sidecar.Post("/shutdown", new Nothing());
    }

    // An allocated server is active already, and the matchmaker sends players wherever there are places.
    public void ActivateGameSession() => isActive = true;

    public void StartMatchBackfill(BackfillRequest request) { }

    public void StopMatchBackfill(BackfillRequest request) { }

    /// <summary>Sends what is still to be said, for a few seconds at most.</summary>
    public void Dispose() => sidecar.Dispose();

    private void Follow(AgonesGameServer server)
    {
        if (!server.IsAllocated)
            return;
        var now = new GameSession(server.Name, server.MatchmakerData);
        if (now == session)
            return;
        session = now;
        if (isActive)
            process!.OnUpdateGameSession(now, UpdateReason.MATCHMAKING_DATA_UPDATED, "");
        else
            process!.OnStartGameSession(now);
    }

    private sealed class Nothing;

    private sealed class ListEntry
    {
        public string value = "";
    }
}
