using System.Net;

namespace Vorax.Multiplayer;

/// <summary>Stands in where there is no service: it sends everybody to one server, which he chose himself.</summary>
public sealed class LocalMatchmaker(ServerAddress server) : IMatchmaker
{
    public Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request) =>
        Task.FromResult(($"{Guid.NewGuid()}", HttpStatusCode.OK));

    public Task<MatchmakingTicket> DescribeMatchmaking(string ticketId) => Task.FromResult(new MatchmakingTicket
    {
        status = MatchmakingManager.Completed,
        gameSessionConnectionInfo = new ConnectionInfo { ipAddress = server.Host, port = server.Port, playerSessionId = $"{Guid.NewGuid()}" },
    });
}
