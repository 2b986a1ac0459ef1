using System.Net;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Vorax.Multiplayer;

/// <summary>The sidecar's REST interface. Orders go out one after the other; the sidecar may come up later than the server.</summary>
internal sealed class AgonesSidecar : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(5);

    private readonly HttpClient client;
    private readonly CancellationTokenSource end = new();
    private readonly Channel<Order> orders = Channel.CreateUnbounded<Order>();
    private readonly Task sending;
    private Task health = Task.CompletedTask;
    private Task question = Task.CompletedTask;
    private bool isWell = true;

    public AgonesSidecar(Uri address)
    {
        client = new HttpClient { BaseAddress = address, Timeout = Timeout.InfiniteTimeSpan };
        sending = Task.Run(SendOrders);
    }

    /// <param name="path">Of the operation.</param>
    /// <param name="content">Its record.</param>
    /// <param name="done">Called on another thread with none, or with what went wrong; without it a failure is a warning.</param>
    public void Post(string path, object content, Action<string?>? done = null) => Add(new Order(HttpMethod.Post, path, content, done));

    /// <summary>Changes what the cluster sees of this server.</summary>
    public void SetLabel(string key, string value) => Add(new Order(HttpMethod.Put, "/metadata/label", new Label { key = key, value = value }));

    /// <param name="operation">addValue or removeValue.</param>
    public void ChangeList(string list, string operation, string value) =>
        Add(new Order(HttpMethod.Post, $"/v1beta1/lists/{list}:{operation}", new ListEntry { value = value }) { IsForList = true });

    /// <summary>Sent at once, and not again when it fails: the next one follows soon.</summary>
    public void PostHealth()
    {
        if (health.IsCompleted)
            health = Task.Run(SendHealth);
    }

    /// <param name="onChange">Called on another thread with the server as it is, and after each change.</param>
    public void Watch(Action<AgonesGameServer> onChange) => _ = Task.Run(() => KeepWatching(onChange));

    /// <param name="onAnswer">Called on another thread with the server as it is, if an answer comes.</param>
    public void Ask(Action<AgonesGameServer> onAnswer)
    {
        if (question.IsCompleted)
            question = Task.Run(() => AskOnce(onAnswer));
    }

    public void Dispose()
    {
        orders.Writer.TryComplete();
        // Whatever it ended with is in the log already.
        Task.WhenAny(sending, Task.Delay(LongestFarewell)).Wait();
        end.Cancel();
    }

    private void Add(Order order) => orders.Writer.TryWrite(order);

    private async Task SendOrders()
    {
        await foreach (var order in orders.Reader.ReadAllAsync(end.Token).ConfigureAwait(false))
        {
            string? failure = await Send(order).ConfigureAwait(false);
            if (order.Done is not null)
                order.Done(failure);
            else if (failure is not null)
                Log.Warning(failure);
        }
    }

    private async Task<string?> Send(Order order)
    {
        string json = Records.ToJson(order.Content, isCompact: true);
        while (true)
        {
            try
            {
                using var request = new HttpRequestMessage(order.Method, order.Path) { Content = new StringContent(json, Encoding.UTF8, "application/json") };
                using var answer = await client.SendAsync(request, end.Token).ConfigureAwait(false);
                // The list is full, has the word or lacks it: that stays so, however often one asks.
                if (answer.StatusCode == HttpStatusCode.InternalServerError && order.IsForList)
                    return null;
                if ((int)answer.StatusCode < 500)
                    return answer.IsSuccessStatusCode ? null : $"The sidecar refuses {order.Path}: {answer.StatusCode}";
            }
            catch (HttpRequestException)
            {
                // It is not up yet.
            }
            await Task.Delay(Pause, end.Token).ConfigureAwait(false);
        }
    }

    private async Task SendHealth()
    {
        bool arrived = false;
        try
        {
            using var content = new StringContent("{}", Encoding.UTF8, "application/json");
            using var answer = await client.PostAsync("/health", content, end.Token).ConfigureAwait(false);
            arrived = answer.IsSuccessStatusCode;
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException)
        {
            // Told below.
        }
        if (arrived != isWell && !end.IsCancellationRequested)
            Log.Warning(arrived ? "The sidecar hears the server again." : "The sidecar does not hear the server.");
        isWell = arrived;
    }

    private async Task AskOnce(Action<AgonesGameServer> onAnswer)
    {
        try
        {
            if (AgonesGameServer.Read(await client.GetStringAsync("/gameserver", end.Token).ConfigureAwait(false)) is { } server)
                onAnswer(server);
        }
        catch (Exception fault) when (fault is HttpRequestException or JsonException or OperationCanceledException)
        {
            Log.Debug($"The sidecar does not answer: {fault.Message}");
        }
    }

    private async Task KeepWatching(Action<AgonesGameServer> onChange)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                using var stream = new StreamReader(await client.GetStreamAsync("/watch/gameserver", end.Token).ConfigureAwait(false));
                while (await stream.ReadLineAsync(end.Token).ConfigureAwait(false) is { } line)
                {
                    if (AgonesGameServer.Read(line) is { } server)
                        onChange(server);
                }
            }
            catch (Exception fault) when (fault is HttpRequestException or IOException or JsonException)
            {
                Log.Debug($"The sidecar's news broke off: {fault.Message}");
            }
            catch (OperationCanceledException)
            {
                return;
            }
            await Task.WhenAny(Task.Delay(Pause, end.Token)).ConfigureAwait(false);
        }
    }

    private sealed record Order(HttpMethod Method, string Path, object Content, Action<string?>? Done = null)
    {
        public bool IsForList { get; init; }
    }

    private sealed class Label
    {
        public string key = "";
        public string value = "";
    }

    private sealed class ListEntry
    {
        public string value = "";
    }
}
