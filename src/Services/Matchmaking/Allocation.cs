using System.Text.Json.Serialization;

namespace Vorax.Services.Matchmaking;

/// <summary>A question to an allocator: the first selector that fits any server wins, and the player's word goes on its list.</summary>
internal sealed record AllocationRequest(
    string Namespace, IReadOnlyList<Selector> GameServerSelectors, [property: JsonPropertyName("lists")] Dictionary<string, ListChange> Changes, Metadata? Metadata)
{
    // The fullest first. Packed, the usual way, would look at the load of whole machines before.
    public string Scheduling => "Distributed";

    public IReadOnlyList<Priority> Priorities { get; } = [new("List", Allocation.PlayerList, "Ascending")];
}

internal sealed record Selector(string GameServerState, Dictionary<string, string> MatchLabels, Dictionary<string, ListCondition> Lists);

/// <param name="ContainsValue">A word that must be on the list.</param>
/// <param name="MinAvailable">Places that must be left.</param>
internal sealed record ListCondition(string? ContainsValue = null, int? MinAvailable = null);

internal sealed record ListChange(IReadOnlyList<string> AddValues);

internal sealed record Priority(string Type, string Key, string Order);

internal sealed record Metadata(Dictionary<string, string> Labels, Dictionary<string, string> Annotations);

/// <summary>The server that an allocator found, as it is with the new player.</summary>
internal sealed record Allocation(string GameServerName, string Address, IReadOnlyList<Allocation.Opening> Ports, Dictionary<string, Allocation.Words> Lists)
{
    public const string PlayerList = "players";

    private const string GamePort = "game";

    public int Port => Ports.FirstOrDefault(static port => port.Name == GamePort)?.Port ?? 0;

    public bool Holds(string word) => Lists.TryGetValue(PlayerList, out var players) && players.Values.Contains(word);

    internal sealed record Opening(string Name, int Port);

    internal sealed record Words(IReadOnlyList<string> Values);
}
