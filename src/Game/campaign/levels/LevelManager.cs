namespace Vorax.Campaign;

/// <summary>Knows all levels.</summary>
public sealed class LevelManager : ManagedObject
{
    public LevelListData adventureLevels = new();
    public LevelListData demoLevels = new();

    public static LevelManager Instance => Get<LevelManager>();

    /// <summary>The levels that this run of the program offers.</summary>
    public List<LevelData> GetActiveGameModeLevels() =>
        (GameSettingsManager.gameMode == GameSettingsManager.GameModes.Demo ? demoLevels : adventureLevels).levelList;
}
