using System.Text.Json;

namespace Vorax.Multiplayer;

/// <summary>What the sidecar tells of the server that it stands beside.</summary>
public sealed record AgonesGameServer(string Name, bool IsAllocated, string MatchmakerData)
{
    /// <summary>Written by the broker when it allocates the server.</summary>
    private const string Annotation = "vorax/matchmaker-data";

    /// <returns>None when the line tells of something else.</returns>
    public static AgonesGameServer? Read(string line)
    {
        if (line.Length == 0)
            return null;
        using var document = JsonDocument.Parse(line);
        if (!Find(document.RootElement, "result", out var server) || !Find(server, "object_meta", out var about))
            return null;
        bool isAllocated = Find(server, "status", out var status) && TextOf(status, "state") == "Allocated";
        string data = Find(about, "annotations", out var annotations) ? TextOf(annotations, Annotation) : "";
        return new AgonesGameServer(TextOf(about, "name"), isAllocated, data == "" ? "{}" : data);
    }

    private static bool Find(JsonElement from, string name, out JsonElement found)
    {
        found = default;
        return from.ValueKind == JsonValueKind.Object && from.TryGetProperty(name, out found);
    }

    private static string TextOf(JsonElement from, string name) =>
        Find(from, name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : "";
}
