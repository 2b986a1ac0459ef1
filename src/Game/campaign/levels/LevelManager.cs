namespace Vorax.Campaign;

/// <summary>
/// Knows every level and every scene, and turns a wish (this level, the next one, the menu, a link from outside) into the
/// right scene.
/// </summary>
public sealed partial class LevelManager : ManagedObject
{
    /// <summary>The campaign. Its levels are those of <see cref="zones"/>, one zone after the other.</summary>
    public LevelListData adventureLevels = new();
    public LevelListData demoLevels = new();
    public LevelListData levelTestLevels = new();

    /// <summary>The menu has a zone for them.</summary>
    public bool showsTestLevels { get => field || GameSettingsManager.gameMode == GameSettingsManager.GameModes.Debug; set; }

    /// <summary>Lessons, in order.</summary>
    public LevelListData trainingLevels = new();
    public LevelData? sandboxLevel;

    /// <summary>In the order of the story.</summary>
    public IReadOnlyList<ZoneData> zones { get; private set; } = [];

    public static LevelManager Instance => Get<LevelManager>();

    public LevelData? finalLevel => GetActiveGameModeLevels().LastOrDefault();

    /// <summary>All levels that a link can lead to.</summary>
    private IEnumerable<LevelData> allLevels =>
    [
        .. adventureLevels.levelList, .. demoLevels.levelList, .. levelTestLevels.levelList, .. trainingLevels.levelList,
        .. sandboxLevel is null ? [] : new[] { sandboxLevel },
    ];

    public void SetZones(IReadOnlyList<ZoneData> all)
    {
        zones = all;
        adventureLevels.levelList = [.. all.SelectMany(static zone => zone.levelList)];
    }

    /// <summary>The levels that this run of the program offers.</summary>
    public List<LevelData> GetActiveGameModeLevels() =>
        (GameSettingsManager.gameMode == GameSettingsManager.GameModes.Demo ? demoLevels : adventureLevels).levelList;

    public LevelData? GetNextLevel(LevelData? levelData) => GetNeighbour(levelData, 1);

    public LevelData? GetPreviousLevel(LevelData? levelData) => GetNeighbour(levelData, -1);

    /// <summary>-1 for a level that this run does not offer.</summary>
    public int GetLevelIndex(LevelData levelData) => GetActiveGameModeLevels().IndexOf(levelData);

    private LevelData? GetNeighbour(LevelData? levelData, int step)
    {
        int index = levelData is null ? -1 : GetLevelIndex(levelData);
        return index < 0 ? null : GetActiveGameModeLevels().ElementAtOrDefault(index + step);
    }
}
