namespace Vorax.Multiplayer;

/// <summary>Finds a server for the player and tells how far it has come. It lives as long as the program.</summary>
public sealed partial class MatchmakingManager : ManagedObject
{
    public enum MatchmakingClientState
    {
        Idle = 0,
        LatencyCheck = 1,
        Matchmaking = 2,
        Searching = 3,
        Placing = 4,
        Completed = 5,
        Failed = 6,
    }

    public enum MatchmakingConfigurations
    {
        PVP = 0,
        Freeroam = 1,
    }

    public const string PvpPrefix = "VoraxMatchmakingConfiguration-PvP";
    public const string FreeroamPrefix = "VoraxMatchmakingConfiguration-Freeroam";

    private const string Environment = "-prod";

    private string fallbackPlayerId = "";

    /// <summary>Who finds the servers. None: the one that <see cref="ServiceAddresses"/> names, or the player's own choice.</summary>
    public IMatchmaker? service;

    /// <summary>Off: the player wants the one server whose address he chose.</summary>
    public bool useMatchmaking = true;
    public MatchmakingConfigurations matchmakingConfiguration;

    /// <summary>Makes Europe the nearest region, to try that road from anywhere.</summary>
    public bool matchWithEuPing;

    public event Action<MatchmakingClientState>? OnMatchmakingStateChange;

    /// <summary>Whether a service knows servers, and which of them have places left.</summary>
    public bool hasService => service is not null || ServiceAddresses.Parse(ServiceAddresses.Instance.matchmaker) is not null;

    /// <summary>Why the last search found nothing; none where nobody knows.</summary>
    public DisconnectReason? refusal { get; private set; }

    public static MatchmakingManager Instance => Get<MatchmakingManager>();

    public MatchmakingClientState matchmakingState { get; private set; }

    /// <summary>What admits the player to the server that was found. Never write it to a log.</summary>
    public string? playerSessionId { get; private set; }

    public string? playerId { get; private set; }

    public ConnectionInfo? connectionInfo { get; private set; }

    /// <summary>Forgets the last attempt, finished or not.</summary>
    public void Reload()
    {
        fallbackPlayerId = $"{Guid.NewGuid()}";
        playerSessionId = playerId = null;
        connectionInfo = null;
        refusal = null;
        latencies = null;
        matchmakingState = MatchmakingClientState.Idle;
    }

    public void SetClientState(MatchmakingClientState newState)
    {
        if (newState == matchmakingState)
            return;
        matchmakingState = newState;
        OnMatchmakingStateChange?.Invoke(newState);
    }

    public string GetMatchmakingConfigurationName() => matchmakingConfiguration switch
    {
        MatchmakingConfigurations.PVP => PvpPrefix + Environment,
        MatchmakingConfigurations.Freeroam => FreeroamPrefix + Environment,
        _ => "",
    };

    protected override void Initialize() => Reload();

    private IMatchmaker FindService() => service ??
        (ServiceAddresses.Parse(ServiceAddresses.Instance.matchmaker) is { } broker
            ? new BrokerMatchmaker(broker)
            : new LocalMatchmaker(HomeServers.Instance));
}
