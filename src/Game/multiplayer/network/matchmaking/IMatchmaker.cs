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

    /// <summary>Of the game: only servers of the same one are of use.</summary>
    public string version = "";
    public List<RegionLatency> latencies = [];

    /// <summary>Number and port of the one server that he wants; empty for any.</summary>
    public string address = "";
}

public sealed class RegionLatency
{
    public string region = "";
    public int milliseconds;
}

/// <summary>How a request goes, and where to play once it is completed.</summary>
public sealed class MatchmakingTicket
{
    public const string Update = "UPDATE";
    public const string Full = "FULL";
    public const string Unknown = "UNKNOWN";

    public string status = "";

    /// <summary>
    /// Why a search has failed, in one of these words if it is known: the game is too old, all places are taken, or the address that
    /// was asked for is none of the service's servers.
    /// </summary>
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

    /// <summary>The server asks nobody for a place.</summary>
    public bool isOpenToAll;
}
