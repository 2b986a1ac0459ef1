/*
 * Runs several matchmaker programs and spreads questions over them, going on to the next copy when
 * one fails. Start and Describe both go through Ask, which picks the copy, retries and returns an
 * answer that is already read in full. ReplaceOne may kill a copy while questions are under way;
 * those retries are what carries a player over it.
 */
using System.Net;
using System.Net.Http.Json;
using System.Text.Json;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

/// <summary>Copies of the matchmaker side by side, as players find them behind one name: any may end at any time.</summary>
internal sealed class Matchmakers(ClusterStandIn cluster, ClusterKeys keys, string folder, int count) : IDisposable
{
    /// <summary>
    /// Tries after the first: seven attempts in all, with 1.5 s of pauses between them.
    /// </summary>
    private const int Tries = 6;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.25);

    private readonly MatchmakerBeside[] copies =
        [.. Enumerable.Range(0, count).Select(i => new MatchmakerBeside(cluster, keys, Path.Combine(folder, $"matchmaker-{i}"), Build.Version))];

    /// <summary>
    /// Shared by questions and replacements. Read as unsigned, it still gives a valid index after
    /// it overflows.
    /// </summary>
    private int next;

    /// <summary>Ends a copy as if its machine had lost its power, and brings up another in its place.</summary>
    public void ReplaceOne()
    {
        int at = (int)((uint)Interlocked.Increment(ref next) % copies.Length);
        var former = copies[at];
        // Until the new copy is in its slot, questions may still reach the dead one and move on.
        // The new one works in the same folder, so the old must have ended before.
        former.Kill();
        copies[at] = new MatchmakerBeside(cluster, keys, Path.Combine(folder, $"matchmaker-{at}"), Build.Version);
        former.Dispose();
    }

    /// <returns>The ticket to ask by.</returns>
    public async Task<string> Start(IPAddress from)
    {
        var request = new MatchmakingRequest { configurationName = MatchmakingManager.FreeroamPrefix + "-prod", playerId = "somebody", version = Build.Version };
        var answer = await Ask(from, client => client.PostAsJsonAsync("/tickets", request, BoardsBeside.Json));
        return (await answer.Content.ReadFromJsonAsync<JsonElement>()).GetProperty("ticketId").GetString()!;
    }

    public async Task<MatchmakingTicket> Describe(IPAddress from, string ticketId)
    {
        var answer = await Ask(from, client => client.GetAsync("/tickets/" + ticketId));
        return (await answer.Content.ReadFromJsonAsync<MatchmakingTicket>(BoardsBeside.Json))!;
    }

    public void Dispose()
    {
        foreach (var copy in copies)
            copy.Dispose();
    }

    private async Task<HttpResponseMessage> Ask(IPAddress from, Func<HttpClient, Task<HttpResponseMessage>> ask)
    {
        uint first = (uint)Interlocked.Increment(ref next);
        // Ends only by an answer or an exception: at the seventh failure the filter no longer
        // catches. An error status counts as a failure too.
        for (uint i = 0; ; i++)
        {
            using var client = copies[(first + i) % copies.Length].Connect($"{from}");
            try
            {
                var answer = await ask(client);
                answer.EnsureSuccessStatusCode();
                // The client is disposed on return, so the body is fetched here; a copy that dies
                // halfway through it then also leads to a retry.
                await answer.Content.LoadIntoBufferAsync();
                return answer;
            }
            catch (HttpRequestException) when (i < Tries)
            {
                await Task.Delay(Pause);
            }
        }
    }
}
