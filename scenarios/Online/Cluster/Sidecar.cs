/*
 * Answers the HTTP calls that a game server makes to its sidecar, backed by the shared
 * ClusterStore. Answer serves reads directly and passes changes to Take, which records each as a
 * function in the list of notes. The first note starts Store, which waits, applies the notes in
 * order to the stored server and clears them. Reads of the player list go through Noted and so
 * include pending notes, while the server's description and the stream show the stored state
 * alone.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;

namespace Vorax.Scenarios.Cluster;

/// <summary>
/// Stands beside one game server and speaks for it. What it is told is noted at once and stored half a second later, or later still
/// when the server was changed meanwhile: until then neither the stream nor an allocator knows of it.
/// </summary>
public sealed partial class Sidecar(ClusterStore store, string name)
{
    private const string PlayerList = "/v1beta1/lists/players";
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.5);

    /// <summary>A change so soon after the first line of a stream is not told.</summary>
    private static readonly TimeSpan Gap = TimeSpan.FromMilliseconds(20);

    /// <summary>
    /// Guards the notes. ChangeList calls Noted and Note while it holds this, which works because
    /// the lock may be entered again by the same thread.
    /// </summary>
    private readonly Lock turn = new();
    /// <summary>
    /// Functions rather than finished states, so they can be applied again to a newer server when
    /// storing fails. While a Store is waiting the list is not empty.
    /// </summary>
    private readonly List<Func<GameServer, GameServer>> notes = [];

    /// <summary>All calls but those that only ask or say that the server is well, in order.</summary>
    public ConcurrentQueue<string> Heard { get; } = [];

    /// <summary>
    /// A field and not a property, because Interlocked.Increment needs a reference to it.
    /// </summary>
    public int HealthReports;

    /// <summary>
    /// Counts from the creation of this object until the first report comes in.
    /// </summary>
    public long LastHealth { get; private set; } = Environment.TickCount64;

    /// <summary>True while nobody can speak with it.</summary>
    public bool IsDown { get; set; }

    public async Task Answer(HttpContext context)
    {
        if (IsDown)
        {
            // Cuts the connection without any status, so the caller sees a broken call and not an
            // error answer.
            context.Abort();
            return;
        }
        string path = context.Request.Path.Value!;
        switch (context.Request.Method, path)
        {
            case ("GET", "/watch/gameserver"):
                await Stream(context);
                return;
            case ("GET", "/gameserver"):
                // Reads the store and not the notes: after "/ready" this still shows the old state
                // for at least half a second. An unknown server gives an empty object.
                await Say(context, 200, store.Find(name)?.Describe() ?? []);
                return;
            case ("GET", PlayerList):
                await Say(context, 200, Noted().DescribePlayers());
                return;
            case ("GET", _):
                await Refuse(context, 404, 5, "Not Found");
                return;
        }
        using var reader = new StreamReader(context.Request.Body);
        string body = await reader.ReadToEndAsync();
        if (path == "/health")
        {
            // A report with an empty body is refused with 400, yet it still counts and renews the
            // time.
            Interlocked.Increment(ref HealthReports);
            LastHealth = Environment.TickCount64;
            await Say(context, body == "" ? 400 : 200, []);
            return;
        }
        // Noted before the call is judged, so refused calls stand in the queue as well.
        Heard.Enqueue($"{context.Request.Method} {path} {body}");
        await Take(context, path, JsonSerializer.Deserialize<Order>(body, JsonSerializerOptions.Web)!);
    }

    private async Task Take(HttpContext context, string path, Order order)
    {
        switch (path)
        {
            case "/ready":
                Note(static server => server with { State = GameServer.Ready });
                await Say(context, 200, []);
                break;
            case "/shutdown":
                Note(static server => server with { State = GameServer.Shutdown });
                await Say(context, 200, []);
                break;
            // Must come before the plain case of the same path, which would otherwise take invalid
            // values too.
            case "/metadata/label" when !LabelValue().IsMatch(order.Value):
                await Refuse(context, 400, 3, "invalid label value");
                break;
            case "/metadata/label":
                Note(server => server with { Labels = server.Labels.SetItem("agones.dev/sdk-" + order.Key, order.Value) });
                await Say(context, 200, []);
                break;
            case PlayerList + ":addValue":
                await ChangeList(context, static (players, word) => players.Available > 0 && !players.Players.Contains(word), server => server.With([order.Value]), order.Value);
                break;
            case PlayerList + ":removeValue":
                await ChangeList(context, static (players, word) => players.Players.Contains(word), server => server with { Players = server.Players.Remove(order.Value) }, order.Value);
                break;
            default:
                await Refuse(context, 404, 5, "Not Found");
                break;
        }
    }

    private Task ChangeList(HttpContext context, Func<GameServer, string, bool> isPossible, Func<GameServer, GameServer> change, string word)
    {
        // The test and the note share one turn. With one place left and two players added at once,
        // the second sees the first one's note and is refused.
        lock (turn)
        {
            if (!isPossible(Noted(), word))
                return Refuse(context, 500, 2, "the list is full, or it is there already, or it is not");
            Note(change);
        }
        return Say(context, 200, Noted().DescribePlayers());
    }

    private GameServer Noted()
    {
        // Starts from the stored server and applies the notes from oldest to newest. A server that
        // the store no longer has counts as shut down.
        lock (turn)
            return notes.Aggregate(store.Find(name) ?? new GameServer(name, 0, GameServer.Shutdown), static (server, note) => note(server));
    }

    private void Note(Func<GameServer, GameServer> change)
    {
        lock (turn)
        {
            notes.Add(change);
            // Later notes join the Store that already waits: one made at 0 s and another at 0.3 s
            // are both stored at 0.5 s.
            if (notes.Count == 1)
                _ = Task.Run(Store);
        }
    }

    private async Task Store()
    {
        while (true)
        {
            await Task.Delay(Delay);
            // Read outside the turn, so the server may change before the attempt below. Nothing
            // remains to be stored once it is gone.
            if (store.Find(name) is not { } known)
                return;
            lock (turn)
            {
                // A refused change keeps the notes, and the loop applies them to the newer server
                // after another full delay.
                if (!store.TryChange(known, notes.Aggregate(known, static (server, note) => note(server))))
                    continue;
                // Cleared in the same turn as the change, so no note can slip in between and be
                // lost.
                notes.Clear();
                return;
            }
        }
    }

    private async Task Stream(HttpContext context)
    {
        // Takes changes from the store's event without waiting, so a slow reader of the stream
        // does not hold up whoever changed the server.
        var lines = Channel.CreateUnbounded<GameServer>();
        if (store.Find(name) is { } present)
            await Tell(context, present);
        await Task.Delay(Gap);
        // Subscribed only after the pause, which is why a change made during it never reaches this
        // stream.
        store.Changed += Add;
        try
        {
            // The channel is never completed, so this loop ends when the request is aborted or
            // writing fails.
            await foreach (var server in lines.Reader.ReadAllAsync(context.RequestAborted))
                await Tell(context, server);
        }
        catch (OperationCanceledException)
        {
            // The server has heard enough.
        }
        finally
        {
            store.Changed -= Add;
        }

        void Add(GameServer server)
        {
            if (server.Name == name)
                lines.Writer.TryWrite(server);
        }
    }

    private static async Task Tell(HttpContext context, GameServer server)
    {
        await context.Response.WriteAsync(new JsonObject { ["result"] = server.Describe() }.ToJsonString() + "\n", context.RequestAborted);
        // Flushed after each line; otherwise a line could stay in the buffer while the stream
        // remains open.
        await context.Response.Body.FlushAsync(context.RequestAborted);
    }

    internal static Task Say(HttpContext context, int status, JsonObject answer)
    {
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json";
        return context.Response.WriteAsync(answer.ToJsonString());
    }

    internal static Task Refuse(HttpContext context, int status, int code, string why) =>
        Say(context, status, new JsonObject { ["code"] = code, ["message"] = why, ["details"] = new JsonArray() });

    /// <summary>
    /// Allows an empty value or 1 to 63 characters (1 + 61 + 1) that begin and end with a letter or
    /// digit: "a-b" passes, "a-" does not. The closing \z also refuses a line break at the end.
    /// </summary>
    [GeneratedRegex(@"\A([A-Za-z0-9]([A-Za-z0-9._-]{0,61}[A-Za-z0-9])?)?\z")]
    private static partial Regex LabelValue();

    /// <summary>
    /// The defaults stand in for fields that the body leaves out, so "{}" gives two empty texts.
    /// </summary>
    private sealed record Order(string Key = "", string Value = "");
}
