using System.Globalization;
using System.Text;
using System.Text.Json;
using static Vorax.Campaign.RemoteConfigResponse;

namespace Vorax.Campaign;

/// <summary>
/// Values that can change without a new version of the game: one JSON document at an address, kept for days without a
/// network. What it does not say of the weekly challenge follows from the calendar, and all of it once its week has ended.
/// </summary>
public sealed class RemoteConfigData : ManagedObject
{
    private const string CacheFile = "RemoteConfig.json";
    private const int LargestDocument = 65536;
    private const string Weekly = "Weekly Level";

    private JsonElement document;

    /// <summary>What holds as long as no address says otherwise.</summary>
    public string builtInValues = "{}";

    public static RemoteConfigData Instance => Get<RemoteConfigData>();

    public bool isDataFetched { get; private set; }

    public RemoteConfigResponse configResponse { get; private set; } = new(ConfigOrigin.Default, ConfigRequestStatus.None);

    public SerializableEndlessLevelData weeklyLevelData { get; private set; } = new();

    public SerializableEndlessLevelData lastWeeklyLevelData { get; private set; } = new();

    /// <summary>In universal time; still to come when it is fetched.</summary>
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

    /// <summary>For a game that is left open: asks anew once the week has ended.</summary>
    /// <returns>Whether it had.</returns>
    public bool FetchNextWeek()
    {
        if (!isDataFetched || DateTime.UtcNow < weeklyLevelEndDate)
            return false;
        Fetch();
        return true;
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
        ReadWeek(DateTime.UtcNow);
        updatesMenuText = GetString("Updates Menu Text");
        isDataFetched = true;
    }

    private void ReadWeek(DateTime now)
    {
        const DateTimeStyles universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        var weekBefore = now.AddDays(-WeeklyCalendar.Days);
        var (present, last) = (WeeklyCalendar.LevelOf(now), WeeklyCalendar.LevelOf(weekBefore));
        bool namesEnd = DateTime.TryParse(GetString("Weekly Level End Date"), CultureInfo.InvariantCulture, universal, out var end);
        if (namesEnd && end <= now)
        {
            weeklyLevelEndDate = WeeklyCalendar.EndOf(now);
            weeklyLevelData = present;
            // What has just ended was the last one.
            lastWeeklyLevelData = end > weekBefore ? ReadLevel(Weekly, last) : last;
            weeklyLevelChallengeId = 0;
            return;
        }
        weeklyLevelEndDate = namesEnd ? end : WeeklyCalendar.EndOf(now);
        weeklyLevelData = ReadLevel(Weekly, present);
        lastWeeklyLevelData = ReadLevel("Last Weekly Level", last);
        weeklyLevelChallengeId = long.TryParse(GetString("Weekly Level Challenge ID"), CultureInfo.InvariantCulture, out long id) ? id : 0;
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
