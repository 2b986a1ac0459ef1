using System.Net;

namespace Vorax.Multiplayer;

/// <summary>Stands in where there is no service: it sends everybody to a server of this machine. What he wants is the ticket itself.</summary>
public sealed class LocalMatchmaker(HomeServers servers) : IMatchmaker
{
    public Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request) =>
        Task.FromResult((request.configurationName, HttpStatusCode.OK));

    public async Task<MatchmakingTicket> DescribeMatchmaking(string ticketId)
    {
        var server = await servers.Find(isArena: ticketId.StartsWith(MatchmakingManager.PvpPrefix, StringComparison.Ordinal)).ConfigureAwait(false);
        return new MatchmakingTicket
        {
            status = MatchmakingManager.Completed,
            gameSessionConnectionInfo = new ConnectionInfo { ipAddress = server.Host, port = server.Port, isOpenToAll = true },
        };
    }
}
