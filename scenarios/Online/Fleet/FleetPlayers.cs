using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Text;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>People who come, play for a while and go. Some lose their connection and want their place back.</summary>
internal sealed class FleetPlayers(ClusterStandIn cluster, Matchmakers matchmakers, Crowd crowd, double secondsOfPlay)
{
    private const int MostTries = 5;
    private const double SecondsBetweenQuestions = 5;
    private const double LeastStay = 1;
    private const int OneInSoManyComesBack = 20;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(12);

    private int lastPlayer;

    /// <summary>Seconds from the question for a place to the server's yes, while there were places.</summary>
    public ConcurrentBag<double> Placed { get; } = [];

    /// <summary>Who had to wait for a server to come up.</summary>
    public int Waited;

    /// <summary>Sent to a server that lives and had no place.</summary>
    public int Overfull;

    /// <summary>Sent to one that died meanwhile.</summary>
    public int Unlucky;

    /// <summary>Never found a place.</summary>
    public int Lost;
    public int CameBack;
    public int CameBackElsewhere;

    /// <summary>Tickets that have counted.</summary>
    public ConcurrentQueue<ConnectionInfo> Used { get; } = [];

    /// <summary>Places on servers whose player came, and has gone since. The others were promised to somebody who did not come.</summary>
    public int CountLeftOver()
    {
        var came = Used.Select(static info => Read(info.playerSessionId).Word).ToHashSet();
        return cluster.Store.All.Sum(server => server.Players.Count(came.Contains));
    }

    /// <summary>For whom a ticket is, and by which word.</summary>
    public static (string Server, string Word) Read(string ticket)
    {
        string[] parts = Encoding.UTF8.GetString(Base64Url.DecodeFromChars(ticket.Split('.')[0])).Split('|');
        return (parts[0], parts[2]);
    }

    public async Task Play()
    {
        bool comesBack = Interlocked.Increment(ref lastPlayer) % OneInSoManyComesBack == 0;
        var from = crowd.NewAddress();
        string? ticketId = null;
        double left = secondsOfPlay;
        while (left > LeastStay)
        {
            if (await FindPlace(from, ticketId) is not var (client, id, server))
            {
                Interlocked.Increment(ref Lost);
                return;
            }
            var clock = Stopwatch.StartNew();
            var stay = TimeSpan.FromSeconds(comesBack ? left * 0.9 : left);
            await Task.WhenAny(client.Gone, Task.Delay(stay));
            left -= clock.Elapsed.TotalSeconds;
            ticketId = id;
            if (comesBack && !client.Gone.IsCompleted)
            {
                comesBack = false;
                client = await ComeBack(from, id, server, client);
                await Task.Delay(TimeSpan.FromSeconds(Math.Max(0, left)));
                left = 0;
            }
            crowd.Leave(client);
        }
    }

    /// <param name="ticketId">By which he had a place before.</param>
    private async Task<(DoorClient Client, string TicketId, string Server)?> FindPlace(IPAddress from, string? ticketId)
    {
        for (int i = 0; i < MostTries; i++, ticketId = null)
        {
            bool wasRoom = cluster.Store.All.Any(static server => server.IsUsable && server.Available > 0);
            var clock = Stopwatch.StartNew();
            ticketId ??= await matchmakers.Start(from);
            var ticket = await matchmakers.Describe(from, ticketId);
            while (ticket.status == "SEARCHING" && clock.Elapsed.TotalSeconds < 60)
            {
                wasRoom = false;
                await Task.Delay(TimeSpan.FromSeconds(SecondsBetweenQuestions));
                ticket = await matchmakers.Describe(from, ticketId);
            }
            if (ticket.status != MatchmakingManager.Completed)
                continue;
            var info = ticket.gameSessionConnectionInfo;
            var client = crowd.Connect(from, info);
            var (server, _) = Read(info.playerSessionId);
            await Task.WhenAny(client.Answered, Task.Delay(Patience));
            if (client.Answered is { IsCompletedSuccessfully: true, Result: DoorClient.Answer.Yes })
            {
                if (wasRoom)
                    Placed.Add(clock.Elapsed.TotalSeconds);
                else
                    Interlocked.Increment(ref Waited);
                Used.Enqueue(info);
                return (client, ticketId, server);
            }
            crowd.Leave(client);
            // One that was killed may still be listed for a moment.
            if (client.Answered is { IsCompletedSuccessfully: true, Result: DoorClient.Answer.No or DoorClient.Answer.Full })
                Interlocked.Increment(ref Overfull);
            else
                Interlocked.Increment(ref Unlucky);
        }
        return null;
    }

    // The server has not noticed yet that he is gone: his old self leaves as he comes in.
    private async Task<DoorClient> ComeBack(IPAddress from, string ticketId, string server, DoorClient former)
    {
        var ticket = await matchmakers.Describe(from, ticketId);
        if (ticket.status != MatchmakingManager.Completed)
            return former;
        var info = ticket.gameSessionConnectionInfo;
        var client = crowd.Connect(crowd.NewAddress(), info);
        await Task.WhenAny(client.Answered, Task.Delay(Patience));
        bool isHome = client.Answered is { IsCompletedSuccessfully: true, Result: DoorClient.Answer.Yes } && Read(info.playerSessionId).Server == server;
        Interlocked.Increment(ref CameBack);
        if (!isHome && cluster.Store.Find(server) is not null)
            Interlocked.Increment(ref CameBackElsewhere);
        crowd.Leave(former);
        return client;
    }
}
