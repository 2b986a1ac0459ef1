using System.Net;

namespace Vorax.Multiplayer;

/// <summary>
/// Asks a broker, which alone may speak with the hosting service: no key to it leaves that machine. It answers
/// POST /tickets with a ticketId and GET /tickets/ID with a <see cref="MatchmakingTicket"/>.
/// </summary>
public sealed class BrokerMatchmaker(Uri broker) : IMatchmaker
{
    private readonly Uri tickets = new(broker, "/tickets");

    public async Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request)
    {
        string answer = await WebRequests.Ask(tickets, Records.ToJson(request, isCompact: true)).ConfigureAwait(false);
        var receipt = new Receipt();
        Records.Overlay(answer, receipt);
        return receipt.ticketId != ""
            ? (receipt.ticketId, HttpStatusCode.OK)
            : throw new FormatException("The matchmaker gave no ticket.");
    }

    public async Task<MatchmakingTicket> DescribeMatchmaking(string ticketId)
    {
        string answer = await WebRequests.Ask(new Uri($"{tickets}/{Uri.EscapeDataString(ticketId)}")).ConfigureAwait(false);
        var ticket = new MatchmakingTicket();
        Records.Overlay(answer, ticket);
        return ticket;
    }

    private sealed class Receipt
    {
        public string ticketId = "";
    }
}
