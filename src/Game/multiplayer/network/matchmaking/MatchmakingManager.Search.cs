namespace Vorax.Multiplayer;

// The road from the wish to play to the address of a server.
public sealed partial class MatchmakingManager
{
    public const string Completed = "COMPLETED";

    private const int PingsPerRegion = 3;
    private const float SecondsBetweenQuestions = 5;
    private const string EuropeanRegion = "eu-west-1";

    /// <summary>
    /// Run it as a part of a routine. One of the callbacks ends it; a second start while it runs does nothing.
    /// </summary>
    public IEnumerator<Wait> StartMatchmaking(Action<ConnectionInfo> onSuccess, Action<Exception> onFailure)
    {
        if (matchmakingState is not (MatchmakingClientState.Idle or MatchmakingClientState.Completed or MatchmakingClientState.Failed))
        {
            Debug.LogWarning("Matchmaking already in progress");
            yield break;
        }
        SetClientState(MatchmakingClientState.LatencyCheck);
        playerId = ChoosePlayerId();
        Debug.Log($"Starting matchmaking for Player ID: {playerId}");
        var request = new MatchmakingRequest { configurationName = GetMatchmakingConfigurationName(), playerId = playerId };
        yield return Wait.Run(MeasureLatencies(request.latencies));
        SetClientState(MatchmakingClientState.Matchmaking);
        var finder = FindService();
        var start = finder.StartMatchmaking(request);
        yield return Wait.For(start);
        if (!Succeeded(start, onFailure))
            yield break;
        var (ticketId, statusCode) = start.Result;
        Debug.Log($"StartMatchmaking: PlayerId: {playerId} TicketId: {ticketId} StatusCode: {statusCode}");
        while (true)
        {
            var answer = finder.DescribeMatchmaking(ticketId);
            yield return Wait.For(answer);
            if (!Succeeded(answer, onFailure) || Follow(answer.Result, onSuccess, onFailure))
                yield break;
            yield return Wait.RealSeconds(SecondsBetweenQuestions);
        }
    }

    // Who only looks round stays nobody in particular.
    private string ChoosePlayerId()
    {
        if (matchmakingConfiguration == MatchmakingConfigurations.Freeroam)
            return $"{Guid.NewGuid()}";
        return PlatformManager.Instance is { loggedInUserID: > 0 and var user } ? $"{user}" : fallbackPlayerId;
    }

    private IEnumerator<Wait> MeasureLatencies(List<RegionLatency> into)
    {
        if (ServiceAddresses.Instance.regionEndpoint is { Length: > 0 } endpoint)
        {
            var measuring = new LatencyService(PingsPerRegion, endpoint).GetLatencies(LatencyService.cloudRegions);
            yield return Wait.For(measuring);
            if (measuring.IsCompletedSuccessfully)
                into.AddRange(measuring.Result.Select(static pair => new RegionLatency { region = pair.Key, milliseconds = pair.Value }));
            else
                Debug.LogWarning($"Failed to capture player latencies - proceeding without them. {measuring.Exception?.InnerException?.Message}");
        }
        if (matchWithEuPing)
        {
            into.RemoveAll(static entry => entry.region == EuropeanRegion);
            into.Add(new RegionLatency { region = EuropeanRegion, milliseconds = 1 });
        }
        Debug.Log("Player latencies:");
        foreach (var entry in into)
            Debug.Log($"{entry.region} {entry.milliseconds}ms");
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
            case Completed when ticket.gameSessionConnectionInfo is { playerSessionId.Length: > 0, port: > 0 and <= ushort.MaxValue } info:
                playerSessionId = info.playerSessionId;
                connectionInfo = info;
                SetClientState(MatchmakingClientState.Completed);
                onSuccess(info);
                return true;
            case Completed:
                Fail(new FormatException("The server that was found has no place for the player."), onFailure);
                return true;
            case "TIMED_OUT" or "CANCELLED" or "FAILED" or "REQUIRES_ACCEPTANCE":
                Fail(new IOException($"Matchmaking failed with status: {ticket.status} {ticket.statusMessage}"), onFailure);
                return true;
            default:
                return false;
        }
    }

    private bool Succeeded(Task task, Action<Exception> onFailure)
    {
        if (!task.IsCompletedSuccessfully)
            Fail(task.Exception?.InnerException ?? new OperationCanceledException(), onFailure);
        return task.IsCompletedSuccessfully;
    }

    private void Fail(Exception why, Action<Exception> onFailure)
    {
        onFailure(why);
        SetClientState(MatchmakingClientState.Failed);
    }
}
