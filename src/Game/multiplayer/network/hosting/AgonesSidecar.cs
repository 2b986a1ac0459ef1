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
    private bool isWell = true;

    public AgonesSidecar(Uri address)
    {
        client = new HttpClient { BaseAddress = address, Timeout = Timeout.InfiniteTimeSpan };
        sending = Task.Run(SendOrders);
    }

    /// <param name="path">Of the operation.</param>
    /// <param name="content">Its record.</param>
    /// <param name="done">Called on another thread with none, or with what went wrong; without it a failure is a warning.</param>
    public void Post(string path, object content, Action<string?>? done = null) =>
        orders.Writer.TryWrite(new Order(path, Records.ToJson(content, isCompact: true), done));

    /// <summary>Sent at once, and not again when it fails: the next one follows soon.</summary>
    public void PostHealth()
    {
        if (health.IsCompleted)
            health = Task.Run(SendHealth);
    }

    /// <param name="onChange">Called on another thread with the server as it is, and after each change.</param>
    public void Watch(Action<AgonesGameServer> onChange) => _ = Task.Run(() => KeepWatching(onChange));

    public void Dispose()
    {
        orders.Writer.TryComplete();
        // Whatever it ended with is in the log already.
        Task.WhenAny(sending, Task.Delay(LongestFarewell)).Wait();
        end.Cancel();
    }

    private async Task SendOrders()
    {
        await foreach (var order in orders.Reader.ReadAllAsync(end.Token).ConfigureAwait(false))
        {
            string? failure = await Send(order).ConfigureAwait(false);
            if (order.Done is not null)
                order.Done(failure);
            else if (failure is not null)
                Debug.LogWarning(failure);
        }
    }

    private async Task<string?> Send(Order order)
    {
        while (true)
        {
            try
            {
                using var content = new StringContent(order.Json, Encoding.UTF8, "application/json");
                using var answer = await client.PostAsync(order.Path, content, end.Token).ConfigureAwait(false);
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
            Debug.LogWarning(arrived ? "The sidecar hears the server again." : "The sidecar does not hear the server.");
        isWell = arrived;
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

    private readonly record struct Order(string Path, string Json, Action<string?>? Done);
}
