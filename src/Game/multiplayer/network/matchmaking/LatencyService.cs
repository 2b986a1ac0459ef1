using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;

namespace Vorax.Multiplayer;

/// <summary>Measures how far away the regions are in which online servers run.</summary>
/// <param name="pingCount">Pings for each region; 0 or less: the usual number.</param>
/// <param name="endpoint">Name of the machine to ask in a region, {0} standing for the region.</param>
public class LatencyService(int pingCount, string endpoint)
{
    public const int DefaultPingCount = 5;

    private const int MostMilliseconds = 2000;

    public static readonly IReadOnlyList<string> cloudRegions = ["us-east-1", "us-west-2", "ap-southeast-2", "eu-west-1"];

    public readonly int pingCount = pingCount > 0 ? pingCount : DefaultPingCount;

    /// <summary>Average round trip in whole milliseconds by region. A region that does not answer is left out.</summary>
    public async Task<Dictionary<string, int>> GetLatencies(IReadOnlyList<string>? regions)
    {
        if (regions is not { Count: > 0 })
        {
            var fault = new ArgumentException("Invalid parameters");
            Report(fault);
            throw fault;
        }
        var latencies = new Dictionary<string, int>();
        // One after the other: they would slow each other down.
        foreach (string region in regions)
            await CalculateLatencyForRegion(latencies, region).ConfigureAwait(false);
        return latencies;
    }

    public string GetEndpointFromRegion(string region) => string.Format(CultureInfo.InvariantCulture, endpoint, region);

    public async Task CalculateLatencyForRegion(Dictionary<string, int> latencies, string region)
    {
        try
        {
            string address = GetEndpointFromRegion(region);
            int sum = 0;
            for (int i = 0; i < pingCount; i++)
                sum += (await SendPingAsync(address).ConfigureAwait(false)).RoundtripTime;
            latencies.Add(region, sum / pingCount);
        }
        catch (Exception fault)
        {
            Report(fault);
        }
    }

    public virtual async Task<PingResult> SendPingAsync(string hostNameOrAddress)
    {
        var addresses = await Dns.GetHostAddressesAsync(hostNameOrAddress).ConfigureAwait(false);
        if (addresses.Length == 0)
            throw new IOException("DNS Lookup failed");
        var address = addresses[0].IsIPv4MappedToIPv6 ? addresses[0].MapToIPv4() : addresses[0];
        using var ping = new Ping();
        var reply = await ping.SendPingAsync(address, MostMilliseconds).ConfigureAwait(false);
        return reply.Status == IPStatus.Success
            ? new PingResult((int)reply.RoundtripTime)
            : throw new IOException($"{hostNameOrAddress} does not answer: {reply.Status}");
    }

    private static void Report(Exception fault) => Log.Error($"{fault.GetType().Name} {fault.Message}");

    /// <param name="RoundtripTime">In milliseconds.</param>
    public readonly record struct PingResult(int RoundtripTime);
}
