/*
 * Settles allocation requests in rounds. `Answer` runs for each HTTP request, puts a `Question` in
 * `waiting` and waits on its task, while the loop in `Run` copies the servers from the store, lets
 * that copy age, takes the whole queue and hands it to `AnswerAll`. Who really gets a server is
 * decided by `ClusterStore.TryChange`, which refuses a change based on an old version; the
 * question then returns to the queue for a later round. Requests are answered only while `Run` is
 * going, so it has to be started beside them.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Vorax.Scenarios.Cluster;

/// <summary>
/// One of several that give servers away side by side. Each sees the servers as they were a moment ago and answers several
/// questions at once, of which each server answers one.
/// </summary>
public sealed class AllocatorCopy(ClusterStore store, TimeSpan batchWait, CancellationToken end)
{
    /// <summary>
    /// Counts refused changes, not rounds: the fifth ends the question. One for which no server
    /// fits ends at once, however few tries it has used.
    /// </summary>
    private const int MostTries = 5;
    /// <summary>
    /// The largest share cut from a wait. A batch wait of 100 ms shrinks to between 70 and 100 ms,
    /// and less the 50 ms of `ViewAge` the first delay lasts 20 to 50 ms.
    /// </summary>
    private const double Unevenness = 0.3;

    /// <summary>So old is what a copy knows of the servers.</summary>
    private static readonly TimeSpan ViewAge = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// Guards `waiting`, which request threads fill while the loop empties it. `view` is read and
    /// replaced by the loop alone and needs no lock.
    /// </summary>
    private readonly Lock turn = new();
    private readonly List<Question> waiting = [];
    private GameServer[] view = [];

    public async Task Run()
    {
        while (!end.IsCancellationRequested)
        {
            // None knows when the others answer, and what they do takes its time.
            var gathering = batchWait * (1 - Random.Shared.NextDouble() * Unevenness) - ViewAge;
            // A batch wait below 50 ms makes the difference negative, so it counts as zero.
            // Cancelling cuts the delay short without an exception, and the round still answers
            // what is waiting before the loop ends.
            await Task.Delay(gathering > TimeSpan.Zero ? gathering : TimeSpan.Zero, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            // Taken before the second delay, while the batch is taken after it: even a question
            // that comes in between is answered from the older picture. Reading the store later
            // would make lost races rare.
            view = [.. store.All];
            await Task.Delay(ViewAge, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Question[] batch;
            lock (turn)
            {
                batch = [.. waiting];
                waiting.Clear();
            }
            AnswerAll(batch);
        }
    }

    public async Task Answer(HttpContext context)
    {
        Request? request;
        try
        {
            request = await JsonSerializer.DeserializeAsync<Request>(context.Request.Body, JsonSerializerOptions.Web);
        }
        catch (JsonException fault)
        {
            await Sidecar.Refuse(context, 400, 3, fault.Message);
            return;
        }
        var question = new Question(request!);
        lock (turn)
            waiting.Add(question);
        // A null result does not tell its reason, `Tries` does: five lost changes give 500, while
        // a question that lost four and then found nothing gives 429.
        switch (await question.Answer.Task.WaitAsync(context.RequestAborted))
        {
            case { } found:
                await Sidecar.Say(context, 200, Describe(found));
                break;
            case null when question.Tries >= MostTries:
                await Sidecar.Refuse(context, 500, 2, "lost to others");
                break;
            default:
                await Sidecar.Refuse(context, 429, 8, "there is no available GameServer to allocate");
                break;
        }
    }

    private void AnswerAll(Question[] batch)
    {
        // `view` does not show what this round has changed, so without these names the next
        // question would choose the same server and lose.
        var given = new HashSet<string>();
        foreach (var question in batch)
        {
            if (Find(question.Request, given) is not { } chosen)
            {
                question.Answer.TrySetResult(null);
                continue;
            }
            // Noted before the outcome is known: if the change is refused, the view is out of date
            // for this server and the rest of the batch would fail on it too.
            given.Add(chosen.Name);
            var next = question.Request.Change(chosen);
            if (store.TryChange(chosen, next))
                question.Answer.TrySetResult(next);
            else if (++question.Tries >= MostTries)
                question.Answer.TrySetResult(null);
            else
            {
                lock (turn)
                    waiting.Add(question);
            }
        }
    }

    private GameServer? Find(Request request, HashSet<string> given)
    {
        // The first selector with a fitting server wins, later ones are only a fallback. No list
        // at all means any ready server; an empty list finds none.
        foreach (var selector in request.GameServerSelectors ?? [new Selector()])
        {
            var fitting = view.Where(server => !given.Contains(server.Name) && selector.Fits(server));
            // Fewest free places means the fullest server: of two with 6 and 13 free, the one with
            // 6 is taken. With other wishes it is whichever comes first in the view.
            if ((request.Priorities is [{ Type: "List", Key: "players", Order: "Ascending" }, ..] && request.Scheduling == "Distributed"
                ? fitting.MinBy(static server => server.Available)
                : fitting.FirstOrDefault()) is { } found)
            {
                return found;
            }
        }
        return null;
    }

    private static JsonObject Describe(GameServer server) => new()
    {
        ["gameServerName"] = server.Name, ["address"] = GameServer.Address, ["ports"] = server.DescribePorts(), ["nodeName"] = "here", ["source"] = "local",
        ["metadata"] = new JsonObject { ["labels"] = GameServer.Map(server.Labels), ["annotations"] = GameServer.Map(server.Annotations) },
        ["counters"] = new JsonObject(), ["lists"] = new JsonObject { ["players"] = server.DescribePlayers() },
    };

    private sealed class Question(Request request)
    {
        public readonly Request Request = request;
        /// <summary>
        /// Without this option the waiting request could continue inside `TrySetResult` and hold up
        /// the rest of the batch.
        /// </summary>
        public readonly TaskCompletionSource<GameServer?> Answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public int Tries;
    }

    private sealed record Request(
        string? Scheduling, Priority[]? Priorities, Selector[]? GameServerSelectors, Dictionary<string, ListChange>? Lists, Metadata? Metadata)
    {
        /// <summary>
        /// Players are added to those already there, and labels and annotations of the same key are
        /// overwritten, so a server that is already allocated can be given again and keeps its
        /// players.
        /// </summary>
        public GameServer Change(GameServer server) => server.With(Lists?.GetValueOrDefault("players")?.AddValues ?? []) with
        {
            State = GameServer.Allocated,
            Labels = server.Labels.SetItems(Metadata?.Labels ?? []),
            Annotations = server.Annotations.SetItems(Metadata?.Annotations ?? []),
        };
    }

    private sealed record Priority(string Type = "Counter", string Key = "", string Order = "");

    private sealed record ListChange(string[]? AddValues);

    private sealed record Metadata(Dictionary<string, string>? Labels, Dictionary<string, string>? Annotations);

    private sealed record ListCondition(string? ContainsValue, int MinAvailable);

    private sealed record Selector(string GameServerState = "READY", Dictionary<string, string>? MatchLabels = null, Dictionary<string, ListCondition>? Lists = null)
    {
        /// <summary>
        /// State ignores case, so "READY" meets `Ready`. A missing label never equals a wanted
        /// value, and of the lists only "players" is looked at.
        /// </summary>
        public bool Fits(GameServer server) => server.State.Equals(GameServerState, StringComparison.OrdinalIgnoreCase)
            && (MatchLabels ?? []).All(label => server.Labels.GetValueOrDefault(label.Key) == label.Value)
            && (Lists?.GetValueOrDefault("players") is not { } condition
                || ((condition.ContainsValue is null || server.Players.Contains(condition.ContainsValue)) && server.Available >= condition.MinAvailable));
    }
}
