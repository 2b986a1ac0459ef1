using System.Net;
using System.Text.RegularExpressions;
using Vorax.Multiplayer;

namespace Vorax.Services.Matchmaking;

/// <summary>What somebody looks for, and the place he was given at once, if there was one.</summary>
/// <param name="Word">Stands for him on the list of players of his server.</param>
/// <param name="Address">As servers carry it in a label; empty for any server.</param>
/// <param name="Regions">The nearest first.</param>
/// <param name="AskedAt">In seconds since 1970.</param>
internal sealed partial record Wish(
    string Word, string Configuration, string PlayerId, string Version, string Address, string[] Regions, long AskedAt, Place? Place = null)
{
    private const int LongestPlayerId = 64;
    private const int MostRegions = 16;

    private static readonly string[] Prefixes = [MatchmakingManager.FreeroamPrefix, MatchmakingManager.PvpPrefix];

    /// <summary>The label by which servers of one kind of game are found.</summary>
    public string Mode => Configuration.StartsWith(MatchmakingManager.PvpPrefix, StringComparison.Ordinal) ? "PvP" : "Freeroam";

    /// <returns>None for a request that no game makes.</returns>
    public static Wish? Read(MatchmakingRequest request, string word, DateTimeOffset now)
    {
        string? address = request.address == "" ? "" : LabelOf(request.address);
        bool makesSense = address is not null && request.playerId.Length <= LongestPlayerId && request.latencies.Count <= MostRegions
            && request.latencies.TrueForAll(static entry => entry is not null)
            && Array.Exists(Prefixes, prefix => request.configurationName.StartsWith(prefix, StringComparison.Ordinal))
            && Label().IsMatch(request.configurationName) && (request.version == "" || Label().IsMatch(request.version));
        return makesSense
            ? new Wish(word, request.configurationName, request.playerId, request.version, address!, Order(request.latencies), now.ToUnixTimeSeconds())
            : null;
    }

    // As its server writes it.
    private static string? LabelOf(string address) =>
        ServerAddress.Parse(address) is { } server && IPAddress.TryParse(server.Host, out var machine)
            ? (server with { Host = $"{machine}" }).ToLabel()
            : null;

    private static string[] Order(List<RegionLatency> latencies) =>
        [.. latencies.OrderBy(static entry => entry.milliseconds).Select(static entry => entry.region)];

    [GeneratedRegex(@"\A[A-Za-z0-9]([A-Za-z0-9._-]{0,61}[A-Za-z0-9])?\z")]
    private static partial Regex Label();
}

/// <param name="Server">Its name in the cluster, for which tickets are made out.</param>
internal sealed record Place(string Region, string Server, string Address, int Port);
