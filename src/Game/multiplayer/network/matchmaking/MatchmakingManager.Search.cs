/*
 * Leads a player from the wish to play to a server's address, as a routine that the caller steps
 * through. StartMatchmaking first tries the ticket that KeepPlace put aside, then measures
 * latencies, asks the service for a ticket and questions it until it ends. Succeeded judges
 * whether a question came through at all, Follow what the answer says. Both report through the
 * callbacks themselves, so the routine only has to stop when they tell it to. The ticket, the kept
 * place and the latencies outlive a single search, which is how a later one can return to the same
 * server.
 */
namespace Vorax.Multiplayer;

// The road from the wish to play to the address of a server.
public sealed partial class MatchmakingManager
{
    public const string Completed = "COMPLETED";

    private const int PingsPerRegion = 3;
    private const float SecondsBetweenQuestions = 5;
    private const string EuropeanRegion = "eu-west-1";

    /// <summary>So long a server keeps the place of somebody who lost his connection.</summary>
    private const long MillisecondsKept = 60_000;

    /// <summary>
    /// None until a search has got a ticket; KeepPlace then has nothing to keep. Going back by a
    /// kept ticket leaves it as it is, so the same ticket can be kept again after another loss.
    /// </summary>
    private string? lastTicketId;
    private (string TicketId, string Wish, long Until)? keptPlace;
    /// <summary>
    /// None means not measured yet; an empty list means that measuring gave nothing, and is not
    /// tried again.
    /// </summary>
    private List<RegionLatency>? latencies;

    // What somebody looks for: a place that was kept is of use only to who wants the same again.
    private string Wish => useMatchmaking ? GetMatchmakingConfigurationName() : GameSettingsManager.serverAddress.ToString();

    /// <summary>To be called when the player has lost his connection: the next search leads him back first.</summary>
    public void KeepPlace() => keptPlace = lastTicketId is { } id ? (id, Wish, System.Environment.TickCount64 + MillisecondsKept) : null;

    /// <summary>
    /// Run it as a part of a routine. One of the callbacks ends it; a second start while it runs does nothing.
    /// </summary>
    public IEnumerator<Wait> StartMatchmaking(Action<ConnectionInfo> onSuccess, Action<Exception> onFailure)
    {
        if (matchmakingState is not (MatchmakingClientState.Idle or MatchmakingClientState.Completed or MatchmakingClientState.Failed))
        {
            Log.Warning("Matchmaking already in progress");
            yield break;
        }
        // Set before the first wait, so that a second start meanwhile meets the check above.
        SetClientState(MatchmakingClientState.LatencyCheck);
        refusal = null;
        playerId = ChoosePlayerId();
        Log.Info($"Starting matchmaking for Player ID: {playerId}");
        var finder = FindService();
        if (TakeKeptPlace() is { } kept)
        {
            var known = finder.DescribeMatchmaking(kept);
            yield return Wait.For(known);
            // The status is looked at before Follow, because an old ticket that has failed or is
            // still searching must not end this search. It goes on with a new request instead.
            if (known.IsCompletedSuccessfully && known.Result.status == Completed && Follow(known.Result, onSuccess, onFailure))
                yield break;
        }
        yield return Wait.Run(MeasureLatencies());
        SetClientState(MatchmakingClientState.Matchmaking);
        var request = new MatchmakingRequest
        {
            configurationName = GetMatchmakingConfigurationName(), playerId = playerId, version = Build.Version, latencies = latencies!,
            address = useMatchmaking ? "" : GameSettingsManager.serverAddress.ToString(),
        };
        var start = finder.StartMatchmaking(request);
        yield return Wait.For(start);
        // Must come before Result is read, which would throw out of the routine if the task had
        // failed.
        if (!Succeeded(start, onSuccess, onFailure))
            yield break;
        var (ticketId, statusCode) = start.Result;
        lastTicketId = ticketId;
        Log.Info($"StartMatchmaking: PlayerId: {playerId} TicketId: {StrangeText.Mask(ticketId)} StatusCode: {statusCode}");
        while (true)
        {
            var answer = finder.DescribeMatchmaking(ticketId);
            yield return Wait.For(answer);
            if (!Succeeded(answer, onSuccess, onFailure) || Follow(answer.Result, onSuccess, onFailure))
                yield break;
            // The first question goes out at once, the pause only follows an answer that settles
            // nothing: a ticket that is complete at the third question has cost two pauses, 10
            // seconds.
            yield return Wait.RealSeconds(SecondsBetweenQuestions);
        }
    }

    // Who only looks round stays nobody in particular.
    private string ChoosePlayerId()
    {
        // A new number for each search in free roam. Otherwise the platform's user id if it is
        // above 0, else the fallback.
        if (matchmakingConfiguration == MatchmakingConfigurations.Freeroam)
            return $"{Guid.NewGuid()}";
        return PlatformManager.Instance is { loggedInUserID: > 0 and var user } ? $"{user}" : fallbackPlayerId;
    }

    private string? TakeKeptPlace()
    {
        // Taken out whether it is of use or not, so a kept place is tried once at most. Lost at
        // tick 5,000, it counts up to 64,999 and no longer at 65,000, and only while the wish is
        // still the same.
        var kept = keptPlace;
        keptPlace = null;
        return kept is var (id, wish, until) && wish == Wish && System.Environment.TickCount64 < until ? id : null;
    }

    // Once for each visit to the lobby, however often he has to ask.
    private IEnumerator<Wait> MeasureLatencies()
    {
        if (latencies is not null)
            yield break;
        // The field and the local name are the same list, so what is added below reaches the
        // request, and the request finds a list even when the measuring fails.
        var into = latencies = [];
        if (ServiceAddresses.Instance.regionEndpoint is { Length: > 0 } endpoint)
        {
            var measuring = new LatencyService(PingsPerRegion, endpoint).GetLatencies(LatencyService.cloudRegions);
            yield return Wait.For(measuring);
            if (measuring.IsCompletedSuccessfully)
                into.AddRange(measuring.Result.Select(static pair => new RegionLatency { region = pair.Key, milliseconds = pair.Value }));
            else
                Log.Warning($"Failed to capture player latencies - proceeding without them. {measuring.Exception?.InnerException?.Message}");
        }
        if (matchWithEuPing)
        {
            // Any measured value goes first, or the region would be listed twice: 140 ms becomes a
            // single entry of 1 ms. Without an endpoint the entry is added all the same.
            into.RemoveAll(static entry => entry.region == EuropeanRegion);
            into.Add(new RegionLatency { region = EuropeanRegion, milliseconds = 1 });
        }
        Log.Info("Player latencies:");
        foreach (var entry in into)
            Log.Info($"{entry.region} {entry.milliseconds}ms");
    }

    /// <returns>True when the ticket has come to its end.</returns>
    private bool Follow(MatchmakingTicket ticket, Action<ConnectionInfo> onSuccess, Action<Exception> onFailure)
    {
        switch (ticket.status)
        {
            case "SEARCHING":
                SetClientState(MatchmakingClientState.Searching);
                return false;
            case "PLACING":
                SetClientState(MatchmakingClientState.Placing);
                return false;
            // Complete alone is not enough: the port must be from 1 to 65535, and there must be a
            // session id or a server open to all. Anything else falls to the next case and fails,
            // so that one has to stay below.
            case Completed when ticket.gameSessionConnectionInfo is { port: > 0 and <= ushort.MaxValue } info && (info.playerSessionId != "" || info.isOpenToAll):
                playerSessionId = info.playerSessionId;
                connectionInfo = info;
                SetClientState(MatchmakingClientState.Completed);
                onSuccess(info);
                return true;
            case Completed:
                Fail(new FormatException("The server that was found has no place for the player."), onFailure);
                return true;
            // Has to stand before the general case for FAILED, which would otherwise end the
            // search with an error.
            case "FAILED" when ticket.statusMessage == MatchmakingTicket.Unknown:
                return GoThereAlone(onSuccess);
            case "TIMED_OUT" or "CANCELLED" or "FAILED" or "REQUIRES_ACCEPTANCE":
                // Set before Fail, so that the failure callback can already read it. Other
                // messages leave no particular reason.
                refusal = ticket.statusMessage switch
                {
                    MatchmakingTicket.Update => DisconnectReason.WrongVersion,
                    MatchmakingTicket.Full => DisconnectReason.Full,
                    _ => null,
                };
                Fail(new IOException($"Matchmaking failed with status: {ticket.status} {ticket.statusMessage}"), onFailure);
                return true;
            // A status not named here, also an empty one, changes nothing and is asked about
            // again.
            default:
                return false;
        }
    }

    // A server of somebody's own, which no service knows, lets everybody in.
    private bool GoThereAlone(Action<ConnectionInfo> onSuccess)
    {
        connectionInfo = new ConnectionInfo { ipAddress = GameSettingsManager.serverAddress.Host, port = GameSettingsManager.serverAddress.Port };
        SetClientState(MatchmakingClientState.Completed);
        onSuccess(connectionInfo);
        return true;
    }

    /// <summary>
    /// False means that a callback has already been called, so the caller only has to stop. Without
    /// matchmaking a service that cannot be reached is no failure: the player goes straight to the
    /// address in the settings. A cancelled task carries no exception, hence the substitute.
    /// </summary>
    private bool Succeeded(Task task, Action<ConnectionInfo> onSuccess, Action<Exception> onFailure)
    {
        if (!task.IsCompletedSuccessfully && !useMatchmaking)
            GoThereAlone(onSuccess);
        else if (!task.IsCompletedSuccessfully)
            Fail(task.Exception?.InnerException ?? new OperationCanceledException(), onFailure);
        return task.IsCompletedSuccessfully;
    }

    private void Fail(Exception why, Action<Exception> onFailure)
    {
        onFailure(why);
        SetClientState(MatchmakingClientState.Failed);
    }
}
