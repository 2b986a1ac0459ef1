using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorax.Campaign;

/// <summary>A service at an address that takes one event at a time, as JSON.</summary>
/// <param name="user">A number that stands for this copy of the game and leads to nobody.</param>
public sealed class AnalyticsService(Uri address, string key, string user) : IAnalyticsSink
{
    /// <summary>What comes while so many are still on their way is dropped.</summary>
    private const int MostUnderWay = 8;

    private static readonly JsonSerializerOptions ByName = new()
    {
        Converters = { new JsonStringEnumConverter() },
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    /// <summary>What belongs to one run of the program.</summary>
    private readonly string session = Guid.NewGuid().ToString("N");

    private readonly Dictionary<string, object> userProperties = new() { ["latest_app_version"] = Build.Version };

    private int underWay;

    /// <summary>Choices go by their names.</summary>
    public static string ToJson(object record) => JsonSerializer.Serialize(record, ByName);

    public void Log(string name, IReadOnlyDictionary<string, object> properties)
    {
        if (Interlocked.Increment(ref underWay) > MostUnderWay)
            Interlocked.Decrement(ref underWay);
        else
            _ = Send(ToJson(new Dictionary<string, object>
            {
                ["api_key"] = key, ["event"] = name, ["user_id"] = user, ["session_id"] = session, ["user_properties"] = userProperties, ["properties"] = properties,
            }));
    }

    private async Task Send(string report)
    {
        try
        {
            await WebRequests.Send(address, report).ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is IOException or HttpRequestException or OperationCanceledException)
        {
            Engine.Log.Debug($"A report of use was lost: {fault.Message}");
        }
        finally
        {
            Interlocked.Decrement(ref underWay);
        }
    }
}
