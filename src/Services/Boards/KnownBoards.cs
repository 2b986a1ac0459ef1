using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Vorax.Campaign;
using Vorax.Content.Endless;
using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Services.Boards;

/// <summary>
/// Which boards there are: one for each level and difficulty of the campaign, and those of this week's and last week's challenge.
/// The calendar says which level a week has, or the operator's own document.
/// </summary>
internal sealed class KnownBoards : IDisposable
{
    private readonly World world = new() { Storage = new MemoryStorage() };
    private readonly Dictionary<string, LevelData> campaign;
    private readonly EndlessLevelData endless;
    private readonly string document;
    private readonly Lock turn = new();
    private DateTime written;
    private Week week;

    /// <param name="document">The operator's file; empty for none. It may change while the service runs.</param>
    public KnownBoards(string document)
    {
        this.document = document;
        using var entered = world.Enter();
        GameContent.Register(world);
        campaign = LevelManager.Instance.adventureLevels.levelList
            .SelectMany(static level => Enum.GetValues<LevelSettings.Difficulty>().Select(difficulty => (Board: $"{level.levelName}_{difficulty}", Level: level)))
            .ToDictionary(static known => known.Board, static known => known.Level);
        endless = EndlessCatalogue.Build();
        week = ReadWeek();
    }

    public Week Now
    {
        get
        {
            lock (turn)
            {
                if (DateTime.UtcNow < week.End && WrittenAt() == written)
                    return week;
                using var entered = world.Enter();
                return week = ReadWeek();
            }
        }
    }

    /// <summary>Of the campaign, or none.</summary>
    public LevelData? FindLevel(string board) => campaign.GetValueOrDefault(board);

    public void Dispose() => world.Dispose();

    private Week ReadWeek()
    {
        written = WrittenAt();
        var configuration = RemoteConfigData.Instance;
        configuration.builtInValues = ReadDocument();
        configuration.Fetch();
        var (present, last) = (configuration.weeklyLevelData, configuration.lastWeeklyLevelData);
        return new Week(Describe(configuration), configuration.weeklyLevelEndDate, present.leaderboardName, last.leaderboardName, NameOf(present), NameOf(last));
    }

    private DateTime WrittenAt() => document == "" ? default : RenewedFile.WrittenAt(document);

    // Another version of the game builds another level from the same seed, and names its board accordingly.
    private string NameOf(SerializableEndlessLevelData record) => endless.GenerateLevelData(record).levelName;

    private string ReadDocument()
    {
        if (document == "")
            return "{}";
        try
        {
            string text = File.ReadAllText(document);
            using var parsed = JsonDocument.Parse(text);
            return text;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{document} cannot be read, so the calendar says which level the week has: {fault.Message}");
            return "{}";
        }
    }

    private static string Describe(RemoteConfigData configuration) => new JsonObject
    {
        ["Weekly Level"] = Describe(configuration.weeklyLevelData),
        ["Last Weekly Level"] = Describe(configuration.lastWeeklyLevelData),
        ["Weekly Level End Date"] = configuration.weeklyLevelEndDate.ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture),
        ["Weekly Level Challenge ID"] = configuration.weeklyLevelChallengeId,
        ["Updates Menu Text"] = configuration.updatesMenuText,
    }.ToJsonString();

    private static JsonNode? Describe(SerializableEndlessLevelData level) => JsonNode.Parse(Records.ToJson(level, isCompact: true));

    /// <param name="Document">What games read as their remote configuration.</param>
    /// <param name="Name">That all versions give this week's challenge.</param>
    /// <param name="LastName">The same for last week's.</param>
    /// <param name="Board">As this version names it.</param>
    /// <param name="LastBoard">The same for last week's.</param>
    public sealed record Week(string Document, DateTime End, string Name, string LastName, string Board, string LastBoard);
}
