using System.Net;

namespace Vorax.Multiplayer;

/// <summary>Finds a server with a place for one player.</summary>
public interface IMatchmaker
{
    /// <summary>Asks for a place. The answer names the ticket by which to ask how it goes.</summary>
    Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request);

    Task<MatchmakingTicket> DescribeMatchmaking(string ticketId);
}

/// <summary>One player who looks for a game.</summary>
public sealed class MatchmakingRequest
{
    public string configurationName = "";
    public string playerId = "";
    public List<RegionLatency> latencies = [];
}

public sealed class RegionLatency
{
    public string region = "";
    public int milliseconds;
}

/// <summary>How a request goes, and where to play once it is completed.</summary>
public sealed class MatchmakingTicket
{
    public string status = "";
    public string statusMessage = "";
    public ConnectionInfo gameSessionConnectionInfo = new();
}

/// <summary>Where a game takes place, and what admits the player there.</summary>
public sealed class ConnectionInfo
{
    public string ipAddress = "";
    public int port;

    /// <summary>Empty when the service knows of no place for the player.</summary>
    public string playerSessionId = "";
}
