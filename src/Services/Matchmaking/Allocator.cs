using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using System.Text.Json.Serialization;
using Vorax.Engine;

namespace Vorax.Services.Matchmaking;

/// <summary>The one in a region who gives servers away.</summary>
internal sealed class Allocator : IDisposable
{
    // It gathers questions for half a second before it answers them.
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(2);

    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    private readonly Uri address;
    private readonly HttpClient client;

    /// <param name="own">What it wants to see of whoever asks.</param>
    /// <param name="authority">The file that holds who vouches for it; empty: whom this machine trusts anyway.</param>
    public Allocator(RegionSettings region, RenewedCertificate? own, string authority)
    {
        Region = region.name;
        Namespace = region.space;
        if (!Uri.TryCreate(region.allocator, UriKind.Absolute, out var parsed) || !WebRequests.IsSafe(parsed))
            throw new StartFailure($"The allocator of {region.name} needs an https address, not \"{region.allocator}\".");
        address = new Uri(parsed, "/gameserverallocation");
        var handler = new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5), AllowAutoRedirect = false };
        if (own is not null)
            handler.SslOptions.LocalCertificateSelectionCallback = (_, _, _, _, _) => own.Present;
        if (authority != "")
            handler.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, errors) => IsVouchedFor(shown, errors, authority);
        client = new HttpClient(handler) { Timeout = LongestAnswer };
    }

    public string Region { get; }

    public string Namespace { get; }

    /// <returns>None when no server fits, or when others were faster: both may be otherwise half a second later.</returns>
    public async Task<Allocation?> Ask(AllocationRequest request, CancellationToken end)
    {
        try
        {
            using var answer = await client.PostAsJsonAsync(address, request, Json, end);
            if (answer.IsSuccessStatusCode)
                return await answer.Content.ReadFromJsonAsync<Allocation>(Json, end);
            string why = await answer.Content.ReadAsStringAsync(end);
            Log.Write((int)answer.StatusCode is 429 or 409 or 500 ? LogLevel.Debug : LogLevel.Warning, $"The allocator of {Region} says {(int)answer.StatusCode}: {why}", about: null);
        }
        catch (Exception fault) when (fault is HttpRequestException or JsonException or OperationCanceledException)
        {
            // The place may be taken all the same: who asks again with the same word finds it.
            if (!end.IsCancellationRequested)
                Log.Warning($"The allocator of {Region} does not answer: {fault.Message}");
        }
        return null;
    }

    public void Dispose() => client.Dispose();

    // The file is read for each new connection, for it may be renewed at any time.
    private static bool IsVouchedFor(X509Certificate? shown, SslPolicyErrors errors, string authority)
    {
        if (shown is null || (errors & ~SslPolicyErrors.RemoteCertificateChainErrors) != 0)
            return false;
        using var chain = new X509Chain();
        chain.ChainPolicy.TrustMode = X509ChainTrustMode.CustomRootTrust;
        chain.ChainPolicy.RevocationMode = X509RevocationMode.NoCheck;
        chain.ChainPolicy.CustomTrustStore.ImportFromPemFile(authority);
        using var certificate = new X509Certificate2(shown);
        return chain.Build(certificate);
    }
}
