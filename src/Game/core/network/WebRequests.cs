using System.Net;
using System.Text;

namespace Vorax;

/// <summary>How the game speaks to addresses outside. Only with those that it was told of, and never for long.</summary>
public static class WebRequests
{
    private const int MostSeconds = 5;
    private const int LargestAnswer = 100_000;

    private static readonly HttpClient client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(10) })
    {
        Timeout = TimeSpan.FromSeconds(MostSeconds),
    };

    /// <summary>Whether nobody on the way can read or change what passes. This machine needs no secrecy with itself.</summary>
    public static bool IsSafe(Uri address) => address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    public static async Task<bool> IsThere(Uri address)
    {
        using var request = new HttpRequestMessage(HttpMethod.Head, address);
        using var answer = await client.SendAsync(request).ConfigureAwait(false);
        return answer.StatusCode == HttpStatusCode.OK;
    }

    /// <summary>Throws when the address is not safe, does not answer, or has more to say than expected.</summary>
    public static async Task<byte[]> Download(Uri address, int mostBytes)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        return await Exchange(request, mostBytes).ConfigureAwait(false);
    }

    /// <summary>Sends JSON, or just asks when there is none, and returns the JSON of the answer.</summary>
    public static async Task<string> Ask(Uri address, string? json = null)
    {
        using var request = new HttpRequestMessage(json is null ? HttpMethod.Get : HttpMethod.Post, address);
        if (json is not null)
            request.Content = AsContent(json);
        return Encoding.UTF8.GetString(await Exchange(request, LargestAnswer).ConfigureAwait(false));
    }

    private static async Task<byte[]> Exchange(HttpRequestMessage request, int mostBytes)
    {
        var address = request.RequestUri!;
        Check(address);
        using var stop = new CancellationTokenSource(TimeSpan.FromSeconds(MostSeconds));
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
        // A safe address may have led on to another.
        Check(answer.RequestMessage!.RequestUri!);
        answer.EnsureSuccessStatusCode();
        await using var body = await answer.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
        byte[] bytes = new byte[mostBytes + 1];
        int count = await body.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false, stop.Token).ConfigureAwait(false);
        return count <= mostBytes ? bytes[..count] : throw new IOException($"{address} holds more than {mostBytes} bytes.");
    }

    public static async Task Send(Uri address, string json)
    {
        Check(address);
        using var content = AsContent(json);
        using var answer = await client.PostAsync(address, content).ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
    }

    private static StringContent AsContent(string json) => new(json, Encoding.UTF8, "application/json");

    private static void Check(Uri address)
    {
        if (!IsSafe(address))
            throw new IOException($"{address} is not safe.");
    }
}
