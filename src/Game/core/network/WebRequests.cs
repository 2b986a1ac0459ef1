using System.Net;

namespace Vorax;

/// <summary>How the game speaks to addresses outside. Only with those that it was told of, and never for long.</summary>
public static class WebRequests
{
    private const int MostSeconds = 5;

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
        Check(address);
        using var stop = new CancellationTokenSource(TimeSpan.FromSeconds(MostSeconds));
        using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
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
        using var content = new StringContent(json, System.Text.Encoding.UTF8, "application/json");
        using var answer = await client.PostAsync(address, content).ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
    }

    private static void Check(Uri address)
    {
        if (!IsSafe(address))
            throw new IOException($"{address} is not safe.");
    }
}
