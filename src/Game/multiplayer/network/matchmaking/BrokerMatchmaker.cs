using System.Net;
using System.Net.Sockets;

namespace Vorax.Multiplayer;

/// <summary>
/// Asks a service, which alone may speak with the cluster: no key to it leaves that machine. It answers POST /tickets with a
/// ticketId and GET /tickets/ID with a <see cref="MatchmakingTicket"/>. Of its copies any may end at any time, so whoever gets no
/// answer asks again.
/// </summary>
public sealed class BrokerMatchmaker(Uri broker) : IMatchmaker
{
    private const int Tries = 5;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);

    private readonly Uri tickets = new(broker, "/tickets");

    public Task<(string TicketId, HttpStatusCode StatusCode)> StartMatchmaking(MatchmakingRequest request) => Task.Run(async () =>
    {
        if (ServerAddress.Parse(request.address) is { } server)
            request.address = await FindNumber(server).ConfigureAwait(false);
        var receipt = new Receipt();
        Records.Overlay(await Ask(tickets, Records.ToJson(request, isCompact: true)).ConfigureAwait(false), receipt);
        return receipt.ticketId != ""
            ? (receipt.ticketId, HttpStatusCode.OK)
            : throw new FormatException("The matchmaker gave no ticket.");
    });

    public Task<MatchmakingTicket> DescribeMatchmaking(string ticketId) => Task.Run(async () =>
    {
        var ticket = new MatchmakingTicket();
        Records.Overlay(await Ask(new Uri($"{tickets}/{Uri.EscapeDataString(ticketId)}"), json: null).ConfigureAwait(false), ticket);
        return ticket;
    });

    private static async Task<string> Ask(Uri address, string? json)
    {
        for (int left = Tries - 1; ; left--)
        {
            try
            {
                return await WebRequests.Ask(address, json).ConfigureAwait(false);
            }
            catch (Exception fault) when (left > 0 && fault is HttpRequestException { StatusCode: null or >= HttpStatusCode.InternalServerError } or OperationCanceledException)
            {
                await Task.Delay(Pause).ConfigureAwait(false);
            }
        }
    }

    // Servers are known by number.
    private static async Task<string> FindNumber(ServerAddress server)
    {
        var numbers = await Dns.GetHostAddressesAsync(server.Host).ConfigureAwait(false);
        var number = numbers.OrderBy(static number => number.AddressFamily != AddressFamily.InterNetwork).First();
        return (server with { Host = $"{number}" }).ToString();
    }

    private sealed class Receipt
    {
        public string ticketId = "";
    }
}
