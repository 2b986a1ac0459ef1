using System.Collections.Concurrent;

namespace Vorax.Multiplayer;

/// <summary>
/// Speaks with the Agones sidecar that stands beside the server in its pod. The matchmaker writes its data into an annotation
/// when it allocates this server, also for players who come later: there is nothing to ask for.
/// </summary>
public sealed partial class AgonesHosting : IHosting, IDisposable
{
    public const string PortVariable = "AGONES_SDK_HTTP_PORT";
    public const int UsualPort = 9358;

    internal const string PlayerList = "players";
    internal const string OpenLabel = "open";
    internal const string Closed = "no";

    private const string AddressLabel = "address";
    private const int MillisecondsBetweenHealth = 2000;
    private const int MillisecondsBetweenQuestions = 1000;

    private readonly AgonesSidecar sidecar;
    private readonly SessionTickets tickets;
    private readonly ConcurrentQueue<Action> news = [];
    private readonly PlayerPlaces places = new();
    private ServerProcess? process;
    private AgonesGameServer? server;
    private GameSession? session;
    private Action<bool>? onClosed;
    private long nextHealth;
    private long nextQuestion;
    private bool isActive;
    private bool isEnding;

    public AgonesHosting(Uri address, SessionTickets tickets)
    {
        this.tickets = tickets;
        sidecar = new AgonesSidecar(address);
    }

    /// <summary>A server that nobody was sent to yet waits for as long as the cluster likes.</summary>
    public bool awaitsPlayers => server is not { IsAllocated: true } || !places.isEmpty || visitors.Count > 0;

    public string? Initialize() => null;

    public void ReportReady(ServerProcess process)
    {
        this.process = process;
        sidecar.Post("/ready", new Nothing(), failure => news.Enqueue(() => process.onReady(failure)));
        sidecar.Watch(Hear);
    }

    public void Update()
    {
        while (news.TryDequeue(out var tell))
            tell();
        long now = Environment.TickCount64;
        LookAfterVisitors(now);
        if (places.GiveUpOne(now) is { } word)
            sidecar.ChangeList(PlayerList, "removeValue", word);
        AskForNews(now);
        if (process is null || now < nextHealth || !process.onHealthCheck())
            return;
        nextHealth = now + MillisecondsBetweenHealth;
        sidecar.PostHealth();
    }

    /// <summary>
    /// Nobody can be sent here any more once the cluster has stored both that the server is closed and that nobody has a place.
    /// </summary>
    public void Close(Action<bool> onAnswer)
    {
        onClosed = onAnswer;
        sidecar.SetLabel(OpenLabel, Closed);
    }

    public void ReportEnding()
    {
        isEnding = true;
        isActive = false;
        sidecar.Post("/shutdown", new Nothing());
    }

    // An allocated server is active already, and the matchmaker sends players wherever there are places.
    public void ActivateGameSession() => isActive = true;

    public void StartMatchBackfill(BackfillRequest request) { }

    public void StopMatchBackfill(BackfillRequest request) { }

    /// <summary>Sends what is still to be said, for a few seconds at most.</summary>
    public void Dispose() => sidecar.Dispose();

    private void Hear(AgonesGameServer now) => news.Enqueue(() => Follow(now));

    // The stream may leave out a change, so whoever waits for one also asks.
    private void AskForNews(long now)
    {
        if ((visitors.Count == 0 && onClosed is null) || now < nextQuestion)
            return;
        nextQuestion = now + MillisecondsBetweenQuestions;
        sidecar.Ask(Hear);
    }

    private void Follow(AgonesGameServer now)
    {
        // An answer may have been under way for longer than a line of the stream.
        if (now.Version < server?.Version)
            return;
        if (server?.Address is null && now.Address is { } address)
            sidecar.SetLabel(AddressLabel, address.ToLabel());
        long moment = Environment.TickCount64;
        places.Learn(now.Players, moment);
        if (now.Promise != server?.Promise)
            places.Promise(now.Promise.Split('|')[0], moment);
        server = now;
        if (onClosed is not null && !now.IsOpen)
            AnswerClosing(now);
        if (now.IsAllocated)
            FollowSession(new GameSession(now.Name, now.MatchmakerData));
    }

    private void AnswerClosing(AgonesGameServer now)
    {
        bool isFree = now.Players.Count == 0 && visitors.Count == 0;
        if (!isFree)
            sidecar.SetLabel(OpenLabel, "yes");
        var answer = onClosed!;
        onClosed = null;
        answer(isFree);
    }

    private void FollowSession(GameSession now)
    {
        if (now == session)
            return;
        session = now;
        if (isActive)
            process!.onUpdateGameSession(now, UpdateReason.MATCHMAKING_DATA_UPDATED, "");
        else if (!isEnding)
            process!.onStartGameSession(now);
    }

    private sealed class Nothing;
}
