using System.Globalization;
using System.Text;
using System.Text.Json;
using static Vorax.Campaign.RemoteConfigResponse;

namespace Vorax.Campaign;

/// <summary>
/// Values that can change without a new version of the game: one JSON document at an address, kept for days without a
/// network. What it does not say of the weekly challenge follows from the calendar.
/// </summary>
public sealed class RemoteConfigData : ManagedObject
{
    private const string CacheFile = "RemoteConfig.json";
    private const int LargestDocument = 65536;

    private JsonElement document;

    /// <summary>What holds as long as no address says otherwise.</summary>
    public string builtInValues = "{}";

    public static RemoteConfigData Instance => Get<RemoteConfigData>();

    public bool isDataFetched { get; private set; }

    public RemoteConfigResponse configResponse { get; private set; } = new(ConfigOrigin.Default, ConfigRequestStatus.None);

    public SerializableEndlessLevelData weeklyLevelData { get; private set; } = new();

    public SerializableEndlessLevelData lastWeeklyLevelData { get; private set; } = new();

    /// <summary>In universal time.</summary>
    public DateTime weeklyLevelEndDate { get; private set; }

    /// <summary>0: the platform has none for this week.</summary>
    public long weeklyLevelChallengeId { get; private set; }

    public string updatesMenuText { get; private set; } = "";

    protected override void Initialize() => Fetch();

    protected override void Cleanup() => isDataFetched = false;

    /// <summary>Asks anew. Until the answer is there, or it is clear that none will come, nothing counts as fetched.</summary>
    public void Fetch()
    {
        isDataFetched = false;
        if (ServiceAddresses.Parse(ServiceAddresses.Instance.configuration) is { } address && PlatformManager.Instance is { } platform)
            platform.Ask(new ValueTask<byte[]>(WebRequests.Download(address, LargestDocument)), Take);
        else
            Complete(ConfigOrigin.Cached, ConfigRequestStatus.Success, builtInValues);
    }

    /// <summary>A text of the document; empty where there is none.</summary>
    public string GetString(string key) =>
        document.ValueKind == JsonValueKind.Object && document.TryGetProperty(key, out var value)
            ? value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText()
            : "";

    private void Take(PlatformAnswer<byte[]> answer)
    {
        if (answer.Data is { } bytes && Encoding.UTF8.GetString(bytes) is var text && IsDocument(text))
        {
            Keep(text);
            Log.Info("New settings loaded this session; update values accordingly.");
            Complete(ConfigOrigin.Remote, ConfigRequestStatus.Success, text);
            return;
        }
        Log.Warning($"The remote configuration cannot be read: {answer.Error ?? "it is no JSON object"}");
        Log.Info("No settings loaded this session; using cached values from a previous session.");
        Complete(ConfigOrigin.Cached, ConfigRequestStatus.Failed, World.Current.Storage.Read(CacheFile) ?? builtInValues);
    }

    private static void Keep(string text)
    {
        try
        {
            World.Current.Storage.Write(CacheFile, text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{CacheFile} cannot be written: {fault.Message}");
        }
    }

    private void Complete(ConfigOrigin origin, ConfigRequestStatus status, string text)
    {
        configResponse = new RemoteConfigResponse(origin, status);
        document = Parse(text);
        var today = DateTime.UtcNow;
        weeklyLevelData = ReadLevel("Weekly Level", WeeklyCalendar.LevelOf(today));
        lastWeeklyLevelData = ReadLevel("Last Weekly Level", WeeklyCalendar.LevelOf(today.AddDays(-7)));
        const DateTimeStyles universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        weeklyLevelEndDate = DateTime.TryParse(GetString("Weekly Level End Date"), CultureInfo.InvariantCulture, universal, out var end)
            ? end
            : WeeklyCalendar.EndOf(today);
        weeklyLevelChallengeId = long.TryParse(GetString("Weekly Level Challenge ID"), CultureInfo.InvariantCulture, out long id) ? id : 0;
        updatesMenuText = GetString("Updates Menu Text");
        isDataFetched = true;
    }

    private SerializableEndlessLevelData ReadLevel(string key, SerializableEndlessLevelData ofCalendar)
    {
        string text = GetString(key);
        if (!IsDocument(text))
            return ofCalendar;
        var level = new SerializableEndlessLevelData();
        Records.Overlay(text, level);
        return level;
    }

    private static bool IsDocument(string text) => Parse(text).ValueKind == JsonValueKind.Object;

    private static JsonElement Parse(string text)
    {
        try
        {
            using var parsed = JsonDocument.Parse(text);
            return parsed.RootElement.Clone();
        }
        catch (JsonException)
        {
            return default;
        }
    }
}
