using System.Globalization;
using System.Text.Json;

namespace Vorax.Multiplayer;

/// <summary>What the sidecar tells of the server that it stands beside.</summary>
/// <param name="Version">Grows with each change.</param>
/// <param name="IsOpen">False once newcomers are kept away.</param>
/// <param name="Address">Where players reach it; none until that is known.</param>
/// <param name="Promise">Changes with each ticket that somebody gets for this server, and begins with his word and a |.</param>
/// <param name="Players">The words on the list: each stands for somebody who has a place here.</param>
public sealed record AgonesGameServer(
    string Name, ulong Version, bool IsAllocated, bool IsOpen, ServerAddress? Address, string MatchmakerData, string Promise, IReadOnlySet<string> Players)
{
    /// <summary>Written by the matchmaker when it allocates the server.</summary>
    public const string DataAnnotation = "vorax/matchmaker-data";
    public const string PromiseAnnotation = "vorax/promise";
    private const string OpenLabel = "agones.dev/sdk-" + AgonesHosting.OpenLabel;
    private const string GamePort = "game";

    /// <param name="line">A line of the stream, or the answer to a question.</param>
    /// <returns>None when it tells of something else.</returns>
    public static AgonesGameServer? Read(string line)
    {
        if (line.Length == 0)
            return null;
        using var document = JsonDocument.Parse(line);
        var server = Find(document.RootElement, "result") ?? document.RootElement;
        if (Find(server, "object_meta") is not { } about)
            return null;
        var status = Find(server, "status");
        var annotations = Find(about, "annotations");
        string data = TextOf(annotations, DataAnnotation);
        return new AgonesGameServer(
            TextOf(about, "name"), ulong.TryParse(TextOf(about, "resource_version"), CultureInfo.InvariantCulture, out ulong version) ? version : 0,
            TextOf(status, "state") == "Allocated", TextOf(Find(about, "labels"), OpenLabel) != AgonesHosting.Closed,
            ReadAddress(status), data == "" ? "{}" : data, TextOf(annotations, PromiseAnnotation), ReadPlayers(status));
    }

    private static ServerAddress? ReadAddress(JsonElement? status)
    {
        string host = TextOf(status, "address");
        foreach (var port in ItemsOf(Find(status, "ports")))
        {
            if (host != "" && TextOf(port, "name") == GamePort && Find(port, "port") is { ValueKind: JsonValueKind.Number } number && number.TryGetInt32(out int value))
                return new ServerAddress(host, value);
        }
        return null;
    }

    private static HashSet<string> ReadPlayers(JsonElement? status) =>
    [
        .. ItemsOf(Find(Find(Find(status, "lists"), AgonesHosting.PlayerList), "values"))
            .Where(static word => word.ValueKind == JsonValueKind.String).Select(static word => word.GetString()!),
    ];

    private static JsonElement? Find(JsonElement? from, string name) =>
        from is { ValueKind: JsonValueKind.Object } parent && parent.TryGetProperty(name, out var found) ? found : null;

    private static string TextOf(JsonElement? from, string name) =>
        Find(from, name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";

    private static IEnumerable<JsonElement> ItemsOf(JsonElement? from) => from is { ValueKind: JsonValueKind.Array } list ? list.EnumerateArray() : [];
}
