/*
 * Holds the state of one game server as an immutable value and writes it as JSON for sidecars and
 * allocators. Changes are made with `with` or `With` on a copy and count only once
 * `ClusterStore.TryChange` has put that copy in place of the old one. Whoever holds an older copy
 * can go on reading it, but its version gives it away when he tries to change it.
 */
using System.Collections.Immutable;
using System.Text.Json.Nodes;

namespace Vorax.Scenarios.Cluster;

/// <summary>A game server as the cluster knows it: each change makes a new one with a higher version.</summary>
public sealed record GameServer(string Name, int Port, string State)
{
    public const string Scheduled = "Scheduled";
    public const string Ready = "Ready";
    public const string Allocated = "Allocated";
    public const string Shutdown = "Shutdown";
    public const string Unhealthy = "Unhealthy";
    public const int Capacity = 16;
    public const string Address = "127.0.0.1";

    /// <summary>
    /// Starts at 0. `ClusterStore.TryChange` sets it to the known version plus one, whatever the
    /// new record carried.
    /// </summary>
    public int Version { get; init; }

    /// <summary>
    /// Empty rather than null, so that callers can add to it or look things up without a check.
    /// </summary>
    public ImmutableDictionary<string, string> Labels { get; init; } = ImmutableDictionary<string, string>.Empty;

    public ImmutableDictionary<string, string> Annotations { get; init; } = ImmutableDictionary<string, string>.Empty;

    public ImmutableList<string> Players { get; init; } = [];

    public int Available => Capacity - Players.Count;

    public bool IsUsable => State is Ready or Allocated;

    /// <summary>What is there already or has no place any more is left out without a word.</summary>
    public GameServer With(IEnumerable<string> players)
    {
        var list = Players;
        foreach (string word in players)
        {
            // Tested against the growing list, so a name given twice counts once. With 15 players,
            // adding "a" and "b" keeps only "a"; if "a" was there already, "b" gets the last
            // place.
            if (list.Count < Capacity && !list.Contains(word))
                list = list.Add(word);
        }
        return this with { Players = list };
    }

    /// <summary>As the sidecar tells it.</summary>
    public JsonObject Describe() => new()
    {
        ["object_meta"] = new JsonObject { ["name"] = Name, ["resource_version"] = $"{Version}", ["labels"] = Map(Labels), ["annotations"] = Map(Annotations) },
        ["status"] = new JsonObject
        {
            ["state"] = State, ["address"] = Address, ["addresses"] = new JsonArray(),
            ["ports"] = DescribePorts(), ["lists"] = new JsonObject { ["players"] = DescribePlayers() },
        },
    };

    /// <summary>
    /// Built anew on each call, because a JSON node can have only one parent and both `Describe`
    /// and the allocator's answer put it into their own tree.
    /// </summary>
    public JsonArray DescribePorts() => [new JsonObject { ["name"] = "game", ["port"] = Port }];

    /// <summary>
    /// The capacity is written as text, "16", whereas the port above is a number.
    /// </summary>
    public JsonObject DescribePlayers() => new()
    {
        ["capacity"] = $"{Capacity}", ["values"] = new JsonArray([.. Players.Select(static word => (JsonNode)word)]),
    };

    public static JsonObject Map(ImmutableDictionary<string, string> values) =>
        new(values.Select(static pair => KeyValuePair.Create(pair.Key, (JsonNode?)pair.Value)));
}
