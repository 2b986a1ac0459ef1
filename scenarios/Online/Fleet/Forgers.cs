/*
 * Knocks at running servers with bad tickets and counts how many get in. Try runs 60 workers, each
 * of which has Forge make a ticket and Knock present it, until the shared count is used up or the
 * end is called. Forge needs a server with players and a ticket from the queue of used ones; until
 * both exist, the workers wait. TryPlaces reads Tried and GotIn after Try has finished.
 */
using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>They try to get in with tickets that are altered, used, late, for another server, or signed by nobody who may.</summary>
internal sealed class Forgers(ClusterStandIn cluster, ClusterKeys keys, Crowd crowd, ConcurrentQueue<ConnectionInfo> used) : IDisposable
{
    private const int AtOnce = 60;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(12);

    /// <summary>
    /// A key of the right kind that the servers were not given, so only the signer is wrong.
    /// </summary>
    private readonly ECDsa own = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    private int tried;
    private int gotIn;

    public int Tried => tried;

    public int GotIn => gotIn;

    /// <summary>So many tries, spread over all servers that are played on.</summary>
    public async Task Try(int count, CancellationToken end)
    {
        var people = Enumerable.Range(0, AtOnce).Select(async person =>
        {
            var chance = new Rng(person + 1);
            // Counting first reserves the try, so that the workers together make no more than
            // count.
            while (!end.IsCancellationRequested && Interlocked.Increment(ref tried) <= count)
            {
                if (Forge(chance) is { } forged)
                    await Knock(forged);
                else
                {
                    // Nobody plays yet.
                    Interlocked.Decrement(ref tried);
                    // Without the token, the pause cannot throw; the loop's own condition ends the
                    // worker.
                    await Task.Delay(100, CancellationToken.None);
                }
            }
        });
        await Task.WhenAll(people);
        // Each worker may count one too many before it stops: with 300 tries the counter can reach
        // 360.
        tried = Math.Min(tried, count);
    }

    public void Dispose() => own.Dispose();

    private async Task Knock(ConnectionInfo forged)
    {
        var client = crowd.Connect(crowd.NewAddress(), forged);
        await Task.WhenAny(client.Answered, Task.Delay(Patience, CancellationToken.None));
        // Result is read only after completion, as it would block otherwise. No answer within 12 s
        // counts as not let in.
        if (client.Answered is { IsCompletedSuccessfully: true, Result: DoorClient.Answer.Yes })
            Interlocked.Increment(ref gotIn);
        crowd.Leave(client);
    }

    private ConnectionInfo? Forge(Rng chance)
    {
        var servers = cluster.Store.All.Where(static server => server.State == GameServer.Allocated && server.Players.Count > 0).ToList();
        if (servers.Count == 0 || !used.TryDequeue(out var good))
            return null;
        // Goes back to the end of the queue, so the used tickets take turns and do not run out.
        used.Enqueue(good);
        var server = servers[chance.Range(0, servers.Count)];
        string word = server.Players[chance.Range(0, server.Players.Count)];
        switch (chance.Range(0, 5))
        {
            case 0:
                return good;
            case 1:
                return At(server, Alter(good.playerSessionId, chance));
            case 2:
                // Server, player and key are right; only the time ran out a second ago.
                return At(server, Sign(keys.Ticket, server.Name, word, seconds: -1));
            case 3:
                return At(server, Sign(keys.Ticket, server.Name + "0", word, seconds: 30));
            default:
                return At(server, Sign(own, server.Name, word, seconds: 30));
        }
    }

    private static ConnectionInfo At(GameServer server, string ticket) => new() { ipAddress = GameServer.Address, port = server.Port, playerSessionId = ticket };

    private static string Alter(string ticket, Rng chance)
    {
        char[] letters = ticket.ToCharArray();
        // Not the last ones of each half: not all of their bits count.
        int at = chance.Range(0, ticket.IndexOf('.') - 4);
        // Always a real change, and still a letter that Base64 knows. It falls in the half before
        // the dot, the signed text, so the signature no longer fits.
        letters[at] = letters[at] == 'A' ? 'B' : 'A';
        return new string(letters);
    }

    private static string Sign(ECDsa key, string server, string word, int seconds)
    {
        // Name, end in Unix seconds, player and a fresh id, so that no two tickets are the same.
        byte[] text = Encoding.UTF8.GetBytes($"{server}|{DateTimeOffset.UtcNow.ToUnixTimeSeconds() + seconds}|{word}|{Guid.NewGuid()}");
        return $"{Base64Url.EncodeToString(text)}.{Base64Url.EncodeToString(key.SignData(text, HashAlgorithmName.SHA256))}";
    }
}
