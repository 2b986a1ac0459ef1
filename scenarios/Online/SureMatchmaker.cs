using System.Net;

namespace Vorax.Scenarios;

/// <summary>Promises everybody a place on one server, each with a ticket of his own.</summary>
internal sealed class SureMatchmaker(ServerAddress server) : IMatchmaker
{
    public Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request) =>
        Task.FromResult(($"{Guid.NewGuid()}", HttpStatusCode.OK));

    public Task<MatchmakingTicket> DescribeMatchmaking(string ticketId) => Task.FromResult(new MatchmakingTicket
    {
        status = MatchmakingManager.Completed,
        gameSessionConnectionInfo = new ConnectionInfo { ipAddress = server.Host, port = server.Port, playerSessionId = ticketId },
    });
}
